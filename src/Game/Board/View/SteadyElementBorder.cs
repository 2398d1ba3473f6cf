namespace Tolmira;

/// <summary>Whether a cell belongs to those that are outlined.</summary>
public delegate bool DrawCellFilter(int row, int col);

/// <summary>A line round any cells of the current board. It stays where it is when the camera moves over other cells.</summary>
public class SteadyElementBorder : Component
{
    const int TileSize = 100, TilePitch = 102, TileMargin = 1, TilesDown = 4;

    /// <summary>The sheet with the pieces of the line, by their kind: four in a column.</summary>
    public Texture? borderTexture;

    /// <summary>The material of the line; null for the usual one.</summary>
    public Material? borderMaterial;

    /// <summary>Draws the line round the cells that the filter takes, in place of the last one.</summary>
    public void Draw(DrawCellFilter filter)
    {
        TransformUtil.RemoveAllChildren(Object);
        if (LevelController.Current?.level.currentGrid.range is not { } range)
            return;
        var view = new GridViewport(new GridSize(range.rowSpan, range.colSpan));
        var drawn = new Dictionary<(int Row, int Column), int>();
        for (var row = view.start.row; row <= view.end.row; row++)
            for (var column = view.start.col; column <= view.end.col; column++)
                if (Kind(CellsAbout(filter, view.totalSize, row, column), drawn.GetValueOrDefault((row - 1, column))) is > 0 and var kind)
                {
                    drawn[(row, column)] = kind;
                    Object.Add(Piece(kind, new(column - 0.5f, row - 0.5f, 0)));
                }
    }

    /// <summary>The number of the tile for a point of the line. Along an upright edge two tiles take turns.</summary>
    static int Kind(int cells, int below) => (cells, below) switch { (5, 5) => 16, (10, 10) => 17, _ => cells };

    static int CellsAbout(DrawCellFilter filter, GridSize all, int row, int column)
    {
        return Cell(row, column - 1, 1) + Cell(row, column, 2) + Cell(row - 1, column - 1, 4) + Cell(row - 1, column, 8);

        int Cell(int row, int column, int bit) => row >= 0 && column >= 0 && row < all.rowSpan && column < all.colSpan && filter(row, column) ? bit : 0;
    }

    SceneObject Piece(int kind, System.Numerics.Vector3 at)
    {
        var tile = new Rect(kind / TilesDown * TilePitch + TileMargin, kind % TilesDown * TilePitch + TileMargin, TileSize, TileSize);
        var picture = borderTexture is null ? null : new Sprite(borderTexture, tile, new(0.5f, 0.5f));
        return new($"Edge {kind}", at) { new WorldImage { Sprite = picture, Material = borderMaterial } };
    }
}

public static class SteadyElementBorderFactory
{
    public static SteadyElementBorder Create(string name, string texturePath, Material? mat)
    {
        var border = new SteadyElementBorder { borderTexture = Assets.Texture(texturePath), borderMaterial = mat };
        _ = new SceneObject(name) { border };
        return border;
    }
}
