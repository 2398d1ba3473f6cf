using static Tolmira.Kit;

namespace Tolmira;

/// <summary>One reward in a row of them: its picture, and how much of it.</summary>
public class RewardChildUI : Component
{
    const float FlySeconds = 0.8f, IconSize = 124;

    public Image icon = null!;
    public Text amount = null!;
    SystemAwardItem reward = null!;

    public static SceneObject Layout()
    {
        var cell = new RewardChildUI();
        return Well("Reward", 180, 204,
            Picture("ui/coin", IconSize).At(0, 22).Take(out cell.icon),
            Words("x1", 44, width: 160, shrinks: true).At(Bottom, 0, 32).Take(out cell.amount)).With(cell);
    }

    public void Fill(SystemAwardItem reward)
    {
        this.reward = reward;
        Object.Active = true;
        icon.Sprite = Rewards.Picture(reward) ?? icon.Sprite;
        amount.Value = Rewards.Amount(reward);
    }

    /// <summary>Lets the reward fly to where the player finds it again. Its notice closes meanwhile.</summary>
    public void Fly()
    {
        if (LevelController.Current is not null && Rewards.PlaceOf(reward) is null)
            return;                                     // it comes onto the board, or waits at home
        if (reward.type == SystemItemType.Coin)
            GoldPropertyView.Current?.AwaitStream(reward.num, FlySeconds);
        var picture = icon.Sprite;
        icon.Object.Add(new FlyProp
        {
            item = new(reward.type, reward.subType, reward.num), customFlyTime = FlySeconds, target = () => Rewards.PlaceOf(reward),
            copy = () => Box("Flying", IconSize, IconSize).With(new Image { Sprite = picture, Catches = false }),
        }).Fly();
    }
}

/// <summary>Shows what was just given. It gives nothing itself: whoever opens it has done so.</summary>
public class NoticeRewardPanel : PopupPanel
{
    const int Cells = 8, CoinCell = Cells - 1, InARow = 4;
    const float CellWidth = 200, RowHeight = 224;

    const float Narrowest = 600, Frame = 140, OneRow = 490, FirstPops = 0.15f, NextPops = 0.08f;

    public RewardChildUI[] rewardChildUIs = [];
    public SystemAwardItem[]? dataRewards;
    public bool isShowReward;
    PropertyViewDelayInfo<int>? onTheWay;
    LayoutRect sheet = null!;
    SceneObject collect = null!;

    protected override SceneObject WayOut => collect;
    protected override bool BelongsToPlay => true;

    public static SceneObject Layout()
    {
        var panel = new NoticeRewardPanel { rewardChildUIs = new RewardChildUI[Cells] };
        var cells = new SceneObject[Cells];
        for (var i = 0; i < Cells; i++)
            cells[i] = RewardChildUI.Layout().Take(out panel.rewardChildUIs[i]);
        return Layer("NoticeRewardPanel",
            Picture("ui/rays", 1150).With(new Turning { degreesPerSecond = 10 }).At(0, 0),
            Panel("Sheet", Narrowest, OneRow,
                Title("Reward!", 480),
                Box("Rewards", 0, 0, cells).At(0, 0),
                PillButton("Collect", panel.OnClose, width: 380).At(Bottom, 0, 24).Take(out panel.collect)).Take(out panel.sheet)).With(panel);
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        if (_popupPanelAnimInfo?.data is not RewardInfo info)
            return;
        (dataRewards, isShowReward, onTheWay) = (info.dataRewards, info.isShowReward, info.onTheWay);
        for (var i = 0; i < Cells; i++)
        {
            rewardChildUIs[i].Object.Active = dataRewards is null ? i == 0 && info.coinBonus == 0 : i < dataRewards.Length;
            if (dataRewards is not null && i < dataRewards.Length)
                rewardChildUIs[i].Fill(dataRewards[i]);
        }
        if (info.coinBonus != 0)
            rewardChildUIs[CoinCell].Fill(new(SystemItemType.Coin, 0, info.coinBonus));
        Arrange();
        var after = FirstPops;
        foreach (var cell in rewardChildUIs)
            if (cell.Object.Active)
                cell.Object.RunAction(EffectUtil.CreateJellyPopAction(cell.Object, after += NextPops));
        SoundManager.Instance?.OpenGiftBox();
    }

    protected override void OnHideEffectDone()
    {
        base.OnHideEffectDone();
        if (LevelController.Current is { } level)
        {
            if (level.IsOperableBasically())            // else they are placed at the round's end: a piece that falls now may still be hit
                level.UseStartProps();
        }
        else if (isShowReward && !UserConfig.Instance.showPackAds && UserConfig.Instance.LevelPlay >= PackAdsPanel.FirstLevel
            && OrderActionManager.GetRegisterAction(IOrderActionType.DailyBonus) is null)       // a new day's gift may be waiting already
            HomeUI.Current?.Greet(IOrderActionType.DailyBonus, OfferPack);               // when the reward has flown to its place
    }

    static bool OfferPack()
    {
        HomeUI.Current?.PressedPackAdsBtn();
        return true;
    }

    public void OnClose()
    {
        if (IsHiding())
            return;
        foreach (var cell in rewardChildUIs)
            if (cell.Object.Active)
                cell.Fly();
        CountCoins();
        Hide(PopupPanelCloseType.OK);
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        CountCoins();                               // whatever closed it
    }

    void CountCoins()
    {
        if (onTheWay is not null)
            GoldPropertyView.Current?.RemoveDelayInfo(onTheWay);
    }

    /// <summary>Places the rewards that show in the middle, in one row or two.</summary>
    void Arrange()
    {
        var shown = rewardChildUIs.Where(cell => cell.Object.Active).ToArray();
        var rows = (shown.Length + InARow - 1) / InARow;
        sheet.SizeOffset = new(Math.Max(Narrowest, Math.Min(shown.Length, InARow) * CellWidth + Frame), OneRow + (rows - 1) * RowHeight);
        for (var i = 0; i < shown.Length; i++)
        {
            var (row, place) = (i / InARow, i % InARow);
            var inRow = Math.Min(InARow, shown.Length - row * InARow);
            shown[i].Object.At((place - (inRow - 1) / 2f) * CellWidth, ((rows - 1) / 2f - row) * RowHeight);
        }
    }
}
