using System.Diagnostics;
using Raylib_cs;

namespace Tolmira.Bench;

/// <summary>
/// Measures how long the game takes from its start to its first picture, beside the smallest program with the same graphics library that shows one.
/// An empty window would be no measure: where a processor does the drawing, filling the screen takes any program a good part of the time.
/// </summary>
static class FirstPicture
{
    const int Rounds = 10;
    const string Shown = "shown";

    /// <summary>The programs that are timed, each run as a process of its own: <c>Tolmira.Bench show NAME</c>.</summary>
    public static readonly IReadOnlyDictionary<string, Action> Programs = new Dictionary<string, Action> { ["least"] = ShowLeast, ["game"] = ShowGame };

    public static IEnumerable<Result> Measure()
    {
        var best = Programs.Keys.ToDictionary(name => name, _ => double.PositiveInfinity);
        for (var round = 0; round < Rounds; round++)
            foreach (var name in Programs.Keys) best[name] = Math.Min(best[name], Time(name));
        yield return new("first picture of the game", best["game"] * 1000, "ms");
        yield return new("the least that shows a picture", best["least"] * 1000, "ms");
        yield return new("first picture: times the least", best["game"] / best["least"], "", AtMost: 1.5);
    }

    static double Time(string name)
    {
        var start = Stopwatch.GetTimestamp();
        using var program = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["show", name]) { RedirectStandardOutput = true })!;
        while (program.StandardOutput.ReadLine() is { } line)
            if (line == Shown)
            {
                var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
                program.WaitForExit();
                return seconds;
            }
        throw new InvalidOperationException($"The program \"{name}\" has shown no picture.");
    }

    static void ShowLeast()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(1920, 1080, "Least");
        var picture = Raylib.LoadTextureFromImage(Raylib.GenImageColor(1920, 1080, Raylib_cs.Color.SkyBlue));
        Raylib.BeginDrawing();
        Raylib.DrawTexture(picture, 0, 0, Raylib_cs.Color.White);
        Raylib.EndDrawing();
        Console.WriteLine(Shown);
        Raylib.CloseWindow();
    }

    static void ShowGame()
    {
        var folder = Directory.CreateTempSubdirectory("bench-").FullName;
        using (var stage = new RunningStage(Game.Options with { DataFolder = folder }))
        {
            stage.Post(() =>
            {
                Desktop.FrameRate = int.MaxValue;           // the next frame begins as soon as this one is on the screen
                stage.Post(() =>
                {
                    Console.WriteLine(Shown);
                    Desktop.Quit();
                });
            });
            stage.Run();
        }
        Directory.Delete(folder, recursive: true);
    }
}
