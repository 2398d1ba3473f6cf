using static Tolmira.Kit;

namespace Tolmira;

/// <summary>A test page with adverts of every kind, from advertisers that can be late, refuse, or be out of reach.</summary>
static class AdvertScene
{
    public static readonly TestScene Adverts = new("Adverts", static () => Box("Adverts", 1400, 800, Report.Layout(1200, 500))
        .With(new CounterScene.Layers()).With(new AdvertService())
        .With(new AdvertController { kinds = AdvertKinds.Rewarded.Add(AdvertKinds.Interstitial).Add(AdvertKinds.Banner) }))
    {
        ["A card is seen to its end: a reward"] = Ask,
        ["One is closed too early: none"] = static scene =>
        {
            scene.Find<AdvertService>().isCutShort = true;
            Ask(scene);
        },
        ["… one of the game's own, too"] = static scene =>
        {
            var bridge = BridgeController.Instance!;
            bridge.Object.Get<AdvertService>()!.isCutShort = true;
            bridge.ShowRewardedAd(() => Say(scene, "A reward is earned."), () => Say(scene, "No reward."));
        },
        ["One by itself, every 45 seconds"] = static scene =>
        {
            if (!scene.Find<AdvertController>().ShowIntersitial(() => Say(scene, "The game goes on.")))
                Say(scene, "It was too early.");
        },
        ["Offline: the reward waits"] = static scene =>
        {
            scene.Find<AdvertService>().isOffline = true;
            Ask(scene);
        },
        ["Online again, it arrives"] = static scene => scene.Find<AdvertService>().isOffline = false,
        ["After this, loading takes 3 seconds"] = static scene =>
        {
            scene.Find<AdvertService>().loadSeconds = 3;
            Ask(scene);
        },
        ["Is the next one there yet?"] = Ask,
        ["Refused: again after 2, 4, 8 seconds"] = static scene =>
        {
            (scene.Find<AdvertService>().refuses, scene.Find<AdvertService>().loadSeconds) = (true, 0);
            scene.Find<AdvertController>().LoadAll();
        },
        ["Refused, and not asked for again"] = static scene =>
        {
            scene.Find<AdvertController>().isLoadToFaild = false;
            scene.Find<AdvertService>().refuses = true;
            scene.Find<AdvertController>().LoadAll();
        },
        ["What is at hand?"] = static scene =>
        {
            var adverts = scene.Find<AdvertController>();
            Say(
                scene,
                $"With a reward {adverts.IsRewardVideoAvailable}, by itself {adverts.IsInterstitialAvailable}, "
                + $"a strip {adverts.IsBannerAvailable}; {adverts.Retries} loads failed in a row");
        },
        ["They are there again"] = static scene =>
        {
            scene.Find<AdvertService>().refuses = false;
            scene.Find<AdvertController>().isLoadToFaild = true;
            scene.Find<AdvertController>().LoadAll();
        },
        ["A strip along the lower edge"] = static scene => scene.Find<AdvertController>().ShowBanner(),
        ["… goes"] = static scene => scene.Find<AdvertController>().HideBanner(),
    };

    static void Ask(TestScene scene) => scene.Find<AdvertController>().ShowRewarded(() => Say(scene, "A reward is earned."), () => Say(scene, "No reward."));
    static void Say(TestScene scene, string line) => scene.Find<Report>().Say(line);
}
