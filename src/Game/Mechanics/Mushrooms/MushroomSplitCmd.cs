namespace Tolmira;

/// <summary>
/// For developers only, because no blow splits a mushroom in levels. Small ones take the place of up to two free jellies beside or behind it; where
/// there are fewer, the mushroom itself becomes small.
/// </summary>
/// <param name="source">The cell that the blow came from.</param>
public class MushroomSplitCmd(CellModel origin, CellModel source) : BaseCommand
{
    const int Most = 2, Small = 2;

    public override void Start()
    {
        var (up, right) = (source.row - origin.row, source.col - origin.col);
        foreach (var cell in Free((-right, up), (right, -up), (-up, -right)).Append(origin).Take(Most))
            if (cell.element is { } piece)
                Engine.ReplaceElement(piece, ElementModel.Create(ElementType.Mushroom, Small), true, true);
    }

    IEnumerable<CellModel> Free(params (int rows, int columns)[] steps) =>
        from step in steps
        let cell = Engine.grid.GetCellAt(origin.row + step.rows, origin.col + step.columns)
        where cell is { moveable: true, element.isJelly: true }
        select cell;
}
