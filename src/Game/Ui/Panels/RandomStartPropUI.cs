using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Shows how the start booster is drawn that an advert has brought, and goes on into the level with it.</summary>
public class RandomStartPropUI : PopupPanel
{
    const int Steps = 15;
    const float StepSeconds = 0.1f, PopSeconds = 0.2f, ShownSeconds = 1;

    static readonly IReadOnlyList<Booster> boosters = Booster.AtStart;

    public SceneObject effectLoop = null!, effectExplode = null!;
    public readonly SceneObject[] startProps = new SceneObject[boosters.Count];

    public static SceneObject Layout()
    {
        var panel = new RandomStartPropUI();
        for (var i = 0; i < boosters.Count; i++)
            panel.startProps[i] = Picture(boosters[i].Icon, 330).At(0, 0).Hidden();
        return Layer("RandomStartProp",
            Picture("ui/rays", 1100).Named("Rays").With(new Turning { degreesPerSecond = 12 }).Take(out panel.effectLoop).Hidden(),
            Box("Sparkles", 0, 0).With(new Particles
            {
                Sprite = Assets.Sprite("effects/sparkle"), Burst = 24, Radius = 90, Life = new(0.5f, 1), Size = new(40, 100),
                Speed = new(200, 600), Spin = new(-120, 120), SizeOverLife = Curve.Line((0, 0), (0.2f, 1), (1, 0)),
            }).Take(out panel.effectExplode).Hidden(),
            Layer("Boosters", panel.startProps),
            Title("Your free booster", 860).At(0, 430)).With(new UIBoxOverlayInfo { alphaValue = 0.95f }).With(panel);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        if (_popupPanelAnimInfo?.data is Booster drawn)
            StartRoutine(Roll(drawn.Number - 1));
    }

    IEnumerator<Wait> Roll(int drawn)
    {
        for (var step = 1; step <= Steps; step++)
        {
            ShowOnly(step % boosters.Count);
            yield return Wait.Seconds(StepSeconds);
        }
        ShowOnly(drawn);
        startProps[drawn].ScaleTo(new(1.5f, 1.5f, 1), PopSeconds).ThereAndBack();
        effectLoop.Active = effectExplode.Active = true;
        yield return Wait.Seconds(ShownSeconds);
        if (StartGamePanel.Current is not { Object.Active: true } start)
        {
            Hide(PopupPanelCloseType.OK);
            yield break;
        }
        // The start panel leads into the level, but must not be seen again for that: the drawn booster stands alone until then.
        start.Object.Active = false;
        start.Hide(PopupPanelCloseType.Close);
    }

    void ShowOnly(int index)
    {
        for (var i = 0; i < startProps.Length; i++)
            startProps[i].Active = i == index;
    }
}
