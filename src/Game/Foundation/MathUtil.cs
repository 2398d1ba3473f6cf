using System.Numerics;

namespace TolmiraKit.Utils;

/// <summary>Ranges, weighted picks and a little geometry.</summary>
public static class MathUtil
{
    public static double Clamp(double value, double minimum, double maximum) => Math.Min(Math.Max(minimum, value), maximum);
    public static double Between(double a, double b, double value) => Clamp(value, Math.Min(a, b), Math.Max(a, b));

    /// <summary>Keeps a value in a range; beyond one end it becomes the other end.</summary>
    public static double BetweenLoop(int a, int b, int value)
    {
        var (low, high) = (Math.Min(a, b), Math.Max(a, b));
        return value > high ? low : value < low ? high : value;
    }

    /// <summary>Draws an index by weight: one with twice the weight comes up twice as often. The last when all are 0, −1 for an empty list.</summary>
    public static int RandomByWeight(IReadOnlyList<int> weights)
    {
        var sum = 0;
        for (var i = 0; i < weights.Count; i++)
            sum += weights[i];
        var pick = TolmiraRandom.Next(sum);
        for (var i = 0; i < weights.Count - 1; i++)
            if ((pick -= weights[i]) < 0)
                return i;
        return weights.Count - 1;
    }

    /// <summary>A point on the line through two others: at 0 lies the first, at 1 the second. Beyond 2 and −2 the way begins anew.</summary>
    public static Vector3 Lerp(Vector3 a, Vector3 b, float t)
    {
        if (t < 0)
        {
            b = a - (b - a);
            t = -t;
        }
        if (t > 2 && (t %= 2) == 0)
            return b;
        return a + (b - a) * t;
    }

    /// <summary>
    /// The angle between two vectors in degrees; negative when the axis about which <paramref name="one"/> turns to <paramref name="two"/> points
    /// down.
    /// </summary>
    public static float AngleBetweenVectors(Vector3 one, Vector3 two)
    {
        var lengths = one.LengthSquared() * two.LengthSquared();
        if (!(lengths > 0))
            return 0;
        var angle = TolmiraMathHelper.ToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(one, two) / MathF.Sqrt(lengths), -1, 1)));
        return Vector3.Cross(one, two).Y < 0 ? -angle : angle;
    }

    /// <summary>Fills the result with different elements of the data, which is left in another order.</summary>
    public static void RandomGetMFromN(int[] data, int[] result)
    {
        if (data.Length < result.Length)
            return;
        for (var i = 0; i < result.Length; i++)
        {
            var partner = Chance.Int(0, data.Length);
            (data[i], data[partner]) = (data[partner], data[i]);
        }
        Array.Copy(data, result, result.Length);
    }
}
