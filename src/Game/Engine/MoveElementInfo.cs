using System.Numerics;

namespace Tolmira;

/// <summary>One planned move of a piece into a cell. Thousands are made in a level, so it is a value.</summary>
public readonly record struct MoveElementInfo(ElementModel element, CellModel targetCell, Vector2 direction, bool isFlank, CellModel? generatorCell = null)
{
    public override string ToString() =>
        $"[ElementMoveInfo: type={element.type}, color={element.color}, ({element.row},{element.col}) -> ({targetCell.row},{targetCell.col}), "
        + $"direction={direction}, isFlank={isFlank}]";
}
