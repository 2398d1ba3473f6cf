using System.Numerics;

namespace TolmiraKit.Utils;

/// <summary>Ready-made actions for things that fly and for things that should catch the eye.</summary>
public static partial class EffectUtil
{
    /// <summary>A curved flight, bent to the left or to the right by chance.</summary>
    public static TolmiraBezierTo CreateBesizeAction(
        SceneObject targetTF, Vector3 startPos, Vector3 endPos, float showTime, BesizeControlConfig config, BesizeControlConfig config2)
    {
        var left = TolmiraFastRandom.Looks.NextBool();
        BesizeControlPos(startPos, endPos, config, out var first, out _, left);
        BesizeControlPos(startPos, endPos, config2, out var second, out _, left);
        return new(showTime, new(Within(first), Within(second), Within(endPos)));

        Vector3 Within(Vector3 world) => targetTF.ToLocal(world) with { Z = 0 };
    }

    public static TolmiraBezierTo CreateBesizeAction(SceneObject targetTF, Vector3 startPos, Vector3 endPos, float showTime, BesizeControlConfig config)
    {
        var left = TolmiraFastRandom.Looks.NextBool();
        BesizeControlPos(startPos, endPos, config, out var middle, out _, left);
        var point = targetTF.ToLocal(middle) with { Z = 0 };
        return new(showTime, new(point, point, targetTF.ToLocal(endPos) with { Z = 0 }));
    }

    /// <summary>Chooses a point beside the way, towards which a flight bends. Both results are that point.</summary>
    public static void BesizeControlPos(Vector3 startPos, Vector3 endPos, BesizeControlConfig config, out Vector3 middlePos1, out Vector3 middlePos2, bool left)
    {
        var angle = TolmiraFastRandom.Looks.Next(config.MinAngle, config.MaxAngle);
        var way = new Vector2(endPos.X - startPos.X, endPos.Y - startPos.Y);
        var direction = (int)float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        var ratio = float.Lerp(config.MinDistRatio, config.MaxDistRatio, (float)TolmiraFastRandom.Looks.NextDouble());
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(left ? direction + angle : direction - angle));
        var aside = new Vector2(cos, sin) * way.Length() * Math.Clamp(ratio, -1, 1);
        middlePos1 = middlePos2 = new(startPos.X + aside.X, startPos.Y + aside.Y, 0);
    }
}
