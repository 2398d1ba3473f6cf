using System.Numerics;

namespace Tolmira;

/// <summary>A board without cells behind a test page, and all that a level shows its effects with.</summary>
public sealed class EffectPage : Component
{
    const float BoardScale = 1.14f;

    /// <summary>The middle of the page is its cell (0, 0).</summary>
    public SceneObject Board { get; private set; } = null!;

    protected override void WhenCreated()
    {
        Board = new("Board", Object.Position with { Z = 0 });
        Board.LocalScale = new(BoardScale, BoardScale, 1);
        LevelEffects.Create(Board);
    }

    /// <summary>A piece in a cell, as in a level.</summary>
    public Element Put(ElementModel model, int row, int col)
    {
        (model.row, model.col) = (row, col);
        var piece = AssetUtility.CreateElement(model);
        Board.Add(piece.Object);
        piece.Object.LocalPosition = new(col, row, 0);
        return piece;
    }
}
