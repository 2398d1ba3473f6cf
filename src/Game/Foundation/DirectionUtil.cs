using System.Numerics;

namespace TolmiraKit.Utils;

/// <summary>A direction as its number in level files and as its step of one cell (x column, y row).</summary>
public static class DirectionUtil
{
    const float EqualWithin = 1e-10f;               // squared distance

    // The step of each direction, in the order of their numbers.
    static readonly Vector2[] steps = [new(0, 0), new(0, 1), new(0, -1), new(-1, 0), new(1, 0), new(-1, 1), new(1, 1), new(-1, -1), new(1, -1)];

    /// <summary>The steps from a cell to those at its four corners.</summary>
    public static readonly Vector2[] diagonals = steps[(int)Direction.LeftUp..];

    static readonly Direction[] opposites =
    [
        Direction.None, Direction.Down, Direction.Up, Direction.Right, Direction.Left,
        Direction.RightDown, Direction.LeftDown, Direction.RightUp, Direction.LeftUp,
    ];

    public static Vector2 v2None => dirToV2(Direction.None);
    public static Vector2 v2LeftUp => dirToV2(Direction.LeftUp);
    public static Vector2 v2RightUp => dirToV2(Direction.RightUp);
    public static Vector2 v2LeftDown => dirToV2(Direction.LeftDown);
    public static Vector2 v2RightDown => dirToV2(Direction.RightDown);

    public static Vector2 dirToV2(Direction dir) => steps[(int)intToDir((int)dir)];

    public static Direction v2ToDir(Vector2 v)
    {
        for (var code = 1; code < steps.Length; code++)
            if (AreSame(steps[code], v))
                return (Direction)code;
        return Direction.None;
    }

    /// <summary>Whether two steps or places are the same, but for rounding.</summary>
    public static bool AreSame(Vector2 a, Vector2 b) => Vector2.DistanceSquared(a, b) < EqualWithin;

    public static Direction intToDir(int code) => code > 0 && code < steps.Length ? (Direction)code : Direction.None;
    public static Vector2 intToV2(int code) => dirToV2(intToDir(code));
    public static int dirToInt(Direction dir) => (int)dir;
    public static int v2ToInt(Vector2 v) => dirToInt(v2ToDir(v));
    public static Direction GetOppositeDiretion(Direction dir) => opposites[(int)intToDir((int)dir)];
    public static bool isSameLine(Direction dir1, Direction dir2) => dir1 == dir2 || dir1 == GetOppositeDiretion(dir2);
}
