namespace TolmiraKit.Utils;

/// <summary>
/// A random generator for each thread. A thread that runs a stage has one that begins with the stage's seed, so that a seed decides the whole game.
/// </summary>
public static class ThreadSafeRandom
{
    const int OwnSequence = 0x2C1B3C6D;     // apart from the stage's dice, which begin with the same seed

    static readonly StageLocal<Random> Local = new(() => new(Chance.Seed ^ OwnSequence));
    [ThreadStatic] static Random? offStage;

    public static Random ThisThreadsRandom => RunningStage.Running is null ? offStage ??= new() : Local.Value;
}
