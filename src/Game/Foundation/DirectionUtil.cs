#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace TolmiraKit.Utils;

public static class DirectionUtil
{
    public static Vector2 dirToV2(Direction dir) => default!;
    public static Direction v2ToDir(Vector2 v) => default!;
    public static Vector2 intToV2(int code) => default!;
    public static int v2ToInt(Vector2 v) => default!;
    public static bool isSameLine(Direction dir1, Direction dir2) => default!;
}
