namespace TolmiraKit.Utils;

/// <summary>A generator for each thread. One that runs a stage draws from the stage's own sequence, so that a seed tells the whole game.</summary>
public static class ThreadSafeRandom
{
    const int OwnSequence = 0x2C1B3C6D;     // apart from the stage's dice, which begin with the same seed

    static readonly StageLocal<Random> Local = new(() => new(Chance.Seed ^ OwnSequence));
    [ThreadStatic] static Random? offStage;

    public static Random ThisThreadsRandom => RunningStage.Running is null ? offStage ??= new() : Local.Value;
}
