namespace Tolmira.Stage;

/// <summary>The dice of the running stage. The same seed gives the same game.</summary>
public static class Chance
{
    /// <summary>A whole number from <paramref name="from"/> on, and below <paramref name="below"/>; an empty range gives its start.</summary>
    public static int Int(int from, int below) => below > from ? My.Dice.Next(from, below) : from;

    /// <summary>A number between two ends, both of which can come.</summary>
    public static float Float(float from = 0, float to = 1) => from + (to - from) * (My.Dice.Next(Steps + 1) / (float)Steps);

    /// <summary>The number that the dice began with; setting it lets them begin anew.</summary>
    public static int Seed { get => My.Seed; set => My.Seed = value; }

    const int Steps = 1 << 24;          // as fine as a float between 0 and 1 can be everywhere

    static ChanceState My => RunningStage.Current.Chance;
}

sealed class ChanceState
{
    internal Random Dice;
    int seed;

    internal ChanceState(int? seed) => Dice = new(this.seed = seed ?? Random.Shared.Next());

    internal int Seed
    {
        get => seed;
        set => Dice = new(seed = value);
    }
}
