using static Tolmira.Kit;

namespace Tolmira;

/// <summary>Popups without the way to them. Each leaves as it would in the game: by its X, a press beside it, or Escape.</summary>
static class PopupScene
{
    const PopupPanelShowType Over = PopupPanelShowType.Goto;

    static readonly SystemAwardItem[] rewards = [new(SystemItemType.StartProp, 1, 1), new(SystemItemType.StartProp, 2, 2), new(SystemItemType.Prop, 1, 3)];

    static PopupPanelManager Popups => PopupPanelManager.Current!;

    public static readonly TestScene Panels = new("Popups", static () => Words("Escape closes the topmost one.", 40, width: 900).With(new CounterScene.Layers()))
    {
        ["Settings"] = static _ => Popups.ShowSettingPanel(Over),
        ["Lives"] = static _ => Popups.ShowShopLivePanel(Over),
        ["Coins"] = static _ => Popups.ShowShopCoinPanel(new(haveAnotherPanel: true), Over),
        ["Boosters"] = static _ => Popups.ShowShopPowerUpPanel(new(StartPropType.ColorBomb), Over),
        ["Treasure"] = static _ => Popups.ShowTreasurePanel(Over),
        ["The deal of the day"] = static _ => Popups.ShowDailyPackPanel(Over),
        ["Too few stars"] = static _ => Popups.ShowAddStarPanel(Over),
        ["What stars are for"] = static _ => Popups.ShowGameFollowPanel(Over),
        ["How do you like it?"] = static _ => Popups.ShowRateGamePanel(Over),
        ["Leave the level?"] = static _ => Popups.ShowWarningPanel(Over),
        ["Four rewards"] = static _ => Popups.ShowNoticeRewardPanel(new(rewards, 100, false), Over),
        ["A level is won"] = static _ => Popups.ShowWinGamePanel(Over),
        ["… and its panel goes, once it has come"] = static _ =>
        {
            if (Scenes.Find<WinGamePanel>() is { } panel && !panel.IsShowingOrHiding())
                Popups.HideWinGamePanel(panel, PopupPanelCloseType.Close);
        },
    };
}
