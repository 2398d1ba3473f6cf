using System.Diagnostics;

namespace Tolmira;

/// <summary>
/// Takes the game home and into its first level by itself, as a new player would, when started with --tour; tells what time that took, and
/// ends the game. With a folder that holds a player's data it only goes home. The bench measures with it.
/// </summary>
public sealed class StartTour : Component
{
    static double Now => (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;

    bool onlyHome;

    public static void Run(StageOptions options, string? player)
    {
        Report("runtime");
        var folder = Directory.CreateTempSubdirectory("tolmira-tour");
        try
        {
            using var stage = new RunningStage(options with { DataFolder = player ?? folder.FullName });
            stage.Post(() => _ = new SceneObject("Tour") { new StartTour { onlyHome = player is not null } });
            stage.Run();
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    protected override void WhenCreated()
    {
        Report("frame");
        Object.Keep();
        Scenes.Loaded += () => Report(Scenes.Current);
        StartRoutine(Tour());
    }

    IEnumerator<Wait> Tour()
    {
        yield return Wait.Until(() => HomeUI.Current is { } home && home.groupCenter.SizeOffset == default && LoadingTips.Instance is { Object.Active: false });
        Report("home");
        if (onlyHome)
        {
            Desktop.Quit();
            yield break;
        }
        var play = Camera.Main!.ToScreen(HomeUI.Current!.hintPlay.Position);
        RunningStage.Current.Press(play);
        yield return Wait.Frame;
        RunningStage.Current.Release();
        Report("play");
        yield return Wait.Until(() => GameManager.Instance is { HasLoadingScene: false } game && game.isLevelScene());
        Report("level");
        yield return Wait.Until(() => LevelController.Current?.IsOperableBasically() == true);
        Report("first move");
        Desktop.Quit();
    }

    /// <summary>Tells on the console what has been reached, after how many seconds since the process was started.</summary>
    static void Report(string reached) => Console.WriteLine($"{Now:0.000} {reached}");
}
