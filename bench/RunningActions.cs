using System.Diagnostics;
using System.Numerics;

namespace Tolmira.Bench;

/// <summary>What a frame costs in which 10,000 actions of many kinds run.</summary>
static class RunningActions
{
    const int Actions = 10_000, WarmUp = 300, Frames = 600;
    const float Frame = 1f / 60, Longer = (WarmUp + Frames) * Frame * 2;        // none of them ends or passes to its next part

    static readonly Func<TolmiraFiniteTimeAction>[] kinds =
    [
        () => new TolmiraMoveBy(Longer, new(1, 2, 0)),
        () => new TolmiraMoveTo(Longer, new(3, 2, 1), false),
        () => new TolmiraBezierTo(Longer, new(new(1, 0, 0), new(1, 1, 0), new(2, 1, 0))),
        () => new TolmiraEaseIn(new TolmiraScaleTo(Longer, 2), 2),
        () => new TolmiraSpawn(new TolmiraFadeTo(Longer, 0.5f), new TolmiraRotateBy(Longer / 2 + 1, 90)),
        () => new TolmiraSequence(new TolmiraDelayTime(Longer), new TolmiraCallFunc(() => { })),
        () => new TolmiraSpineFadeOut(Longer),
    ];

    public static IEnumerable<Result> Measure()
    {
        using var stage = new RunningStage(new() { Strict = true });
        for (var i = 0; i < Actions; i++)
            new SceneObject("Piece", new Vector3(i % 100, i / 100, 0)) { new WorldImage() }.RunAction(kinds[i % kinds.Length]());
        stage.Step(Frame, WarmUp);

        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        stage.Step(Frame, Frames);
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;

        yield return new("10,000 running actions: allocated per frame", (double)bytes / Frames, "bytes", AtMost: 0);
        yield return new("10,000 running actions: a frame", seconds * 1000 / Frames, "ms");
    }
}
