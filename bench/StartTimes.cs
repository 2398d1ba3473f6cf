using System.Diagnostics;
using System.Globalization;

namespace Tolmira.Bench;

/// <summary>
/// How long a player waits: from the program's start to the home screen, and from the play button to the board. The program
/// itself is started, so it needs a screen. Of some runs the quickest counts: what else the machine does is not the game's fault.
/// </summary>
static class StartTimes
{
    const int Runs = 5;
    const string Program = "Tolmira", Script = "../../../../play";          // from the folder of the bench

    /// <summary>The steps that the program reports when it is started with --tour, and the part of the start that ends with each.</summary>
    static readonly (string Reached, string Part)[] steps =
    [
        ("runtime", "the runtime is up"), ("frame", "the first frame begins, while the window opens"), ("FirstScene", "first scene"), ("LauncherScene", "first picture"), ("HomeScene", "tables, profile, loading bar"),
        ("home", "the home screen has slid in"), ("play", "play is pressed"), ("LoadingScene", "the awning is down"), ("LevelScene", "boards and pools"), ("level", "the awning is up again"),
        ("first move", "the targets have been shown"),
    ];

    public static IEnumerable<Result> Measure()
    {
        var runs = Enumerable.Range(0, Runs).Select(_ => Run()).ToList();
        var home = runs.MinBy(run => run["home"])!;
        yield return new("program start to home screen", home["home"], "s", AtMost: 1.2);
        for (var i = 0; i <= 5; i++)
            yield return Part(home, i);

        var player = Directory.CreateTempSubdirectory("bench-house-");
        FinishHouse(player.FullName);
        yield return new("program start to home, the whole house finished", Quickest(Program, "home"), "s", AtMost: 1.2);
        if (!OperatingSystem.IsWindows())               // a Windows script can't become the program that it starts
            yield return new("what ./play adds to the first picture", Quickest(Script, "LauncherScene") - Quickest(Program, "LauncherScene"), "s", AtMost: 0.5);
        player.Delete(recursive: true);

        var level = runs.MinBy(run => run["level"] - run["play"])!;
        yield return new("play button to board", level["level"] - level["play"], "s", AtMost: 1.2);
        for (var i = 7; i < steps.Length; i++)
            yield return Part(level, i);

        double Quickest(string start, string step) => Enumerable.Range(0, Runs).Min(_ => Run(player.FullName, start)[step]);
    }

    static Result Part(Dictionary<string, double> run, int step) =>
        new("  … " + steps[step].Part, run[steps[step].Reached] - (step == 0 ? 0 : run[steps[step - 1].Reached]), "s");

    static void FinishHouse(string folder)
    {
        using var stage = new RunningStage(Game.Options with { FirstScene = null, DataFolder = folder });
        stage.Step(0);
        UserConfig.Instance.Init();
        UserConfig.Instance.GoToDay(int.MaxValue);
        stage.Step(0);
    }

    static Dictionary<string, double> Run(string? player = null, string start = Program)
    {
        using var program = Process.Start(new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, start), player is null ? ["--tour"] : ["--tour", player])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
            Environment = { ["GLIBC_TUNABLES"] = "glibc.malloc.hugetlb=1" },            // as ./play starts it
        })!;
        program.ErrorDataReceived += static (_, _) => { };
        program.BeginErrorReadLine();
        var reached = new Dictionary<string, double>();
        while (program.StandardOutput.ReadLine() is { } line)
            if (line.Split(' ', 2) is [var seconds, var step] && double.TryParse(seconds, CultureInfo.InvariantCulture, out var time))
                reached.TryAdd(step, time);
        program.WaitForExit();
        return reached.ContainsKey(player is null ? steps[^1].Reached : "home") ? reached : throw new InvalidOperationException($"The tour ended after \"{reached.LastOrDefault().Key}\". Is there a screen to open a window on?");
    }
}
