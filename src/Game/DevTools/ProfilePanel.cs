using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The panel that F4 opens under --dev, in every scene: what the player's profile holds, and what developers do to it.</summary>
public sealed class ProfilePanel : Component
{
    const string Key = "Profile";
    const int Lines = 21;
    const float ButtonHeight = 84, ButtonStep = 92;

    TreeView tree = null!;

    static UserConfig User => UserConfig.Instance;

    /// <summary>Opens or closes the panel. It stays open when the scene changes.</summary>
    public static void Toggle()
    {
        if (GameManager.Instance.GetCashObject(Key) is not { } panel)
            GameManager.Instance.AddCashObject(Key, panel = SceneObject.Build(Layout));
        panel.Active = !panel.Active;
        if (panel.Active)
            panel.GetBelow<ProfilePanel>()!.Show();
    }

    static SceneObject Layout()
    {
        var panel = new ProfilePanel();
        (string Words, Pill Colour, Action Does)[] buttons =
        [
            ("Look again", Pill.Green, panel.Show),
            ("Load anew", Pill.Blue, panel.LoadAnew),
            ("Erase", Pill.Red, Erase),
            ("No move left", Pill.Blue, EndPlay),
            ("Empty the pools", Pill.Blue, static () => GameObjectPoolManager.Instance?.ClearExceptGlobal()),
            ("Pictures left over", Pill.Blue, panel.ShowMisplaced),
            ("Walk the levels", Pill.Blue, Walk),
            ("Window size", Pill.Blue, GameManager.Instance.SwitchResolution),
        ];
        var card = Panel("Profile", 1500, 930, TreeView.Layout(980, Lines).At(-210, 0).Take(out panel.tree), CloseButton(Toggle));
        for (var i = 0; i < buttons.Length; i++)
            card.Add(PillButton(buttons[i].Words, buttons[i].Does, buttons[i].Colour, 400, ButtonHeight).At(TopRight, -250, -150 - i * ButtonStep));
        return Layer("Developer's profile", card).With(new Canvas { Layer = "UILoading", Order = 20 }).With(panel);
    }

    void Show() => tree.Show(Tree());

    void LoadAnew()
    {
        UserConfig.LoadAnew();
        Show();
    }

    static void Erase()
    {
        UserConfig.Erase();
        Toggle();
    }

    /// <summary>Ends the play as if its board had no move left, and makes way for what the player is told then.</summary>
    static void EndPlay()
    {
        LevelController.Current?.CheatRestart();
        Toggle();
    }

    /// <summary>Lists pictures that should be gone: those of the house while a level is shown, else those of levels.</summary>
    void ShowMisplaced()
    {
        ResourceCheckManager.Instance.Init(GameManager.Instance.isHomeScene() ? "1|board/" : "0|home/");
        tree.Show(TreeView.Tree(ResourceCheckManager.Instance.Misplaced, static name => name, static _ => "is still loaded"));
    }

    /// <summary>Looks for pictures of the house in one level after the other; a second press ends it.</summary>
    static void Walk()
    {
        var (check, begins) = (ResourceCheckManager.Instance, !ResourceCheckManager.Instance.IsWalking);
        check.Init("0|home/");
        if (begins)
            check.RunRobot(User.LevelPlay);
        Toggle();
    }

    /// <summary>Everything that is stored, and what it means for the house and the board.</summary>
    public static TolmiraJSONObject Tree()
    {
        var device = NativeUtil.GetDeviceIdentifier();
        var tasks = ScriptableObjectTask.Current.Day(User.curDayTask)?.taskInfo ?? [];
        return TreeView.Tree(
            ("Level", User.LevelPlay), ("Coins", User.Coin), ("Stars", User.Star), ("Lives", User.Live),
            ("Room", User.RoomAtWork?.Title ?? "none yet"), ("Day", User.curDayTask),
            ("Tasks", TreeView.Tree(User.curTask, task => tasks[task.indexTask].nameTask, static task => $"{task.eStateTask}, {task.progress} done")),
            ("Jellies cleared", TreeView.Tree(
                Enumerable.Range(1, (int)ElementColor.Pink).Cast<ElementColor>(), static colour => $"{colour}", static colour => User.AmountBrick(colour))),
            ("Machine", TreeView.Tree(
                ("System", $"{Environment.OSVersion.Platform} {NativeUtil.GetSystemVersion()}"),
                ("Free", FileUtil.SizeSuffix(NativeUtil.GetFreeDiskSpace(), 1)), ("Device", $"{(int)device.type}{device.id}"))),
            ("Stored", TreeView.Tree(
                Store.Values.OrderBy(static entry => entry.Key, StringComparer.Ordinal), static entry => entry.Key, static entry => entry.Value)));
    }
}
