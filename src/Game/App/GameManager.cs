namespace Tolmira;

/// <summary>
/// The manager that lives for the whole run: it launches the game, carries every change of scene, and remembers the level about to be played with all
/// that was chosen for it.
/// </summary>
public partial class GameManager : Singleton<GameManager>
{
    public const string EVENT_ON_PREPARE_QUIT_GAME = "GameManager.EVENT_ON_PREPARE_QUIT_GAME";
    const string WillQuit = "Application_Will_Quit";

    static readonly StageLocal<bool> isActive = new(() => true);

    long sceneTimeStart, sceneTimeCount;

    /// <summary>Whether the game still runs: false once a button has quit it. Closing the window doesn't change it.</summary>
    public static bool gameIsActive { get => isActive.Value; set => isActive.Value = value; }

    /// <summary>Whether tables and profile are loaded.</summary>
    public bool isLaunched { get; private set; }

    public event Action? LaunchComplete;

    /// <summary>Whether the home screen is entered from a level; the home screen clears this.</summary>
    public bool isShowLevel { get; set; }

    /// <summary>The level being entered or played.</summary>
    public LevelStatus? CurrLevelStatus { get; set; }

    /// <summary>
    /// How often the result was set again to what it was already; 0 after a change. Each play begins by setting Start, so wins in a row don't add up.
    /// </summary>
    public ulong GameResultCount { get; private set; }

    public GameResult GameResult
    {
        get;
        set
        {
            GameResultCount = value == field ? GameResultCount + 1 : 0;
            field = value;
        }
    } = GameResult.Quit;

    /// <summary>Whole seconds since the last change of scene.</summary>
    public long CurrSceneTimeCount
    {
        get
        {
            if (sceneTimeStart > 0)
                SetSceneTimeStatus(1);
            return sceneTimeCount;
        }
    }

    protected override void WhenCreated()
    {
        SetSceneTimeStatus(-1);
        Log.On = false;
        Desktop.Quitting += () => EventManager.ExecuteEvent(EVENT_ON_PREPARE_QUIT_GAME);
    }

    public void Launch()
    {
        if (isLaunched)
            return;
        GameConfig.Instance.LoadComplete += OnConfigsLoaded;
        GameConfig.Instance.Load();
    }

    void OnConfigsLoaded()
    {
        GameConfig.Instance.LoadComplete -= OnConfigsLoaded;
        isLaunched = true;
        Object.Add(new TimeManager());
        EventManager.RegisterEvent(TimeManager.LocalCrossDay, static () => HomeUI.Current?.BeginDay());
        LaunchComplete?.Invoke();
    }

    public static void QuitGame()
    {
        gameIsActive = false;
        EventManager.ExecuteEvent(WillQuit);
        Desktop.Quit();
    }

    /// <summary>Counts the seconds that the player spends in a scene. A mode below 0 begins anew, above 0 goes on, and 0 stops.</summary>
    public void SetSceneTimeStatus(int mode)
    {
        var now = TimeUtil.GetUTCTimestamp(second: true);
        if (mode < 0)
            sceneTimeCount = 0;
        else if (sceneTimeStart > 0)
            sceneTimeCount += now - TimeUtil.GetFixUTCTimestamp(sceneTimeStart);
        sceneTimeStart = mode == 0 ? 0 : now;
    }
}
