namespace Tolmira;

/// <summary>Sets the home scene going: its interface, the house, the music.</summary>
public class HomeManager : Component
{
    const float WideScreen = 1.7777778f;

    static readonly StageLocal<HomeManager?> instance = new();

    public Canvas canvasScaler = null!;
    public LayoutRect parentBelowUI = null!, parentAboveUI = null!;
    public SceneObject coinInfo = null!;

    public static HomeManager? Instance => instance.Value.Living;

    /// <summary>A place in the order of calls: before the home screen, which shows what the home manager makes ready.</summary>
    protected override int CallOrder => -1;

    protected override void WhenCreated()
    {
        if (!Instance.Exists)
            instance.Value = this;
    }

    protected override void WhenEnabled() => UIManager.Instance.CreateUIHierarchy();

    protected override void WhenStarted()
    {
        TolmiraDebug.LogFormat("Home Manager Start");
        UIManager.Instance.SetParentUI(parentBelowUI, parentAboveUI, coinInfo);
        if (GameManager.Instance.isShowLevel)
            GameManager.Instance.isShowLevel = false;       // back from a level: the display is there already
        else
        {
            DataShopConfig.Instance.Init();
            DataTreasureConfig.Instance.Init();
            HomeUI.Current?.OnStart(eIOHome.Home);
            HomeUI.Current?.BeginDay();
            if (BeginsWithLesson)
                TutorialManager.Instance?.CheckActive(true);
        }
        UIManager.Instance.HideUILoadingOverlay();
        if (UserConfig.Instance is { isFirstSetUserProperty: true } user)
        {
            user.isFirstSetUserProperty = false;
            user.SaveUserTaskData();                        // the file of tasks begins with the first visit, not with the profile
            BridgeController.Instance?.UserPropertyData("lv_user", $"{user.LevelPlay}");
        }
        SoundManager.Instance?.PlayHomeBGM();
        MapManager.Instance?.OnStart();
        canvasScaler.Match = (float)Screen.Width / Screen.Height > WideScreen ? 1 : 0;
    }

    protected override void WhenDestroyed() => OrderActionManager.ClearActions();

    /// <summary>Whether the home screen begins with a lesson: where to begin, or what the first star is for.</summary>
    public static bool BeginsWithLesson => UserConfig.Instance is { LevelPlay: 1 } or { LevelPlay: 2, Star: > 0 };
}
