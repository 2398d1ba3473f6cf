using static Tolmira.Kit;

namespace Tolmira;

/// <summary>
/// A test page that opens popups without the way to them. Each leaves as it would in the game: by its X, a press beside it, or Escape.
/// </summary>
static class PopupScene
{
    const PopupPanelShowType Over = PopupPanelShowType.Goto;

    static readonly SystemAwardItem[] rewards = [new(SystemItemType.StartProp, 1, 1), new(SystemItemType.StartProp, 2, 2), new(SystemItemType.Prop, 1, 3)];

    static PopupPanelManager Popups => PopupPanelManager.Current!;

    public static readonly TestScene Panels = new("Popups", static () =>
        Words("Escape closes the topmost one.", 40, width: 900).With(new CounterScene.Layers()))
    {
        ["Settings"] = static _ => Popups.Show<SettingPanel>(Over),
        ["Lives"] = static _ =>
        {
            UserConfig.Instance.Live = 3;
            Popups.Show<ShopLivePanel>(Over);
        },
        ["Coins"] = static _ => Popups.Show<ShopCoinPanel>(Over, new ShopCoinPanelInfo(haveAnotherPanel: true)),
        ["Boosters"] = static _ => Popups.Show<ShopPowerUpPanel>(Over, Booster.Of(StartPropType.ColorBomb)),
        ["Treasure"] = static _ => Popups.Show<TreasurePanel>(Over),
        ["The deal of the day"] = static _ => Popups.Show<DailyPackPanel>(Over),
        ["A gift for an advert"] = static _ => Popups.Show<PackAdsPanel>(Over),
        ["A gift for today, and one of the month"] = static _ => ShowDailyGift(nextDay: false),
        ["… and the next day's for an advert"] = static _ => ShowDailyGift(nextDay: true),
        ["… and the last of the month, early"] = static _ =>
        {
            ShowDailyGift(nextDay: false);
            // Once the bar stands: when it arrives, the ticks are set anew.
            UIManager.Instance.CallAfter(1.5f, static () => Scenes.Find<DailyBonusUI>()?.PressedGiftBtn(DailyBonus.Gifts.Count - 1));
        },
        ["Too few stars"] = static _ => Popups.Show<AddStarPanel>(Over),
        ["What stars are for"] = static _ => Popups.Show<GameFollowPanel>(Over),
        ["How do you like it?"] = static _ => Popups.Show<RateGamePanel>(Over),
        ["Leave the level?"] = static _ => Popups.Show<WarningPanel>(Over),
        ["Three rewards"] = static _ => Popups.Show<NoticeRewardPanel>(Over, new RewardInfo(rewards)),
        ["Four rewards"] = static _ => Popups.Show<NoticeRewardPanel>(Over, new RewardInfo(rewards, 100, false)),
        ["A level is won"] = static _ => Popups.Show<WinGamePanel>(Over),
        ["… and its panel goes, once it has come"] = static _ =>
        {
            if (Scenes.Find<WinGamePanel>() is { } panel && !panel.IsShowingOrHiding())
                panel.Hide(PopupPanelCloseType.Close);
        },
        ["Popups get orders of their own"] = static scene => scene.Page.Add(new Ordered()),
    };

    /// <summary>Builds the layers anew with orders of their own, for as long as the page is open.</summary>
    sealed class Ordered : Component
    {
        protected override void WhenStarted()
        {
            UIManager.Instance.isOpenUISortingOrderGroup = true;
            Object.Add(new CounterScene.Layers());
            CallAfter(0.1f, static () => Popups.Show<SettingPanel>(Over));          // when the layers are there
        }

        /// <summary>Removes what would live on into other scenes, so that it is made anew there, without these orders.</summary>
        protected override void WhenDestroyed()
        {
            if (UIManager.Instance is not { } root)
                return;
            root.isOpenUISortingOrderGroup = false;
            foreach (var kept in root.Object.GetAllBelow<UICacheInfo>(inactive: true))
                kept.CacheGameObject.Destroy();
            // The home screen, which may come next, has begun with what goes now.
            root.CallAfter(0, () =>
            {
                root.ResetUIHierarchy();
                root.CreateUIHierarchy();
                root.HideUILoadingOverlay();                // nothing loads behind the list of test scenes
            });
        }
    }

    static void ShowDailyGift(bool nextDay)
    {
        var user = UserConfig.Instance;
        DailyBonus.BeginMonth();
        (user.DailyLogin, user.MonthlyLogin, user.UnclaimedBonus) = (5, DailyBonus.Gifts[0].star, 1);
        var request = Tolmira.Popups.Kinds[typeof(DailyBonusUI)].ToShow(Over);
        request.trackV4 = nextDay ? "with a button that is hidden in play" : "";
        request.onLoadDone = panel => ((DailyBonusUI)panel).claimAdsBtn.Active = nextDay;
        Popups.ShowBox(request);
    }
}
