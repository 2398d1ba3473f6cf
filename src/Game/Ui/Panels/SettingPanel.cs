using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Music, sounds and vibration, on or off. What is switched counts at once.</summary>
public class SettingPanel : PopupPanel
{
    const float KnobOn = 75, KnobOff = -75, KnobSeconds = 0.1f;

    public LayoutRect moveMusic = null!, moveSound = null!, moveVibrate = null!;
    public Image btnMusic = null!, btnSound = null!, btnVibrate = null!;
    public Sprite? activeBtn, inactiveBtn;

    protected override bool StandsAlone => true;

    public static SceneObject Layout()
    {
        var panel = new SettingPanel { activeBtn = Assets.Sprite("ui/switch-well-on"), inactiveBtn = Assets.Sprite("ui/switch-well") };
        return Panel("SettingPanel", 900, 660,
            Title("Settings"),
            Row("Music", "ui/sign-music", panel.PressedMusicBtn, Switch(out panel.moveMusic, out panel.btnMusic)).At(0, 140),
            Row("Sounds", "ui/sign-sound", panel.PressedSoundBtn, Switch(out panel.moveSound, out panel.btnSound)).At(0, -15),
            Row("Vibration", "ui/sign-vibrate", panel.PressedVibrateBtn, Switch(out panel.moveVibrate, out panel.btnVibrate)).At(0, -170),
            CommunityController.Buttons().At(Bottom, 0, -122),
            Words("F11 fills the screen", 34, White, outline: Night).At(Bottom, 0, -46),
            CloseButton(panel.OnClose)).With(panel);
    }

    static SceneObject Row(string name, string sign, Action pressed, SceneObject control)
    {
        var button = new Button();
        button.Clicked += pressed;
        return Card(name, 740, 136,
            Picture("ui/button-round", 100, 100, Picture(sign, 62).At(0, 4)).At(Left, 80, 0),
            Words(name, 46, width: 300, align: Align.Left).At(Left, 300, 0),
            control.At(Right, -155, 0)).With(button);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        var user = UserConfig.Instance;
        Place(moveMusic, btnMusic, user.Music);
        Place(moveSound, btnSound, user.Sound);
        Place(moveVibrate, btnVibrate, user.Vibrate);
    }

    public void PressedMusicBtn()
    {
        UserConfig.Instance.Music = Flipped(UserConfig.Instance.Music);
        Slide(moveMusic, btnMusic, () => UserConfig.Instance.Music);
    }

    public void PressedSoundBtn()
    {
        UserConfig.Instance.Sound = Flipped(UserConfig.Instance.Sound);
        Slide(moveSound, btnSound, () => UserConfig.Instance.Sound);
    }

    public void PressedVibrateBtn()
    {
        UserConfig.Instance.Vibrate = Flipped(UserConfig.Instance.Vibrate);
        Slide(moveVibrate, btnVibrate, () => UserConfig.Instance.Vibrate);
    }

    public void OnClose() => Hide(PopupPanelCloseType.Close);

    static int Flipped(int flag)
    {
        SoundManager.Instance?.ToggleButtonOn();
        return UserConfig.Flipped(flag);
    }

    static float KnobPlace(int flag) => flag == 0 ? KnobOn : KnobOff;

    void Place(LayoutRect knob, Image button, int flag)
    {
        knob.Anchored = knob.Anchored with { X = KnobPlace(flag) };
        button.Sprite = flag == 0 ? activeBtn : inactiveBtn;
    }

    /// <summary>Slides the knob over. The switch takes its colour when the knob arrives, from what is set by then.</summary>
    void Slide(LayoutRect knob, Image button, Func<int> flag)
    {
        Tween.StopAll(knob.Object);
        knob.AnchorTo(knob.Anchored with { X = KnobPlace(flag()) }, KnobSeconds).With(Ease.Linear).Then(() => Place(knob, button, flag()));
    }
}
