using System.Numerics;

namespace Tolmira;

/// <summary>
/// The frame round the cells that the camera shows, and its shadow on the wall. It is made of square pieces about the
/// points where cells meet, and slides with the view: a board larger than the view is cut off at it.
/// </summary>
public class GridBorder : Component
{
    const int AllCells = 15;                            // the four cells about a point, as bits: no frame inside the board
    const int TileSize = 100, TilePitch = 104, TileMargin = 3;
    const int BehindTheBoard = -90;

    static readonly Vector3 Overlap = new(1.01f, 1.01f, 1);     // or the wall shines through between two pieces

    readonly List<Piece> pieces = [];                   // as many as were ever needed; the first ones show
    Sprite?[] frames = [], shadows = [];
    Vector2 lowest, highest;
    int shown;

    /// <summary>Sheets of 4 × 4 tiles, column by column; a tile's number says which cells about its middle exist.</summary>
    public Texture? borderTexture, shadowTexture;
    public GridCamera? gridCamera;

    /// <summary>The mask on the object that holds the boards: it hides what lies beyond the view.</summary>
    public Mask? window;

    /// <summary>The rectangle round the middles of all pieces of the frame, in the world. The fairy and the marks of exits fade out at it.</summary>
    public Rect borderRange => shown == 0 ? default : new(lowest.X, lowest.Y, highest.X - lowest.X, highest.Y - lowest.Y);

    /// <summary>The opacity of something at a place in the world: 1 up to half a cell before the frame, 0 a little behind it.</summary>
    /// <param name="cell">The size of a cell in the world.</param>
    public float AlphaAt(Vector3 place, float cell) => AlphaAt(place, borderRange, cell);

    internal static float AlphaAt(Vector3 place, Rect frame, float cell)
    {
        const float Inside = 0.5f, Outside = 0.1f;          // of a cell, from the middle of the frame
        var half = new Vector2(frame.Width, frame.Height) / 2;
        var beyond = Vector2.Abs(new Vector2(place.X - frame.X, place.Y - frame.Y) - half) - half + new Vector2(Inside * cell);
        return Math.Clamp(1 - Math.Max(beyond.X, beyond.Y) / ((Inside + Outside) * cell), 0, 1);
    }

    protected override void WhenCreated()
    {
        frames = Tiles(borderTexture);
        shadows = Tiles(shadowTexture);
        gridCamera?.MovingEvent += Draw;
        gridCamera?.MoveCompleteEvent += Draw;
    }

    void Draw(Vector3 cameraPosition) => Draw(gridCamera!.viewport);

    public void Draw(GridViewport view)
    {
        lowest = new(float.PositiveInfinity);
        highest = new(float.NegativeInfinity);
        var columns = new GridBorderCut(view.offsetX, view.size.colSpan, view.totalSize.colSpan);
        var rows = new GridBorderCut(view.offsetY, view.size.rowSpan, view.totalSize.rowSpan);
        var used = 0;
        for (var row = view.start.row; row <= view.end.row; row++)
            for (var column = view.start.col; column <= view.end.col; column++)
                if (CellsAbout(view, row, column) is > 0 and < AllCells and var cells)
                {
                    var inside = (column: column == view.start.col ? column + 1 : column - 1, row: row == view.start.row ? row + 1 : row - 1);
                    Show(
                        used++, cells, columns, new(column, IsUpright(cells), IsUpright(CellsAbout(view, row, inside.column))),
                        rows, new(row, IsLevel(cells), IsLevel(CellsAbout(view, inside.row, column))));
                }
        for (var i = used; i < shown; i++)
            pieces[i].Frame.Object.Active = false;
        shown = used;
        window?.Area = new(columns.Low, rows.Low, columns.High - columns.Low, rows.High - rows.Low);
    }

    static int CellsAbout(GridViewport view, int row, int column) =>
        (view.IsCellValid(row, column - 1) ? 1 : 0)
        + (view.IsCellValid(row, column) ? 2 : 0)
        + (view.IsCellValid(row - 1, column - 1) ? 4 : 0)
        + (view.IsCellValid(row - 1, column) ? 8 : 0);

    /// <summary>Whether the frame runs up or down from a point with these cells about it; <see cref="IsLevel"/> is for left and right.</summary>
    static bool IsUpright(int cells) => Differ(cells, 1, 2) || Differ(cells, 4, 8);
    static bool IsLevel(int cells) => Differ(cells, 1, 4) || Differ(cells, 2, 8);
    static bool Differ(int cells, int one, int other) => (cells & one) == 0 != ((cells & other) == 0);

    void Show(int index, int cells, GridBorderCut columns, BorderPoint column, GridBorderCut rows, BorderPoint row)
    {
        if (index == pieces.Count)
            pieces.Add(NewPiece());
        var (frame, shadow) = pieces[index];
        frame.Sprite = frames[cells];
        shadow.Sprite = shadows[cells];
        var (x, y) = (columns.At(column), rows.At(row));
        frame.Part = new(x.from, y.from, x.share, y.share);
        var (shadowX, shadowY) = (columns.At(column, clear: true), rows.At(row, clear: true));
        shadow.Part = new(shadowX.from, shadowY.from, shadowX.share, shadowY.share);
        frame.Object.LocalPosition = new(x.place, y.place, 0);
        frame.Object.Active = true;

        var place = frame.Object.Position;
        lowest = Vector2.Min(lowest, new(place.X, place.Y));
        highest = Vector2.Max(highest, new(place.X, place.Y));
    }

    Piece NewPiece()
    {
        var piece = new Piece(new(), new() { Order = BehindTheBoard });
        Object.Add(new SceneObject("Frame") { LocalScale = Overlap, Active = false });
        var frame = Object.Child(Object.ChildCount - 1);
        frame.Add(piece.Frame);
        frame.Add(new SceneObject("Shadow") { LocalScale = Vector3.One / Overlap });
        frame.Child(0).Add(piece.Shadow);
        return piece;
    }

    static Sprite?[] Tiles(Texture? sheet)
    {
        var tiles = new Sprite?[AllCells];
        for (var i = 1; sheet is not null && i < tiles.Length; i++)
            tiles[i] = new(sheet, new(i / 4 * TilePitch + TileMargin, i % 4 * TilePitch + TileMargin, TileSize, TileSize), new(0.5f, 0.5f));
        return tiles;
    }

    readonly record struct Piece(WorldImage Frame, WorldImage Shadow);
}

/// <summary>The frame round a whole board that no camera moves over: drawn once.</summary>
public class GridBorderFixed : GridBorder
{
    protected override void WhenStarted()
    {
        if (LevelController.Current?.level.currentGrid.range is { } range)
            Draw(new GridViewport(new GridSize(range.rowSpan, range.colSpan)));
    }
}
