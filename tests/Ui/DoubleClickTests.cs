using System.Numerics;

namespace Tolmira.Tests;

/// <summary>Hasty hands press twice. The second press isn't meant for what the first one has brought to light.</summary>
public class DoubleClickTests
{
    static UserConfig User => UserConfig.Instance;

    static void DoubleClick(Player player, Vector3 place, float after)
    {
        player.Tap(place);
        player.Wait(after);
        player.Tap(place);
        player.Wait(2);
    }

    /// <summary>The point of the world at a pixel of the picture.</summary>
    static Vector3 At(float x, float y) => Camera.Main!.ToWorld(new(x, y));

    /// <summary>Where RETRY was, the shop's "Refill" lies under the finger.</summary>
    [Theory]
    [InlineData(0.15f)]
    [InlineData(0.35f)]
    [InlineData(0.6f)]                                      // two single clicks, as of a hand that hammers on RETRY
    public void A_double_click_on_retry_buys_no_lives(float after)
    {
        using var player = new Player(static user => (user.Live, user.Coin) = (0, 400));
        PopupPanelManager.Current!.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, isReplay: true));
        player.Wait(1);
        DoubleClick(player, StartGamePanel.Current!.playNoAds.Object.Position, after);
        Assert.Equal((400, 0), (User.Coin, User.Live));
    }

    /// <summary>There "Refill" doesn't come to lie where the hand has just pressed.</summary>
    [Fact]
    public void Who_comes_from_the_lives_counter_refills_them_as_quickly_as_the_hand_can()
    {
        using var player = new Player(static user => (user.Live, user.Coin) = (2, 400));
        player.Press(Player.Home.liveTxt.Object, wait: 0.2f);
        player.Press(Player.Open<ShopLivePanel>()!.buyLive);
        Assert.Equal((0, 5), (User.Coin, User.Live));
    }

    /// <summary>Right behind the shop's X lies that of the panel which leads into the level.</summary>
    [Theory]
    [InlineData(0.2f, true)]
    [InlineData(0.35f, true)]
    [InlineData(0.45f, false)]
    public void A_double_click_on_an_X_closes_one_panel_and_two_clicks_close_both(float after, bool staysOpen)
    {
        using var player = new Player(static user => user.Coin = 5000);
        Store.Set("TutPropRocket", 2);
        PopupPanelManager.Current!.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, isReplay: false));
        player.Wait(1);
        StartGamePanel.Current!.PressedPropBtn(0);
        player.Wait(1);
        DoubleClick(player, Player.Open<ShopPowerUpPanel>()!.Object.Child("Close")!.Position, after);
        Assert.Equal(staysOpen ? StartGamePanel.Current : null, PopupPanel.Topmost);
    }

    /// <summary>Who closes the settings by pressing the play button behind them presses it once more as soon as it can be pressed.</summary>
    [Fact]
    public void What_lay_behind_a_panel_is_pressed_soon_after()
    {
        using var player = new Player();
        player.Press("sign-settings", wait: 2);
        DoubleClick(player, At(1802, 118), after: 0.45f);
        Assert.NotNull(PopupPanel.Topmost);
    }

    /// <summary>The dimming that was pressed lies under the next panel by then.</summary>
    [Fact]
    public void A_double_click_beside_panels_closes_one()
    {
        using var player = new Player();
        player.Press("tasks", wait: 2);
        PopupPanelManager.Current!.Show<AddStarPanel>(PopupPanelShowType.Goto);
        player.Wait(2);
        DoubleClick(player, At(1880, 300), after: 0.25f);
        Assert.Equal(MissionPanel.Current, PopupPanel.Topmost);
    }

    [Theory]
    [InlineData(0.1f)]
    [InlineData(0.35f)]
    public void A_double_click_on_more_offers_closes_no_shop(float after)
    {
        using var player = new Player();
        player.Press(Player.Home.coinTxt.Object, wait: 2);
        DoubleClick(player, Player.Open<ShopCoinPanel>()!.moreOffer.Position, after);
        Assert.True(Player.Open<ShopCoinPanel>().Exists);
    }

    /// <summary>Above the lives shop the coin counter stands where the lives were.</summary>
    [Theory]
    [InlineData(0.15f)]
    [InlineData(0.35f)]
    public void A_double_click_on_the_lives_opens_their_shop_alone(float after)
    {
        using var player = new Player(static user => user.Live = 3);
        DoubleClick(player, Player.Home.liveTxt.Object.Position, after);
        Assert.Equal((true, false), (Player.Open<ShopLivePanel>().Exists, Player.Open<ShopCoinPanel>().Exists));
    }

    /// <summary>The hammer stays in hand while the menu is open, and the second press falls on what lies behind the button.</summary>
    [Fact]
    public void A_double_click_on_play_on_strikes_nothing()
    {
        using var player = InLevel();
        Booster.WithinLevel[0].Amount = 1;
        LevelBottomBar.Current!.Press(PropsType.Spoon);
        DoubleClick(player, AskToLeave(player).Position, after: 0.35f);
        Assert.Equal(1, Booster.WithinLevel[0].Amount);
    }

    /// <summary>A piece that was tapped before waits for a neighbour, which may lie behind the button.</summary>
    [Fact]
    public void A_double_click_on_play_on_swaps_nothing()
    {
        using var player = InLevel();
        var board = LevelController.Current!.currGridView!.Object;
        player.Tap(board.ToWorld(new(8, 1, 0)));
        var playOn = AskToLeave(player);
        var behind = board.ToWorld(new(7, 1, 0));
        Assert.Equal(playOn, PointerModule.At(Camera.Main!.ToScreen(behind)));
        player.Tap(behind);
        player.Wait(0.35f);
        player.Tap(behind);
        Assert.True(LevelController.Current!.isMoveAble());
    }

    /// <summary>A player who has made the first move of a level: from then on leaving it costs something.</summary>
    static Player InLevel()
    {
        var player = new Player(static _ => Player.Reach(60));
        GameManager.Instance.GotoLevelScene(60);
        player.WaitFor(static () => LevelController.Current?.IsOperatable(true) == true);
        TutorialManager.Instance!.TutorialDone();
        LevelRobot.DoSimSwap(LevelController.Current!);
        player.WaitFor(static () => LevelController.Current!.IsOperatable(true));
        return player;
    }

    /// <summary>Opens the question about leaving the level, and answers its button "Play on".</summary>
    static SceneObject AskToLeave(Player player)
    {
        player.Press("sign-menu");
        player.Press("sign-home");
        return Scenes.FindAll<Button>().Find(static button => button.Object.Name == "Play on")!.Object;
    }
}
