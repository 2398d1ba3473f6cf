namespace Tolmira;

/// <summary>
/// The part of the game manager that changes scenes. The launcher's scene is entered, and left for home, directly; all other changes go through the
/// loading scene.
/// </summary>
public partial class GameManager
{
    /// <summary>The scene that is shown or about to be shown.</summary>
    public SceneType CurrSceneType { get; private set; } = SceneType.LauncherScene;

    public SceneType LastSceneType { get; private set; }

    /// <summary>How often the player has come home in this run.</summary>
    public ulong HomeCount { get; private set; }

    /// <summary>Whether the loading screen is up for a change of scene: from the request until it has gone.</summary>
    public bool HasLoadingScene { get; private set; }

    public bool isLauncherScene() => CurrSceneType == SceneType.LauncherScene;
    public bool isHomeScene() => CurrSceneType == SceneType.HomeScene;
    public bool isLevelScene() => CurrSceneType == SceneType.LevelScene;

    /// <summary>Whether the home screen is shown, with no loading screen over it.</summary>
    public bool IsActiveMapScene() => isHomeScene() && !HasLoadingScene;

    /// <summary>Goes home from the launch, without the loading screen.</summary>
    public void GotoHomeScene()
    {
        ExitScene();
        SoundManager.Instance?.OnSceneSwitched(SceneType.HomeScene);
        ChangeScene(SceneType.HomeScene, loading: false);
    }

    /// <summary>Goes home from a level that is won, lost or given up.</summary>
    public void LeaveLevel()
    {
        isShowLevel = true;
        PromptInfo.Current?.PromptFinished();               // the message on show was about the board
        ReturnHomeScene();
    }

    public void ReturnHomeScene()
    {
        ExitScene();
        ChangeScene(SceneType.HomeScene, loading: true);
    }

    /// <summary>Goes home from a level that can't be opened, and tells the player at home.</summary>
    public void TurnBack()
    {
        ReturnHomeScene();
        StartRoutine(TellOfTurningBack());
    }

    IEnumerator<Wait> TellOfTurningBack()
    {
        yield return Wait.Until(IsActiveMapScene);
        PromptInfo.Current?.ShowPrompt("This level can't be opened. Installing Tolmira again may help. Your progress is safe.", 8);
    }

    /// <summary>
    /// Goes to the level scene, which plays the level that is next in the profile. The number only goes into the record of the visit.
    /// </summary>
    public void GotoLevelScene(int level) => GotoLevelScene(GetLevelStatus(level));

    /// <summary>Goes to the level scene with what was chosen for the level.</summary>
    public void GotoLevelScene(LevelStatus status)
    {
        ExitScene();
        CurrLevelStatus = status;
        ChangeScene(SceneType.LevelScene, loading: true);
    }

    public static LevelStatus GetLevelStatus(int level) => new(level, LevelGroupType.Other) { IsLifeFree = UserConfig.Instance.EndlessLives.Runs };

    public void GotoLauncherScene()
    {
        ExitScene();
        ChangeScene(SceneType.LauncherScene, loading: false);
    }

    /// <summary>Whether a notice would disturb nothing; notices have a place in the launcher's scene only.</summary>
    public bool CanShowNoticeBox() =>
        isLauncherScene() && isLaunched && Launcher.active && !UIBoxOverlay.HasBox() && LoadingTips.Instance is not { isLoading: true };

    public void OnLoadingSceneFinish() => HasLoadingScene = false;

    void ChangeScene(SceneType type, bool loading)
    {
        LastSceneType = CurrSceneType;
        CurrSceneType = type;
        if (isHomeScene())
        {
            HomeCount++;
            UserConfig.Instance.Visit(null);
        }
        if (loading && LoadingTips.Instance.Exists)
        {
            HasLoadingScene = true;
            LoadingTips.Instance.Show(showProgress: true, ChangeSceneLoadingShowFinished);
            return;
        }
        LoadLevelBefore();
        StartRoutine(LoadScene(type));
    }

    void ExitScene()
    {
        if (isLevelScene() && CurrLevelStatus is { } status)
        {
            status.PlayTime = CurrSceneTimeCount;
            status.IsLastPass = status.isPass;
            TolmiraDebug.LogFormat(
                "Level {0} is left after {1} s and {2} plays. Won: {3}.", status.level, status.PlayTime, status.playCount, status.IsLastPass);
            if (LevelController.Current is { levelLog: { } log })
                UserConfig.Instance.CountBricks(log);
            if (status.isPass)
                status.Reset(-1);
            CurrLevelStatus = null;
        }
    }

    /// <summary>Called when the loading screen covers all, so that what belongs to the old scene can go.</summary>
    void ChangeSceneLoadingShowFinished()
    {
        LoadLevelBefore();
        Scenes.Load(nameof(SceneType.LoadingScene));
    }

    void LoadLevelBefore()
    {
        SetSceneTimeStatus(-1);
        UserConfig.Instance.TakeUnpaidAward();
        PopupPanelManager.Current?.Reset();
        UIManager.Instance.ResetUIHierarchy();
    }

    /// <summary>Loads a scene. Runs on the manager, because that outlives the scene before.</summary>
    static IEnumerator<Wait> LoadScene(SceneType type)
    {
        const float startFill = 0.25f;

        var bar = LoadingTips.Instance?.progressBar.fillImage.Living;
        bar?.Fill = startFill;
        yield return Wait.Frame;

        var load = Scenes.Load(type.ToString(), hold: true);
        yield return Wait.Until(() => load.Done || load.Progress >= 0.9f);
        yield return Wait.Frame;                            // in which the next scene's pictures begin to come in
        load.Release();
        yield return Wait.Until(() => load.Done);           // never an empty picture between the two
        bar?.Fill = 1;
        yield return Wait.Frame;
        LoadingTips.Instance?.EndLaunch();
    }
}
