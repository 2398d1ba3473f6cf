using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Asks how the game is liked, now and then until the player has rated it.</summary>
public class RateGamePanel : PopupPanel
{
    const float DeclinesAfter = 3;

    /// <summary>The five stars as they look when lit: all of them at first, then those up to the one that was pressed.</summary>
    public readonly SceneObject[] stars = new SceneObject[5];
    public SceneObject noThankBtn = null!;

    protected override SceneObject WayOut => noThankBtn;
    protected override bool StandsAlone => true;

    Routine? declines;

    public static SceneObject Layout()
    {
        var panel = new RateGamePanel();
        var places = new SceneObject[panel.stars.Length];
        for (var i = 0; i < places.Length; i++)
        {
            var star = i;
            places[i] = Pressable($"Star {i + 1}", "ui/star-empty", 136, 136, () => panel.PressedStar(star), sinks: 0,
                Picture("ui/star", 136).Take(out panel.stars[i])).At((i - 2) * 150, 40);
        }
        return Panel("RateGamePanel", 980, 600,
            Title("Do you like it?", 800),
            Words("How do you like your new home?", 44).At(0, 160),
            PillButton("Very much", panel.OnGood, width: 380, height: 130).At(Bottom, 0, 24)).With(places).With(
            PillButton("No, thanks", panel.OnClose, Pill.Blue, 280, 92).At(0, -125).Take(out panel.noThankBtn)).With(panel);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        noThankBtn.Active = false;
        declines = CallAfter(DeclinesAfter, () => noThankBtn.Active = true);
    }

    public void PressedStar(int index)
    {
        for (var i = 0; i < stars.Length; i++)
            stars[i].Active = i <= index;
    }

    public void OnGood() => BridgeController.Instance?.RateGame(() =>
    {
        UserConfig.Instance.HaveRate = 1;
        OnClose();
    });

    public void OnClose()
    {
        declines?.Stop();
        Hide(PopupPanelCloseType.Close);
    }
}
