namespace Tolmira.Tests;

public class TextCheckTests
{
    static PopupPanelManager Popups => PopupPanelManager.Current!;

    public static readonly Dictionary<string, Action> Panels = new()
    {
        ["settings"] = () => Popups.Show<SettingPanel>(PopupPanelShowType.OK),
        ["start"] = () => Popups.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, false)),
        ["lives"] = () => Popups.Show<ShopLivePanel>(PopupPanelShowType.OK),
        ["tasks"] = () => Popups.Show<MissionPanel>(PopupPanelShowType.OK),
        ["coins"] = () => Popups.Show<ShopCoinPanel>(PopupPanelShowType.OK, new ShopCoinPanelInfo(false)),
        ["bonus"] = () => Popups.Show<DailyBonusUI>(PopupPanelShowType.OK),
        ["pack"] = () => Popups.Show<DailyPackPanel>(PopupPanelShowType.OK),
        ["treasure"] = () => Popups.Show<TreasurePanel>(PopupPanelShowType.OK),
        ["rating"] = () => Popups.Show<RateGamePanel>(PopupPanelShowType.OK),
        ["stars"] = () => Popups.Show<GameFollowPanel>(PopupPanelShowType.OK),
        ["no stars"] = () => Popups.Show<AddStarPanel>(PopupPanelShowType.OK),
        ["advert pack"] = () => Popups.Show<PackAdsPanel>(PopupPanelShowType.OK),
    };

    public static TheoryData<string> Names => [.. Panels.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_text_has_room_where_it_stands(string panel)
    {
        using var player = new Player(static user => (user.LevelPlay, user.Coin, user.Live) = (100, 1_234_567, 3));
        Panels[panel]();
        player.Wait(2);
        Assert.True(UIBoxOverlay.HasBox());
        Assert.Equal([], CheckLangConfig.TooLong().Select(static text => text.Value));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(40)]
    public void Every_text_at_home_and_in_a_level_has_room(int level)
    {
        using var player = new Player(user => (user.LevelPlay, user.Coin) = (level, 1_234_567));
        Check("home");
        GameManager.Instance.GotoLevelScene(level);
        player.WaitFor(static () => LevelController.Current is { PlayStep: LevelPlayStep.Playing });
        Check("level");
        Show<WarningPanel>(() => Popups.Show<WarningPanel>(PopupPanelShowType.OK));
        Show<AddFiveStep>(() => Popups.Show<AddFiveStep>(PopupPanelShowType.OK));
        Show<WinGamePanel>(() => Popups.Show<WinGamePanel>(PopupPanelShowType.OK));

        void Show<T>(Action show) where T : PopupPanel
        {
            show();
            player.Wait(2);
            Assert.True(Player.Open<T>().Exists, typeof(T).Name);
            Check(typeof(T).Name);
        }

        void Check(string where) => Assert.Equal($"{where}: ", $"{where}: " + string.Join(", ", CheckLangConfig.TooLong().Select(static text => text.Value)));
    }

    /// <summary>Three lines fill a bubble; a fourth would touch its rim.</summary>
    [Fact]
    public void Whatever_is_said_or_taught_has_room_in_its_bubble()
    {
        using var player = new Player();
        var lines = TalkConfig.Current.items.Values.Select(static line => line.text)
            .Concat(EventConfig.Current.Items.SelectMany(static told =>
                told.unlockFacts.Select(fact => $"{string.Join(" and ", told.unlockCharactors)} says {fact}")));
        HouseStory.Current!.Talk("party1");
        player.Wait(5);
        var bubble = Scenes.FindAll<Text>().Find(text => text.Value == CloseupConfig.Current.GetItem("party1")!.text)!;
        var lesson = TutorialManager.Instance!.tutorialUI.descriptionTxt;
        Check(Player.Home.dialogUI.dialogTxt, lines);
        Check(bubble, CloseupConfig.Current.items.Values.Select(static sentence => sentence.text));
        Check(lesson, TutorialPages.All.Values.Select(static page => page.Text));

        static void Check(Text text, IEnumerable<string> all) => Assert.All(all, said =>
        {
            text.Value = said;
            Assert.InRange(text.Needs.Y / text.Size, 0, 3.4f);
        });
    }

    [Fact]
    public void What_sticks_out_is_found()
    {
        using var player = new Player();
        Player.Home.liveTxt.Value = "far more lives than anybody could count";
        Assert.Equal([Player.Home.liveTxt], CheckLangConfig.TooLong());
    }
}
