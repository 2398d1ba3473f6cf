using System.Numerics;

namespace Tolmira.Tests;

/// <summary>Escape and a press beside a popup do what its X would do at that moment.</summary>
public class EscapeTests
{
    static PopupPanelManager Popups => PopupPanelManager.Current!;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_topmost_popup_closes_and_the_one_below_stays_on_a_dim_scene(bool byKey)
    {
        using var player = new Player();
        Popups.Show<SettingPanel>(PopupPanelShowType.OK);
        Popups.Show<AddStarPanel>(PopupPanelShowType.Goto);
        player.Wait(1);
        Leave();
        Assert.Null(Player.Open<AddStarPanel>());
        Assert.True(Player.Open<SettingPanel>().Exists && UIBoxOverlay.Current!.Object.ActiveInScene && UIBoxOverlay.HasBox());
        Leave();
        Assert.Null(Player.Open<SettingPanel>());
        Assert.False(UIBoxOverlay.Current.Object.Active || UIBoxOverlay.HasBox());
        Leave();

        void Leave()
        {
            if (byKey)
                player.stage.Type(Key.Escape);
            else
            {
                player.stage.Press(new(20, Screen.Height / 2));
                player.stage.Step(0.05f);
                player.stage.Release();
            }
            player.Wait(1);
        }
    }

    [Fact]
    public void Nothing_closes_while_its_X_is_covered_or_another_popup_comes()
    {
        using var player = new Player();
        Popups.Show<SettingPanel>(PopupPanelShowType.OK);
        player.Wait(1);
        Popups.Show<AddStarPanel>(PopupPanelShowType.Goto);
        player.stage.Type(Key.Escape);
        player.Wait(1);
        Assert.True(Player.Open<SettingPanel>().Exists && Player.Open<AddStarPanel>().Exists);

        UIManager.Instance.ShowUILoadingOverlay();
        player.stage.Type(Key.Escape);
        player.Wait(1);
        Assert.True(Player.Open<AddStarPanel>().Exists);
    }

    [Fact]
    public void A_popup_without_an_X_is_left_by_the_button_that_leads_on()
    {
        using var player = new Player();
        Popups.Show<GameFollowPanel>(PopupPanelShowType.OK);
        player.Wait(1);
        player.stage.Type(Key.Escape);
        player.Wait(1);
        Assert.Null(Player.Open<GameFollowPanel>());
    }

    [Fact]
    public void A_press_between_the_coin_shops_offers_closes_it_and_a_drag_there_or_a_press_on_an_offer_does_not()
    {
        using var player = new Player();
        player.Press(Player.Home.coinTxt.Object);
        player.Press("More offers", wait: 2);
        var between = new Vector2(960, 960);
        player.stage.Press(between);
        player.stage.Step(0.05f);
        player.stage.Drag(between - new Vector2(200, 0));
        player.stage.Step(0.05f);
        player.stage.Release();
        player.Wait(2);
        player.Press(Player.Open<ShopCoinPanel>()!.Object.GetBelow<PackItemUI>()!.icon.Object, wait: 2);
        Assert.True(Player.Open<ShopCoinPanel>().Exists);

        player.stage.Press(between);
        player.stage.Step(0.05f);
        player.stage.Release();
        player.Wait(2);
        Assert.Null(Player.Open<ShopCoinPanel>());
    }

    [Fact]
    public void A_double_click_opens_a_popup_and_leaves_it_open()
    {
        using var player = new Player(user => user.LevelPlay = 20);
        var play = Player.Home.hintPlay.Position;
        for (var press = 0; press < 2; press++)
        {
            player.stage.Press(Camera.Main!.ToScreen(play));
            player.Wait(0.1f);
            player.stage.Release();
            player.Wait(0.1f);
        }
        player.Wait(1);
        Assert.True(Player.Open<StartGamePanel>().Exists);
    }

    [Fact]
    public void The_plus_above_the_coin_shop_opens_no_second_one()
    {
        using var player = new Player();
        player.Press(Player.Home.coinTxt.Object, wait: 0);
        player.Press(Player.Home.coinTxt.Object);
        Assert.Single(Scenes.FindAll<ShopCoinPanel>());
        Assert.False(Player.Coins.plus.Active);
        player.CloseCoinShop();
        Assert.True(Player.Coins.plus.Active);
    }
}
