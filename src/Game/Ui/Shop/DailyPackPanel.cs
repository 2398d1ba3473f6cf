using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The day's offer: two packs. A press brings one of them, as long as the time isn't up.</summary>
public class DailyPackPanel : PopupPanel
{
    const int Hour = 3600;

    static readonly ProductShopData[] packs =
    [
        new() { nameItem = "Afternoon Tea", CoinBonus = 1600, AddBoosters = Pack(1, Hour) },
        new() { nameItem = "Garden Party", CoinBonus = 7000, AddBoosters = Pack(2, 2 * Hour) },
    ];

    public Text countDownTxt = null!;
    public bool isBought;

    static UserConfig User => UserConfig.Instance;

    protected override bool StandsAlone => true;

    public static SceneObject Layout()
    {
        var panel = new DailyPackPanel();
        return Layer("DailyPackPanel",
            Card(0, panel.PressedBuyPack1Btn).At(-310, -20),
            Card(1, panel.PressedBuyPack2Btn).At(310, -20),
            Title("Deal of the day", 760).At(Top, 0, -88),
            Picture("ui/counter", 360, 84, Picture("icons/clock", 84).At(Left, 30, 2), Words("", 42).At(24, 4).Take(out panel.countDownTxt)).At(Bottom, 0, 70),
            CloseButton(panel.PressedBackBtn).At(TopRight, -82, -82)).With(panel);
    }

    static SceneObject Card(int pack, Action pressed)
    {
        var card = PackItemUI.Layout(pressed);
        var row = card.Get<PackItemUI>()!;
        row.Init(packs[pack]);
        row.priceTxt.Value = "Take it!";
        return card;
    }

    static SystemAwardItem[] Pack(int boosters, int lives) =>
    [
        new(SystemItemType.StartProp, StartPropType.Stripe, boosters), new(SystemItemType.StartProp, StartPropType.ColorBomb, boosters),
        new(SystemItemType.Prop, PropsType.Spoon, boosters), new(SystemItemType.Prop, PropsType.Cross, boosters),
        new(SystemItemType.UnlimitStartProp, StartPropType.Square, Hour), new(SystemItemType.UnlimitEnergy, 0, lives),
    ];

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        isBought = false;
        StartRoutine(CountDown());
    }

    protected override void OnHideEffectDone()
    {
        base.OnHideEffectDone();
        if (!isBought && !User.showPackAds && User.LevelPlay >= PackAdsPanel.FirstLevel)
            HomeUI.Current?.PressedPackAdsBtn();
    }

    public void PressedBuyPack1Btn() => Buy(packs[0]);
    public void PressedBuyPack2Btn() => Buy(packs[1]);

    void Buy(ProductShopData pack)
    {
        if (IsHiding())                             // a second press in haste
            return;
        isBought = true;
        Rewards.Present(pack.AddBoosters, pack.CoinBonus);
        Hide(PopupPanelCloseType.Close);
    }

    public void PressedBackBtn() => Hide(PopupPanelCloseType.Close);

    /// <summary>Shows the time that is left, and closes the panel when the deal ends: the next deal has a time of its own.</summary>
    IEnumerator<Wait> CountDown()
    {
        for (var (last, left) = (int.MaxValue, User.DealLeft); left <= last; (last, left) = (left, User.DealLeft))
        {
            countDownTxt.Value = TimeProcess.ConvertSecondToDay(left);
            yield return Wait.Seconds(1);
        }
        PressedBackBtn();
    }
}
