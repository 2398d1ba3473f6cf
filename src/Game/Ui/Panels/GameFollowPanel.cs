using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Tells what the stars are for.</summary>
public class GameFollowPanel : PopupPanel
{
    public SceneObject tapToContinue = null!;

    protected override SceneObject WayOut => tapToContinue;
    protected override bool StandsAlone => true;

    public static SceneObject Layout()
    {
        var panel = new GameFollowPanel();
        return Panel("GameFollowPanel", 860, 620,
            Title("Stars"),
            Picture("ui/rays", 440).Named("Rays").With(new Turning { degreesPerSecond = 12 }).At(0, 90),
            Picture("ui/star", 220).At(0, 90),
            Words("Every level you win brings a star.\nYour home is made of them!", 44, width: 760).At(0, -110),
            PillButton("Continue", panel.OnClose, width: 380, height: 130).At(Bottom, 0, 24).Take(out panel.tapToContinue).Hidden()).With(panel);
    }

    protected override void OnShowEffectDone()
    {
        base.OnShowEffectDone();
        tapToContinue.Active = true;
    }

    public void OnClose() => Hide(PopupPanelCloseType.Close);
}
