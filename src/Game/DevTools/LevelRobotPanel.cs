using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// The robot's switches, for developers: whether it plays, goes on to the next level, may run out of moves, and how fast it
/// is. They lie below the board while a level is played.
/// </summary>
public sealed class LevelRobotPanel : Component
{
    LevelRobot robot = null!;
    bool isVisible = true;
    SceneObject card = null!, handle = null!, nextTick = null!, winTick = null!;
    Text playTxt = null!, levelTxt = null!;
    Image speedBar = null!;

    /// <summary>A robot with its panel, over every scene.</summary>
    public static SceneObject Layout()
    {
        var panel = new LevelRobotPanel();
        panel.robot = new LevelRobot { panel = panel };
        return Layer("Robot",
            Card("Switches", 1460, 108,
                Words("", 36).At(-660, 0).Take(out panel.levelTxt),
                PillButton("PLAY", panel.PressedPlay, width: 190, height: 90).At(-500, 0).Take(out panel.playTxt),
                PillButton("Next level", panel.PressedNext, Pill.Blue, 270, 90)
                    .With(Picture("ui/tick", 44, 50).At(TopRight, -10, -10).Take(out panel.nextTick)).At(-260, 0),
                PillButton("Always win", panel.PressedWin, Pill.Blue, 270, 90)
                    .With(Picture("ui/tick", 44, 50).At(TopRight, -10, -10).Take(out panel.winTick)).At(20, 0),
                Bar(250, 60, out panel.speedBar).With(new Lever(panel.SetSpeed)).At(295, 0),
                RoundButton("ui/sign-again", panel.robot.AutoReplayCurLevel, 90).At(485, 0),
                RoundButton("ui/sign-right", panel.robot.PlayNextLevel, 90).At(585, 0)).At(Bottom, 0, 56).Take(out panel.card),
            RoundButton("ui/sign-off", panel.SwitchVisibleState, 90).At(Bottom, 790, 56).Take(out panel.handle))
            .With(new Canvas { Layer = "UILoading" }).With(panel.robot).With(panel);
    }

    protected override void WhenCreated()
    {
        Hide();
        EventManager.RegisterEvent(LevelController.LEVEL_DESTROY_EVENT, Hide);
    }

    protected override void WhenDestroyed() => EventManager.UnregisterEvent(LevelController.LEVEL_DESTROY_EVENT, Hide);

    /// <summary>Hides the switches, which may be in the way of what lies below the board, or shows them again.</summary>
    public void SwitchVisibleState()
    {
        isVisible = !isVisible;
        Refresh();
    }

    /// <summary>Shows how the robot is set now.</summary>
    public void Refresh()
    {
        handle.Active = LevelController.Current.Exists;
        card.Active = handle.Active && isVisible;
        playTxt.Value = LevelRobot.IsSimulating() ? "STOP" : "PLAY";
        levelTxt.Value = LevelController.Current is { level: { } level } ? $"{level.id}" : "";
        nextTick.Active = robot.simNextLevel;
        winTick.Active = robot.isInvincible;
        speedBar.Fill = robot.speed;
    }

    void Hide() => card.Active = handle.Active = false;

    void PressedPlay()
    {
        if (LevelRobot.IsSimulating())
            robot.Stop();
        else
            robot.Play();
    }

    void PressedNext()
    {
        robot.simNextLevel = !robot.simNextLevel;
        Refresh();
    }

    void PressedWin()
    {
        robot.isInvincible = !robot.isInvincible;
        Refresh();
    }

    void SetSpeed(float share)
    {
        robot.SetTimeScale(share);
        Refresh();
    }

    /// <summary>Tells how far along its object the finger is, from 0 to 1.</summary>
    sealed class Lever(Action<float> moved) : Component, IPointerTarget
    {
        protected override void WhenCreated() => Object.Get<Image>()!.Catches = true;

        public PointerNews Wants => PointerNews.Down | PointerNews.DragStart | PointerNews.Drag;

        public void On(PointerNews news, Pointer pointer)
        {
            var half = Object.Get<LayoutRect>()!.Size.X / 2;
            Vector2 place = Camera.Main!.ToScreen(Object.Position), end = Camera.Main.ToScreen(Object.ToWorld(new(half, 0, 0)));
            moved(Math.Clamp(0.5f + (pointer.Position.X - place.X) / (end.X - place.X) / 2, 0, 1));
        }
    }
}
