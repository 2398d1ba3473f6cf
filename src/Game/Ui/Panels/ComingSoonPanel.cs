using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The short answer when all levels are won, or all of the house is done up: slides in, stays a moment, slides out.</summary>
public class ComingSoonPanel : Component
{
    const string AllDone = "That's all for now. Time for tea!", StarsAreLeft = "All levels won! Now spend your last stars.";
    const float MoveSeconds = 0.5f, LeavesAfter = 2, HidesAfter = 2.5f, Way = 70;

    static readonly StageLocal<ComingSoonPanel?> current = new();

    public FadeGroup canvasGroup = null!;
    public LayoutRect rectTransform = null!;
    Routine? hiding;

    public static SceneObject Layout()
    {
        var panel = new ComingSoonPanel();
        return Toast("", 900)
            .With(new FadeGroup()).Take(out panel.rectTransform).Take(out panel.canvasGroup).Named("ComingSoon").With(panel);
    }

    /// <summary>Shows the message over the house, below popups.</summary>
    public static void Say()
    {
        if (!current.Value.Exists)
        {
            var toast = SceneObject.Build(Layout);
            current.Value = toast.Get<ComingSoonPanel>()!;
        }
        UIManager.Instance.AddToHolder(UIHolderType.HUD, current.Value!.Object);
        current.Value.Object.GetBelow<Text>(inactive: true)!.Value = UserConfig.Instance.IsHouseDone ? AllDone : StarsAreLeft;
        current.Value.OnStart();
    }

    public void OnStart()
    {
        Tween.StopAll(Object);
        Object.Active = true;
        rectTransform.Anchored = new(0, -Way);
        canvasGroup.Alpha = 0;
        rectTransform.AnchorTo(default, MoveSeconds);
        canvasGroup.FadeTo(1, MoveSeconds);
        rectTransform.AnchorTo(new(0, Way), MoveSeconds).After(LeavesAfter);
        canvasGroup.FadeTo(0, MoveSeconds).After(LeavesAfter);
        hiding?.Stop();
        hiding = CallAfter(HidesAfter, Hide);
    }

    void Hide() => Object.Active = false;
}
