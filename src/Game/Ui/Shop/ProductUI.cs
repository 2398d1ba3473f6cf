using System.Globalization;

namespace Tolmira;

/// <summary>An offer as the coin shop shows it. A press brings what it promises, at once or after an advert.</summary>
public abstract class ProductUI : Component
{
    /// <summary>The notice that stands wherever a price in dollars can be read.</summary>
    public const string PlayMoney = "These dollars are play money. Nothing here costs real ones.";

    public Text countDownCoinFreeTxt = null!;

    /// <summary>The sparkles that show while the offer can be taken for nothing; null for a pack, which shines by itself.</summary>
    public SceneObject? effectBtn;

    /// <summary>Locks the button of a free offer while it counts down.</summary>
    protected UIButtonStatusHandle free = null!;

    protected ProductShopData Offer { get; private set; } = null!;

    /// <summary>False once the day's adverts are used up: the offer then doesn't show again.</summary>
    public bool canActive { get; private set; } = true;

    protected static UserConfig User => UserConfig.Instance;

    public virtual void Init(ProductShopData offer)
    {
        Offer = offer;
        if (Object.ActiveInScene)
            WhenEnabled();          // the widget came into view before it knew its offer
    }

    protected static string Price(float price) => string.Create(CultureInfo.InvariantCulture, $"{price:0.##}$");

    /// <summary>Starts the countdown each time the offer comes into view: it stops while the offer is hidden.</summary>
    protected override void WhenEnabled()
    {
        if (Offer?.eTypeProductShop != eTypeProductShop.Free)
            return;
        ShowFree(User.CoinFree > 0);
        StartRoutine(CountDown());
    }

    public void PressedBuyBtn()
    {
        switch (Offer.eTypeProductShop)
        {
            case eTypeProductShop.IAP:
                Give();
                break;
            case eTypeProductShop.RewardAds when canActive:
                BridgeController.Instance?.ShowRewardedAd(TakeAdvertCoins);
                break;
            case eTypeProductShop.Free when User.CoinFree > 0:
                User.CoinFree = 0;
                Give();
                ShowFree(false);
                StartRoutine(CountDown());
                break;
        }
    }

    void Give()
    {
        Rewards.Present(Offer.AddBoosters, Offer.CoinBonus);
        if (Object.Exists)
            Scenes.Find<ShopCoinPanel>()?.Taken(Object);
    }

    /// <summary>Gives the player what the advert has brought, even if the shop has closed meanwhile.</summary>
    void TakeAdvertCoins()
    {
        User.SetPropertyReward();
        BridgeController.Instance?.TrackingDataGame("reward_coin");
        User.CoinWatchAds--;
        Give();
        if (User.CoinWatchAds > 0 || !Object.Exists)
            return;
        canActive = false;
        Object.RunActions(EffectUtil.CreateJellySlowPopOutAction(0), new TolmiraCallFunc(() =>
        {
            Object.Active = false;
            Scenes.Find<ShopCoinPanel>()?.Taken(Object);
        }));
    }

    IEnumerator<Wait> CountDown()
    {
        while (User.FreeCoinsIn is > 0 and var left)
        {
            countDownCoinFreeTxt.Value = TimeProcess.ConvertSecondToHour(left);
            yield return Wait.Seconds(1);
        }
        countDownCoinFreeTxt.Value = "FREE";
        ShowFree(true);
    }

    void ShowFree(bool ready)
    {
        effectBtn?.Active = ready;
        free.SetStatus(ready ? UIButtonStatus.enable : UIButtonStatus.disenable);
    }
}
