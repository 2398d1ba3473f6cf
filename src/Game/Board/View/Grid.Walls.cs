using System.Numerics;

namespace Tolmira;

/// <summary>
/// Walls are drawn by one piece at each corner point where they end or meet. Like the walls themselves
/// (<see cref="BorderModel"/>), corner points are counted in doubled coordinates; row and column are both odd there.
/// </summary>
public partial class Grid
{
    readonly Dictionary<(int row, int col), SceneObject> bordersDict = [];
    readonly Dictionary<BorderModel, BorderView> borders = [];

    void InitBorders()
    {
        foreach (var line in model.borders.Values)
            foreach (var wall in line.Values)
                AddBorderView_continuous(wall);
    }

    /// <summary>Draws both ends of a wall, where another one hasn't done so.</summary>
    public void AddBorderView_continuous(BorderModel wall)
    {
        foreach (var end in Ends(wall))
            if (!bordersDict.ContainsKey(end))
                DrawCorner(end);
    }

    /// <summary>Four digits for the walls that leave the corner point: up, right, down, left.</summary>
    public string GetBorderContinuousName(int row, int col)
    {
        var (above, right) = ((row + 1) / 2, (col + 1) / 2);
        var (upRight, upLeft) = (model.IsVisibleAt(above, right), model.IsVisibleAt(above, right - 1));
        var (downLeft, downRight) = (model.IsVisibleAt(above - 1, right - 1), model.IsVisibleAt(above - 1, right));
        var up = upRight && upLeft && model.GetBorder(row + 1, col) is not null;
        var toRight = upRight && downRight && model.GetBorder(row, col + 1) is not null;
        var down = downRight && downLeft && model.GetBorder(row - 1, col) is not null;
        var toLeft = upLeft && downLeft && model.GetBorder(row, col - 1) is not null;
        return $"{Digit(up)}{Digit(toRight)}{Digit(down)}{Digit(toLeft)}";

        static char Digit(bool wall) => wall ? '1' : '0';
    }

    /// <summary>The view of a wall that has one of its own; null for a wall that is part of the drawn lines.</summary>
    public BorderView? GetBorderView(BorderModel? border) => Get(borders, border);

    public bool AddBorderView(BorderModel? border, BorderView? view) => Add(borders, border, view, GridHolderType.Borders);

    /// <summary>Takes away the view of a wall that has left the board, and draws anew what stays of the lines.</summary>
    public bool RemoveBorderView(BorderModel border, bool destory)
    {
        foreach (var end in Ends(border))
        {
            if (bordersDict.Remove(end, out var piece))
                AssetUtility.PoolDestroy(piece, 0, false);
            DrawCorner(end);
        }
        return Remove(borders, border, destory);
    }

    void DrawCorner((int row, int col) corner)
    {
        var code = GetBorderContinuousName(corner.row, corner.col);
        if (code == "0000")
            return;
        var path = "Level/Border/border_" + code;
        if (AssetUtility.InstantiatePrefab(path) is not { } piece)
        {
            TolmiraDebug.LogError("can not find border resource: " + path);
            return;
        }
        GetHolder(GridHolderType.Borders).Add(piece);
        piece.Name = $"border_{corner.row}_{corner.col}";
        (piece.LocalPosition, piece.LocalAngles, piece.LocalScale) = (new(corner.col * 0.5f, corner.row * 0.5f, 0), default, Vector3.One);
        bordersDict[corner] = piece;
        // Walls that blasts break are of brick. Either look is set, as the piece may come from a pool.
        var arms = 0;
        foreach (var (row, col, drawn) in new[] { (1, 0, code[0]), (0, 1, code[1]), (-1, 0, code[2]), (0, -1, code[3]) })
            if (drawn == '1')
                piece.Child(arms++).Get<WorldImage>()!.Sprite =
                    Assets.Sprite(model.GetBorder(corner.row + row, corner.col + col)!.IsSteady ? "board/wall-arm" : "board/wall-arm-brick");
    }

    static (int row, int col)[] Ends(BorderModel wall) => wall.key2 % 2 == 0
        ? [(wall.key1, wall.key2 - 1), (wall.key1, wall.key2 + 1)]
        : [(wall.key1 - 1, wall.key2), (wall.key1 + 1, wall.key2)];
}
