namespace Tolmira;

/// <summary>A small board behind a test page, and all that a level shows its effects with.</summary>
public sealed class EffectPage : Component
{
    /// <summary>The number of cells from the middle of the board to each side.</summary>
    public const int Reach = 3;

    /// <summary>The board. Its cell (0, 0) is in the middle of the page.</summary>
    public SceneObject Board { get; private set; } = null!;

    protected override void WhenCreated()
    {
        Board = new("Board", Object.Position with { Z = 0 });
        Board.LocalScale = new(LevelScene.CellSize, LevelScene.CellSize, 1);
        for (var row = -Reach; row <= Reach; row++)
            for (var col = -Reach; col <= Reach; col++)
                Board.Add(new("Tile", new(col, row, 1)) { new WorldImage { Sprite = FigureSheets.Tile((row + col) & 1) } });
        LevelEffects.Create(Board);
    }

    /// <summary>Puts a piece in a cell, as in a level.</summary>
    public Element Put(ElementModel model, int row, int col)
    {
        (model.row, model.col) = (row, col);
        var piece = AssetUtility.CreateElement(model);
        Board.Add(piece.Object);
        piece.Object.LocalPosition = new(col, row, 0);
        return piece;
    }
}
