using Tolmira.Tests;

namespace Tolmira.Bench;

/// <summary>Whole levels of all shapes, played in memory by a player that always takes the best hint.</summary>
static class EngineLevels
{
    const int WarmUp = 100, Levels = 1000;
    const float FramesOfPlay = 60;

    static readonly (TurnStep step, string what)[] Parts =
    [
        (TurnStep.Commands, "commands and falling pieces"),
        (TurnStep.Moves, "finding moves and new pieces"),
        (TurnStep.Landings, "landings"),
        (TurnStep.Decisions, "matches and tasks of a still board"),
        (TurnStep.None, "the stage, hints and making levels"),
    ];

    static volatile Engine? playing;
    static long playBytes;

    public static IEnumerable<Result> Measure()
    {
        for (var seed = 0; seed < WarmUp; seed++)
            Play(seed);

        // The time of the processor: other programs may be busy at the same moment.
        long frames = 0, rounds = 0;
        playBytes = 0;
        var start = Environment.CpuUsage.TotalTime;
        for (var seed = 0; seed < Levels; seed++)
        {
            var player = Play(seed);
            frames += player.Frames;
            rounds += player.Rounds - 1;          // the opening is not a move
        }
        var seconds = (Environment.CpuUsage.TotalTime - start).TotalSeconds;

        yield return new("levels on one core", Levels * 60 / seconds, "a minute");
        yield return new("frames on one core", frames / seconds, "a second");
        yield return new("speed of play", frames / seconds / FramesOfPlay, "times", AtLeast: 1000);
        yield return new("allocated per round", (double)playBytes / rounds, "bytes");
        var samples = SampleParts();
        foreach ((var step, var what) in Parts)
            yield return new("time for " + what, 100.0 * samples[(int)step] / samples.Sum(), "%");
    }

    // A second thread notes now and then which part of its work the engine is doing.
    static int[] SampleParts()
    {
        var samples = new int[Parts.Length];
        using CancellationTokenSource done = new();
        Thread sampler = new(() =>
        {
            for (; !done.IsCancellationRequested; Thread.SpinWait(2000))
                samples[(int)(playing?.turnStep ?? TurnStep.None)]++;
        });
        sampler.Start();
        for (var seed = 0; seed < Levels; seed++)
            Play(seed);
        done.Cancel();
        sampler.Join();
        return samples;
    }

    static LevelPlayer Play(int seed)
    {
        using var stage = Boards.Stage(seed);
        LevelPlayer player = new(stage, new LevelModel(RandomLevels.Create(seed), 0), seed);
        playing = Engine.Instance;
        var before = GC.GetAllocatedBytesForCurrentThread();
        player.PlayAll(best: true);
        playBytes += GC.GetAllocatedBytesForCurrentThread() - before;
        return player;
    }
}
