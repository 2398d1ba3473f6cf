using System.Diagnostics;

namespace Tolmira.Bench;

/// <summary>What a frame costs in which nothing happens: 1,000 objects, among them pictures, figures and an interface.</summary>
static class IdleScene
{
    const int WarmUp = 20_000, Frames = 100_000;

    public static IEnumerable<Result> Measure()
    {
        using var stage = new RunningStage(new() { Strict = true });
        _ = new SceneObject("Camera", new(0, 0, -50)) { new Camera() };
        _ = SceneObject.Build(Board);
        _ = SceneObject.Build(Interface);
        stage.Step(1f / 60, WarmUp);

        var before = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        stage.Step(1f / 60, Frames);
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        var bytes = GC.GetAllocatedBytesForCurrentThread() - before;

        yield return new("1,000 objects at rest: allocated per frame", (double)bytes / Frames, "bytes", AtMost: 0);
        yield return new("1,000 objects at rest: frames on one core", Frames / seconds, "a second", AtLeast: 20_000);
    }

    // 400 cells with a picture each, half of them with a figure below.
    static SceneObject Board()
    {
        var board = new SceneObject("Board");
        for (var cell = 0; cell < 400; cell++)
        {
            var it = new SceneObject("Cell", new(cell % 20, cell / 20, 0)) { new WorldImage(), new Plain() };
            if (cell % 2 == 0) it.Add(new SceneObject("Piece") { new Figure() });
            board.Add(it);
        }
        return board;
    }

    static SceneObject Interface()
    {
        var canvas = new SceneObject("UI") { new LayoutRect(), new Canvas() };
        for (var i = 0; i < 199; i++)
            canvas.Add(new SceneObject("Button") { new LayoutRect { SizeOffset = new(100, 100) }, new Image(), new Button(), new SceneObject("Text") { new LayoutRect(), new Text() } });
        return canvas;
    }

    sealed class Plain : Component;
}
