using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Brings in the launcher as soon as the remote settings are there, or after ten seconds without them.</summary>
public class PreLauncherManager : Component
{
    const float LongestWait = 10;               // real seconds since the program started

    protected override void WhenStarted() => StartRoutine(LoadLauncher());

    static IEnumerator<Wait> LoadLauncher()
    {
        var load = Scenes.Load(nameof(SceneType.LauncherScene), hold: true);
        yield return Wait.Until(() => load.Progress >= 0.9f && (ServiceController.Instance is { ischeckS3: true } || Clock.RealNow >= LongestWait));
        load.Release();
    }
}

/// <summary>Brings in the launcher at once, for developers, who wait for nothing.</summary>
public sealed class Loading : Component
{
    protected override void WhenStarted() => Scenes.Load(nameof(SceneType.LauncherScene));
}

/// <summary>Loads the tables and the profile in one go, then leads to the home screen.</summary>
public class Launcher : Component
{
    const int TARGET_FRAME_RATE = 60;

    static readonly StageLocal<bool> isActive = new();

    /// <summary>Whether the game, launched before, has come back to the launcher's scene.</summary>
    public static bool active => isActive.Value;

    protected override void WhenStarted()
    {
        Desktop.FrameRate = TARGET_FRAME_RATE;
        UIManager.Instance.CreateUIHierarchy();
        if (GameManager.Instance.isLaunched)
        {
            LaunchActionFinished();
            return;
        }
        UIManager.Instance.ShowUILoadingOverlay();
        GameManager.Instance.LaunchComplete += GameManagerLaunchFinished;
        try
        {
            GameManager.Instance.Launch();
        }
        catch (Exception fault)
        {
            ShowFailure(fault);
            return;
        }
        GameObjectPoolManager.Instance?.OnSceneLoad(PoolPlace.Map, null);
    }

    /// <summary>Tells that a new game begins: only an erased profile leads back to this scene.</summary>
    static void LaunchActionFinished()
    {
        isActive.Value = true;
        UIManager.Instance.HideUILoadingOverlay();
        SoundManager.Instance?.PlayOpeningMelody();
        if (GameManager.Instance.CanShowNoticeBox())
            Scenes.FindObject("/UI")?.With(
                Picture("start/cover", 1920, 1080), Picture("start/title", 1200, 317).At(0, 330),
                Panel("Anew", 900, 420,
                    Words("All progress is gone. A new game begins.", 50, width: 700).At(0, 40),
                    PillButton("Begin", GameManager.Instance.GotoHomeScene).At(Bottom, 0, 20)).At(0, -130));
    }

    static void GameManagerLaunchFinished()
    {
        GameManager.Instance.LaunchComplete -= GameManagerLaunchFinished;
        if (Game.FirstTest is { } test)
        {
            LoadingTips.Instance?.EndLaunch();
            TestScenes.Open(test);
            return;
        }
        if (Game.FirstDay is { } day)
            UserConfig.Instance.GoToDay(day);
        if (Game.FirstStars is { } stars)
            UserConfig.Instance.Star = stars;
        if (Game.FirstLevel is not { } level)
        {
            GameManager.Instance.GotoHomeScene();
            return;
        }
        UserConfig.Instance.LevelPlay = level;
        LoadingTips.Instance?.EndLaunch();
        GameManager.Instance.GotoLevelScene(level);
    }

    /// <summary>Opens the profile's next level, with a double rocket.</summary>
    public static void LoadLevelScene()
    {
        var next = GameManager.GetLevelStatus(UserConfig.Instance.LevelPlay);
        next.AddSelectedStatrProp(StartPropType.Stripe, 1);
        GameManager.Instance.GotoLevelScene(next);
    }

    /// <summary>Tells the player that the game can't start because files are missing or damaged.</summary>
    static void ShowFailure(Exception fault)
    {
        TolmiraDebug.LogError($"The game cannot start: {fault}");
        LoadingTips.Instance?.EndLaunch();
        Scenes.FindObject("/UI")?.With(
            Picture("start/cover", 1920, 1080),
            Panel("Failure", 900, 460,
                Words("Tolmira cannot start because some of its files are missing or damaged. Please install it again. Your progress is safe.", 44, width: 740)
                    .At(0, 50),
                PillButton("Quit", GameManager.QuitGame, Pill.Red).At(Bottom, 0, 20)).At(0, 0));
    }
}
