using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The week's rewards, one a day, and above them the way through the month with its gifts.</summary>
public class DailyBonusUI : PopupPanel
{
    const int MonthDays = 30;
    const float BarWidth = 960, CellStep = 196, GrowSeconds = 0.5f, TickSeen = 0.4f;

    public readonly DailyChildUI[] dailyChildUIs = new DailyChildUI[DailyBonus.Days];

    /// <summary>The ticks on the month's gifts, each seen once its day has come.</summary>
    public readonly SceneObject[] giftDailybonus = new SceneObject[DailyBonus.Gifts.Count];
    public SceneObject claimBtn = null!, claimAdsBtn = null!;
    public Image progressGift = null!;
    SystemAwardItem[]? gift;

    protected override SceneObject WayOut => claimBtn;
    protected override bool StandsAlone => true;

    static UserConfig User => UserConfig.Instance;

    public static SceneObject Layout()
    {
        var panel = new DailyBonusUI();
        var days = new SceneObject[DailyBonus.Days];
        for (var i = 0; i < days.Length; i++)
            days[i] = DailyChildUI.Layout(i + 1).At((i - (days.Length - 1) / 2f) * CellStep, -110).Take(out panel.dailyChildUIs[i]);
        var month = Bar(BarWidth + 40, 66, out panel.progressGift).At(0, 190);
        for (var i = 0; i < panel.giftDailybonus.Length; i++)
            month.Add(Gift(DailyBonus.Gifts[i].star, out panel.giftDailybonus[i]).At((DailyBonus.Gifts[i].star / (float)MonthDays - 0.5f) * BarWidth, 24));
        return Panel("DailyBonusPanel", 1500, 780,
            Title("Daily gift"),
            Words("Days\nplayed\nin a row", 36, SoftBrown, width: 190).At(-610, 190),
            month).With(days).With(
            Cloud(0.35f).At(BottomLeft, 130, 6), Cloud(0.5f).At(BottomRight, -130, 6),
            PillButton("Collect", panel.PressedClaimBtn, width: 380, height: 130).At(Bottom, 0, 24).Take(out panel.claimBtn),
            AdvertButton("Next day", panel.PressedClaimAdsBtn, 360).At(Bottom, 420, 24).Take(out panel.claimAdsBtn).Hidden()).With(panel);
    }

    static SceneObject Cloud(float comesAfter) =>
        Picture("ui/cloud").With(new UIElementEffect { hideAction = new UIElementEffectFadeOutAction() }).Pops(comesAfter);

    static SceneObject Gift(int day, out SceneObject check) =>
        Picture("icons/chest", 120, 120,
            Words($"{day}", 38, White, Brown).At(0, -62),
            Picture("ui/tick", 62, 70).At(44, 34).Take(out check).Hidden()).Named("Gift");

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        ShowDays();
    }

    void ShowDays()
    {
        for (var i = 0; i < dailyChildUIs.Length; i++)
            dailyChildUIs[i].Show(User.DailyLogin - (i + 1));
        progressGift.Fill = (User.MonthlyLogin - 1) / (float)MonthDays;
        gift = DailyBonus.ClaimGift();
        TickGifts(User.MonthlyLogin - 1);
    }

    /// <summary>Moves the bar on to today, now that the panel can be looked at. The gift that the bar reaches has been given before.</summary>
    protected override void OnShowEffectDone()
    {
        base.OnShowEffectDone();
        GoOnToToday();
    }

    void GoOnToToday()
    {
        progressGift.FillTo(User.MonthlyLogin / (float)MonthDays, GrowSeconds).With(Ease.Linear);
        CallAfter(GrowSeconds, () => TickGifts(User.MonthlyLogin));
        CallAfter(GrowSeconds + TickSeen, ShowGift);
    }

    void ShowGift()
    {
        if (gift is not null)
            Rewards.Show(gift);
        gift = null;
    }

    void TickGifts(int days)
    {
        for (var i = 0; i < giftDailybonus.Length; i++)
            giftDailybonus[i].Active = days >= DailyBonus.Gifts[i].star;
    }

    /// <summary>Gives one of the month's gifts, whatever day it is. In play the gifts can't be pressed: they come with their days.</summary>
    public void PressedGiftBtn(int id)
    {
        if (DailyBonus.ClaimGift(id) is not { } awards)
            return;
        giftDailybonus[id].Active = true;
        Rewards.Show(awards);
    }

    /// <summary>Gives the next day's reward, too, for an advert. Its button is hidden in play.</summary>
    public void PressedClaimAdsBtn()
    {
        if (!IsHiding())
            BridgeController.Instance?.ShowRewardedAd(ClaimNextDay);
    }

    void ClaimNextDay()
    {
        User.SetPropertyReward();
        BridgeController.Instance?.TrackingDataGame("reward_daily");
        var today = DailyBonus.Claim();                 // taken before the calendar turns, which would drop it
        User.TurnBonusCalendar(goesOn: true);
        var next = DailyBonus.Claim()!;
        if (Object.Exists)
        {
            ShowGift();
            claimAdsBtn.Active = false;
            ShowDays();
            dailyChildUIs[User.DailyLogin - 1].Claim();
            GoOnToToday();
        }
        Rewards.Show(today is null ? [next] : [today, next]);
    }

    public void PressedClaimBtn()
    {
        if (IsHiding())
            return;
        ShowGift();                                 // who presses before the bar has arrived sees the gift, too
        var reward = DailyBonus.Claim();
        if (User.DailyLogin >= 1 && User.DailyLogin <= dailyChildUIs.Length)
            dailyChildUIs[User.DailyLogin - 1].Claim();
        if (reward is not null)
            Rewards.Show([reward], offersMore: true);
        Hide(reward is null ? PopupPanelCloseType.Close : PopupPanelCloseType.Nothing);
    }
}

/// <summary>One day of the week: gone by, today's, or still to come.</summary>
public class DailyChildUI : Component
{
    const float Width = 186, Height = 290;
    const float TodaySize = 1.12f, BreathSeconds = 0.6f;

    public SceneObject claimableObj = null!, claimedObj = null!, lockObj = null!;
    Text name = null!;
    FadeGroup looks = null!;
    int day;

    public static SceneObject Layout(int day)
    {
        var cell = new DailyChildUI { day = day };
        var reward = DailyBonus.OfDay(day)!;
        var picture = Picture("ui/coin", 132).At(0, 4);
        picture.Get<Image>()!.Sprite = Rewards.Picture(reward);
        return Box($"Day {day}", Width, Height,
            Picture("ui/card", Width, Height).Take(out cell.lockObj),
            Picture("ui/card-gold", Width, Height).Take(out cell.claimableObj),
            Words("", 38).At(Top, 0, -42).Take(out cell.name),
            Booster.Of(reward) is { IsUnlocked: false } booster ? picture.With(UsableFrom(booster)) : picture,
            Words(Rewards.Amount(reward), 42, White, Brown).At(Bottom, 0, 46),
            Picture("ui/tick", 66, 74).At(TopLeft, 14, -16).Take(out cell.claimedObj)
                .With(new UIElementEffect { showAction = new UIElementEffectTagAction() }))
            .With(new FadeGroup()).Take(out cell.looks).With(new UIElementEffect()).With(cell);
    }

    /// <summary>Shows the day as gone by, as today's or as still to come. Today's is golden and larger.</summary>
    /// <param name="daysAgo">0 for today, below it for a day to come.</param>
    public void Show(int daysAgo)
    {
        lockObj.Active = daysAgo != 0;
        claimableObj.Active = daysAgo == 0;
        claimedObj.Active = daysAgo > 0;
        looks.Alpha = daysAgo > 0 ? 0.6f : 1;
        name.Value = daysAgo == 0 ? "Today" : $"Day {day}";
        if (daysAgo != 0)
        {
            Object.StopAllActions();
            Object.LocalScale = Vector3.One;
            return;
        }
        Object.Index = int.MaxValue;            // over its neighbours
        Object.Get<UIElementEffect>()!.showAction = new UIElementEffectPendantSwayShowAction { delayTime = 0.4f };
        Object.LocalScale = new(TodaySize, TodaySize, 1);
        Object.RunAction(EffectUtil.CreateBreatheEffect(Object, 1.04f, 0.98f, BreathSeconds));
    }

    /// <summary>Stamps the day as taken.</summary>
    public void Claim()
    {
        claimedObj.Active = true;
        claimedObj.Get<UIElementEffect>()!.ShowAnim();
    }
}
