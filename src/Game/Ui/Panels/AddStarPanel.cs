using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Tells that a task costs more stars than the player has, and leads to the next level, which brings one.</summary>
public class AddStarPanel : PopupPanel
{
    public static SceneObject Layout()
    {
        var panel = new AddStarPanel();
        return Panel("AddStarPanel", 860, 560,
            Title("More stars!"),
            Picture("ui/star-empty", 190).At(-250, 20),
            Words("You need more stars for this. Win a level to earn one!", 46, width: 440).At(120, 20),
            PillButton("Play now", panel.OnPlayNow, width: 400, height: 130).At(Bottom, 0, 24),
            CloseButton(panel.OnClose)).With(panel);
    }

    public void OnClose() => Hide(PopupPanelCloseType.OK);

    public void OnPlayNow()
    {
        if (IsHiding())
            return;
        OnClose();
        if (MissionPanel.Current is not { } tasks)
            return;
        tasks.notEnoughStar = true;
        tasks.Close();
    }
}
