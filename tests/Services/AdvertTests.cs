namespace Tolmira.Tests;

/// <summary>Adverts that are late, refused or closed too early.</summary>
public sealed class AdvertTests : IDisposable
{
    readonly RunningStage stage = new(Game.Options with { FirstScene = null, Strict = true });
    readonly AdvertService service = new();
    readonly AdvertController adverts = new() { kinds = AdvertKinds.Rewarded | AdvertKinds.Interstitial };
    readonly List<string> told = [];

    public AdvertTests()
    {
        AdvertService.Seconds = 0;
        _ = new SceneObject("Services") { service, adverts };
        stage.Step(0.1f);
    }

    public void Dispose() => stage.Dispose();

    bool Ask(string name) => adverts.ShowRewarded(() => told.Add(name), () => told.Add("no " + name));

    [Fact]
    public void A_reward_is_told_once_and_only_for_a_whole_advert()
    {
        Assert.True(Ask("first"));
        Assert.False(Ask("second"));                        // pressed in haste: the first one keeps its reward
        stage.Step(0.1f, 3);
        Assert.Equal(["no second", "first"], told);

        service.isCutShort = true;
        Ask("third");
        service.isOffline = true;
        stage.Step(0.1f, 3);
        Assert.Equal(2, told.Count);
        service.isOffline = false;
        stage.Step(0.1f);
        Assert.Equal("no third", told[^1]);
    }

    [Fact]
    public void A_card_that_goes_with_its_scene_was_not_seen_and_the_next_one_is_at_hand()
    {
        AdvertService.Seconds = 5;
        Ask("first");
        stage.Step(0.1f);
        Scenes.Find<AdvertCard>()!.Object.Destroy();
        stage.Step(0.1f, 2);
        Assert.Equal(["no first"], told);
        Assert.True(Ask("second"));
    }

    [Fact]
    public void What_was_refused_is_asked_for_again_ever_more_seldom()
    {
        service.refuses = true;
        adverts.LoadAll();
        List<int> seconds = [];
        for (var (second, known) = (0, adverts.Retries); second < 600; second++)
        {
            stage.Step(1);
            if (adverts.Retries != known)
                seconds.Add(second - seconds.Sum());
            known = adverts.Retries;
        }
        Assert.Equal([2, 4, 8, 16, 32, 64, 64, 64, 64], seconds.Select(pause => pause / 2 * 2));
        Assert.False(Ask("any"));
        service.refuses = false;
        adverts.LoadAll();
        Assert.True(Ask("any"));

        (service.refuses, adverts.isLoadToFaild) = (true, false);
        adverts.LoadAll();
        service.refuses = false;
        stage.Step(1, 100);
        Assert.False(Ask("any"));                           // nobody has asked again
    }

    [Theory]
    [InlineData(1, true)]                                   // the first of a run needn't wait
    [InlineData(0, false)]
    public void Between_levels_one_comes_now_and_then(int firstTime, bool first)
    {
        var closed = 0;
        adverts.SetAdsData(45, firstTime);
        Assert.Equal(first, adverts.ShowIntersitial(() => closed++));
        stage.Step(1, 30);
        Assert.False(adverts.ShowIntersitial(() => closed++));
        stage.Step(1, 16);
        Assert.True(adverts.ShowIntersitial(() => closed++));
        stage.Step(1);
        Assert.Equal(3, closed);
    }

    [Fact]
    public void A_strip_goes_when_the_next_one_is_asked_for()
    {
        adverts.kinds = AdvertKinds.Banner;
        adverts.LoadAll();
        Assert.True(adverts.ShowBanner());
        Assert.True(Strip());
        adverts.LoadAll();
        stage.Step(0.1f);
        Assert.False(Strip());

        static bool Strip() => Scenes.FindAll<Text>().Exists(static text => text.Value.StartsWith("Fresh tea"));
    }
}
