namespace TolmiraKit.Actions;

/// <summary>The library's shared dice, for weighted picks and the properties of new pieces.</summary>
public static class TolmiraRandom
{
    const int OwnSequence = 0x297A2D39;     // apart from the stage's dice, which begin with the same seed

    static readonly StageLocal<Random> random = new(() => new(Chance.Seed ^ OwnSequence));

    public static void Randomize(int seed) => random.Value = new(seed);

    /// <summary>Draws an integer from min to max, both included.</summary>
    public static int GetRandomInt(int min, int max) => (int)random.Value.NextInt64(min, (long)max + 1);

    public static int Next() => random.Value.Next();
    public static int Next(int max) => random.Value.Next(max);

    /// <summary>Draws from min up to below max; min itself when the two are equal.</summary>
    public static int Next(int min, int max) => random.Value.Next(min, max);

    public static double NextDouble() => random.Value.NextDouble();
    public static float GetRandomFloat(float min, float max) => min + (max - min) * (float)NextDouble();
    public static float Float_0_1() => Next() * 4.656613e-10f;
    public static float Float_Minus1_1() => (float)(2 * NextDouble() - 1);
}
