namespace TolmiraKit.Utils;

/// <summary>A generator for each thread: a thread has its own stage, and the stage its own sequence.</summary>
public static class ThreadSafeRandom
{
    const int OwnSequence = 0x2C1B3C6D;     // apart from the stage's dice, which begin with the same seed

    static readonly StageLocal<Random> Local = new(() => new(Chance.Seed ^ OwnSequence));

    public static Random ThisThreadsRandom => Local.Value;
}
