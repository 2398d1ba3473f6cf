namespace TolmiraKit.Actions;

/// <summary>Angles and ranges in single precision.</summary>
public static class TolmiraMathHelper
{
    public const float Pi = 3.1415927f;
    public const float TwoPi = 6.2831855f;
    public const float Pi_2 = 1.5707964f;

    public static float Sin(float radian) => (float)Math.Sin(radian);
    public static float Cos(float radian) => (float)Math.Cos(radian);
    public static float ToDegrees(float radians) => (float)(radians * 57.29577951308232);
    public static float ToRadians(float degrees) => (float)(degrees * 0.017453292519943295);

    /// <summary>Mixes two values by an amount, and goes on beyond both when the amount lies outside 0 to 1.</summary>
    public static float Lerp(float value1, float value2, float amount) => value1 + (value2 - value1) * amount;
    public static int Lerp(int value1, int value2, float amount) => (int)(value1 + (value2 - value1) * amount);

    /// <summary>Keeps a value between two ends; <paramref name="min"/> wins when the ends are the wrong way round.</summary>
    public static float Clamp(float value, float min, float max) => Math.Max(Math.Min(value, max), min);
    public static int Clamp(int value, int min, int max) => Math.Max(Math.Min(value, max), min);
}
