using System.Numerics;

namespace TolmiraKit.Actions;

public static class TolmiraSplineMath
{
    /// <summary>
    /// A point between p1 and p2, on the curve through all four points. Tension 0 rounds the corners, 1 makes the curve stop at each point.
    /// </summary>
    public static Vector3 QVCardinalSplineAt(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float tension, float t)
    {
        var s = (1 - Math.Clamp(tension, 0, 1)) * 0.5f;
        var t2 = t * t;
        var t3 = t2 * t;
        return p0 * (s * (2 * t2 - t3 - t))
            + p1 * (2 * t3 - 3 * t2 + 1 + s * (t2 - t3))
            + p2 * (3 * t2 - 2 * t3 + s * (t3 - 2 * t2 + t))
            + p3 * (s * (t3 - t2));
    }

    public static float CubicBezier(float a, float b, float c, float d, float t)
    {
        var rest = 1 - t;
        return rest * rest * rest * a + 3 * t * rest * rest * b + 3 * t * t * rest * c + t * t * t * d;
    }

    public static float QuadBezier(float a, float b, float c, float t) => (1 - t) * (1 - t) * a + 2 * t * (1 - t) * b + t * t * c;
}
