using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The menu in the corner: its button fans out the switches and the way home.</summary>
public partial class IngameUI
{
    const float Folded = -64, FirstPlace = -184, NextPlace = -110, FirstSeconds = 0.2f, NextSeconds = 0.1f;
    const float ButtonY = -82;

    public SceneObject settingBtn = null!;

    /// <summary>The unseen area behind the open menu. A finger that comes down on it folds the menu, so that the next one can swipe again.</summary>
    public SceneObject bgObj = null!;

    /// <summary>The marks on the menu's buttons that show what is switched off: music, sound, vibration.</summary>
    public SceneObject musicOff = null!, soundOff = null!, vibrateOff = null!;

    readonly LayoutRect[] fan = new LayoutRect[4];

    public bool expandSetting { get; private set; }

    static bool IsDecided => LevelController.Current is { IsDecided: true };

    SceneObject Settings()
    {
        var catcher = new PointerListener();
        catcher.Down += _ => OnClose();
        return Layer("Settings",
            Layer("Catcher").With(new Image { Color = White with { A = 0 } }).With(catcher).Take(out bgObj).Hidden(),
            Switch("ui/sign-music", PressedMusicBtn, out musicOff).Take(out fan[0]),
            Switch("ui/sign-sound", PressedSoundBtn, out soundOff).Take(out fan[1]),
            Switch("ui/sign-vibrate", PressedVibrateBtn, out vibrateOff).Take(out fan[2]),
            FanButton("ui/sign-home", PressedHomeBtn).Take(out fan[3]),
            RoundButton("ui/sign-menu", PressedSettingBtn).At(TopRight, FirstPlace - NextPlace, ButtonY).Take(out settingBtn));

        static SceneObject FanButton(string sign, Action pressed) => RoundButton(sign, pressed, 100).At(TopRight, Folded, ButtonY).Hidden();

        static SceneObject Switch(string sign, Action pressed, out SceneObject off) => FanButton(sign, pressed).With(Picture("ui/sign-off", 66).Take(out off));
    }

    public void PressedSettingBtn()
    {
        if (!IsDecided)
            Fan(!expandSetting);
    }

    public void OnClose()
    {
        if (!IsDecided)
            Fan(false);
    }

    /// <summary>Folds the menu when Escape is pressed, as a press beside it does.</summary>
    public bool CanEscape()
    {
        if (!expandSetting || IsDecided)
            return false;
        Fan(false);
        return true;
    }

    public void PressedMusicBtn()
    {
        if (IsDecided)
            return;
        User.Music = UserConfig.Flipped(User.Music);
        ShowSwitches();
    }

    public void PressedSoundBtn()
    {
        if (IsDecided)
            return;
        User.Sound = UserConfig.Flipped(User.Sound);
        ShowSwitches();
    }

    public void PressedVibrateBtn()
    {
        if (IsDecided)
            return;
        User.Vibrate = UserConfig.Flipped(User.Vibrate);
        ShowSwitches();
    }

    /// <summary>Leaves the level: at once before the first move, which costs nothing, else after a warning.</summary>
    public void PressedHomeBtn()
    {
        if (IsDecided)
            return;
        Fan(false);
        if (LevelController.Current is { isPlayed: true })
        {
            PopupPanelManager.Current?.Show<WarningPanel>(PopupPanelShowType.OK);
            return;
        }
        LevelController.Current?.GiveUp();
        GameManager.Instance.LeaveLevel();
    }

    /// <summary>Opens or folds the menu: all buttons set out at once, and each arrives a little after the one before.</summary>
    void Fan(bool open)
    {
        expandSetting = open;
        bgObj.Active = open;
        for (var i = 0; i < fan.Length; i++)
        {
            var button = fan[i];
            Tween.StopAll(button.Object);           // the old way back would hide a button that has come out again
            var seconds = FirstSeconds + i * NextSeconds;
            if (open)
            {
                button.Object.Active = true;
                button.AnchorTo(new(FirstPlace + i * NextPlace, ButtonY), seconds).With(Ease.OutBack);
            }
            else
                button.AnchorTo(new(Folded, ButtonY), seconds).With(Ease.InBack).Then(() => button.Object.Active = false);
        }
        ShowSwitches();
    }

    void ShowSwitches()
    {
        musicOff.Active = User.Music != 0;
        soundOff.Active = User.Sound != 0;
        vibrateOff.Active = User.Vibrate != 0;
    }
}
