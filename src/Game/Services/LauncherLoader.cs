using static Tolmira.Kit;

namespace Tolmira;

/// <summary>For developers: the first screen on a phone, which asks for a permission and tells how far the download is.</summary>
public class LauncherLoader : Component
{
    public const string READ_EXTERNAL_STORAGE = "android.permission.READ_EXTERNAL_STORAGE";

    /// <summary>The panel that shows while a permission is being asked for.</summary>
    public SceneObject ask = null!;
    public ProgressBar obbDownloadProgressBar = null!;

    /// <summary>Whether the launcher's scene is loaded as soon as this object has appeared.</summary>
    public bool isStarter;

    string askPermission = "";

    public static SceneObject Layout()
    {
        var loader = new LauncherLoader();
        return Box("Loader", 800, 400,
            Bar(640, 60, out var filling).At(Bottom, 0, 40).With(loader.obbDownloadProgressBar = new ProgressBar { fillImage = filling }),
            Panel("Ask", 800, 300,
                Words("May the game read its download?", 40).At(0, 50),
                PillButton("Allow", loader.OnAsk, width: 260, height: 100).At(-150, -50),
                PillButton("Quit", loader.OnQuit, Pill.Red, 260, 100).At(150, -50)).At(0, 60).Take(out loader.ask).Hidden()).With(loader);
    }

    protected override void WhenCreated() => Desktop.Minimised += CheckPermission;
    protected override void WhenDestroyed() => Desktop.Minimised -= CheckPermission;

    protected override void WhenStarted()
    {
        if (isStarter)
            StartRoutine(LoadLauncher());
    }

    public static bool HasAskPermission(string permission) => Store.Int(Key(permission)) == 1;
    public static void SetHasAskPermission(string permission, int value) => Store.Set(Key(permission), value);

    public void SetAskingPermission(string permission)
    {
        askPermission = permission;
        ask.Active = permission != "";
    }

    /// <summary>Stops asking, because the player is in another program, where the permission may be given.</summary>
    public void CheckPermission()
    {
        if (askPermission != "")
            SetAskingPermission("");
    }

    /// <summary>
    /// Called when the player presses "Allow". From the second time on this opens the phone's settings, because a phone asks only once.
    /// </summary>
    public void OnAsk()
    {
        if (HasAskPermission(askPermission))
            NativeUtil.GotoSetting();
        SetHasAskPermission(askPermission, 1);
        CheckPermission();
    }

    public void OnQuit() => GameManager.QuitGame();

    public void OnDownloadObbProgress(float progress) => obbDownloadProgressBar.SetValueTween(progress);

    static IEnumerator<Wait> LoadLauncher()
    {
        const float Breath = 0.1f;
        yield return Wait.Seconds(Breath);
        yield return Wait.Seconds(Breath);
        Scenes.Load(nameof(SceneType.LauncherScene));
    }

    static string Key(string permission) => $"AskPermission_{permission}";
}
