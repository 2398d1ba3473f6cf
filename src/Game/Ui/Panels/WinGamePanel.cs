using System.Numerics;
using static Tolmira.Kit;

namespace Tolmira;

/// <summary>The end of a won level: what it brought, which then flies to the counters, and the way home.</summary>
public class WinGamePanel : PopupPanel
{
    const float FlightSeconds = 0.75f, ShrinkSeconds = 1, GoneAfter = 2, SeenSeconds = 0.7f, FirstVolley = 0.3f, GivesWay = 0.2f;
    const float CoinRise = 0.7f, CoinAfter = 0.15f;             // the eye follows one thing at a time

    public Text goldTxt = null!;
    public SceneObject fxStarLoop = null!, tapToContinue = null!, starFly = null!, coinFly = null!, starTrailFx = null!, coinTrailFx = null!;

    /// <summary>Coins that the advert adds.</summary>
    public int coinAds = 50;

    SceneObject onward = null!;
    ParticleHideObserver leftVolley = null!, rightVolley = null!;
    bool leaving;

    protected override SceneObject WayOut => onward;

    public static SceneObject Layout()
    {
        var panel = new WinGamePanel();
        return Layer("WinGamePanel",
            Picture("ui/rays", 1100).Named("Rays").With(new Turning { degreesPerSecond = 12 }).At(0, 110).Take(out panel.fxStarLoop),
            People.BesidePanel("laugh", cheers: true),
            Title("Level complete!", 860).At(0, 400).Pops(0),
            Flying("ui/star", 330, out panel.starTrailFx).At(0, 120).Pops(0.2f).Take(out panel.starFly),
            Flying("ui/coin", 130, out panel.coinTrailFx, spins: true).At(-90, -130).Pops(0.45f).Take(out panel.coinFly),
            Volley(out panel.leftVolley).At(-620, 160), Volley(out panel.rightVolley).At(620, 160),
            Words("+0", 100, White, Night, width: 400, align: Align.Left).At(190, -130).Pops(0.55f).Take(out panel.goldTxt),
            Box("Continue", 0, 0,
                PillButton("Continue", panel.OnClose, width: 400, height: 130).At(-170, 0).Pops(0.8f).Take(out panel.onward),
                AdvertButton($"+{panel.coinAds}", panel.AddMoreCoinAds, 300, 130).At(220, 0).Pops(0.9f)).At(0, -360).Take(out panel.tapToContinue)).With(panel);
    }

    static SceneObject Flying(string picture, float size, out SceneObject trail, bool spins = false) =>
        Box("Flying", 0, 0,
            spins ? Picture(picture, size).With(new Rotate()) : Picture(picture, size),
            Box("Trail", 0, 0).With(new Particles
            {
                Sprite = Assets.Sprite("effects/sparkle"), Loops = true, InWorld = true, PerSecond = 40, Radius = size * 0.2f, Life = new(0.3f, 0.6f),
                Size = new(20, 60), Speed = new(0, 60), Spin = new(-90, 90), SizeOverLife = Curve.Line((0, 1), (1, 0)),
            }).Take(out trail).Hidden())
            .With(new FlyController());

    /// <summary>Confetti for the winner.</summary>
    static SceneObject Volley(out ParticleHideObserver shown)
    {
        var volley = Box("Volley", 0, 0).With(new ParticleLoadSubset { _subPath = "Effects/Particle/win/volley" }).With(shown = new() { checkInterval = 0.8f });
        volley.LocalScale = new(240, 240, 1);
        return volley;
    }

    protected override void OnShowEffectStart()
    {
        base.OnShowEffectStart();
        leftVolley.endDelegate += _ => Fire(rightVolley);
        rightVolley.endDelegate += _ => Fire(leftVolley);
        leftVolley.CallAfter(FirstVolley, leftVolley.ShowEffect);
        var coins = UserConfig.Instance.UnpaidAward;   // for the level, and for the moves that were left
        Give(coins);                                   // now: whoever leaves here keeps them
        UserConfig.Instance.UnpaidAward = 0;
        goldTxt.Value = $"+{coins}";
    }

    public void OnClose()
    {
        if (leaving)
            return;
        leaving = true;
        if (BridgeController.Instance is { } bridge)
            bridge.ShowIntersitialAd(FlyHome);
        else
            FlyHome();
    }

    public void AddMoreCoinAds()
    {
        if (!leaving)
            BridgeController.Instance?.ShowRewardedAd(TakeAdvertCoins);
    }

    void TakeAdvertCoins()
    {
        Give(coinAds);
        if (leaving)
            return;
        leaving = true;
        FlyHome();
    }

    /// <summary>Gives the player coins. The counter shows them when they have flown there.</summary>
    static void Give(int coins)
    {
        UserConfig.Instance.AddGold(coins);
        GoldPropertyView.Current?.AddDelayInfo(0, coins, delayTimeNotSure: true);
    }

    /// <summary>Lets star and coins fly to their counters, then leaves the level. The player has both already.</summary>
    void FlyHome()
    {
        foreach (var rest in (SceneObject[])[goldTxt.Object, fxStarLoop, tapToContinue])
            rest.ScaleTo(Vector3.Zero, GivesWay).Then(() => rest.Active = false);
        starTrailFx.Active = coinTrailFx.Active = true;
        if (IngameUI.Current is not { } menu || GoldPropertyView.Current is not { } counter)
        {
            GameManager.Instance.LeaveLevel();
            return;
        }
        starFly.ScaleTo(new(0.25f, 0.25f, 1), ShrinkSeconds).With(Ease.Linear);
        Fly(starFly, menu.targetStar, 0, 2, 0, () =>
        {
            SoundManager.Instance?.GainStar();
            menu.SetStarTxt(UserConfig.Instance.Star);
        });
        Fly(coinFly, counter.icon, CoinRise, 0, CoinAfter, () =>
        {
            counter.PlayArrivedAni();
            counter.ClearDelayValues();
            counter.CallAfter(SeenSeconds, GameManager.Instance.LeaveLevel);
        });
    }

    /// <summary>Fires the confetti of one side. The two sides take turns until the player goes on.</summary>
    void Fire(ParticleHideObserver volley)
    {
        if (!leaving) volley.ShowEffect();
    }

    static void Fly(SceneObject what, SceneObject where, float rise, float bulge, float delay, Action arrived)
    {
        what.Get<FlyController>()!.Fly(where.Position, rise, bulge, FlightSeconds, delay, () =>
        {
            what.Child(0).Active = false;
            arrived();
        });
        what.Destroy(after: GoneAfter);
    }
}
