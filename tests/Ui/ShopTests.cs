namespace Tolmira.Tests;

/// <summary>What is bought arrives once, and is paid once.</summary>
public class ShopTests
{
    static UserConfig User => UserConfig.Instance;

    [Theory]
    [InlineData(900, 0, 3)]
    [InlineData(899, 899, 1)]               // too few coins: one for an advert
    public void A_missing_booster_is_bought_and_chosen_on_the_start_panel(int coins, int left, int boosters)
    {
        using var player = new Player(user => (user.Coin, user.LevelPlay) = (coins, 12));
        Store.Set("TutPropRocket", 2);
        PopupPanelManager.Current!.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, false));
        player.Wait(1);
        StartGamePanel.Current!.PressedPropBtn(0);
        player.Wait(1);
        player.Press(coins < 900 ? "Watch" : "Buy", wait: 0);
        player.Press(coins < 900 ? "Watch" : "Buy", ifThere: true);
        Assert.Equal((left, boosters), (User.Coin, Booster.AtStart[0].Amount));
        Assert.True(StartGamePanel.Current.boosterUIs[0].checkBox.Active);
        Assert.Null(Player.Open<ShopPowerUpPanel>());
    }

    [Fact]
    public void The_coin_shop_shows_a_few_offers_first_then_all()
    {
        using var player = new Player(user => user.CoinWatchAds = 1);
        player.Press(Player.Home.coinTxt.Object, wait: 1.5f);
        Assert.Equal(6, Scenes.FindAll<ProductUI>().Count);
        player.Press("Watch");                              // the last one today
        Assert.Equal((2050, 0), (User.Coin, User.CoinWatchAds));
        player.Press("Collect");
        player.Press("More offers", wait: 2);
        Assert.Equal(DataShopConfig.Instance.data.Count - 1, Scenes.FindAll<ProductUI>().Count);

        var far = Scenes.FindAll<PackItemUI>()[3];
        Assert.True(Camera.Main!.ToScreen(far.Object.Position).X > Screen.Width);
        far.PressedBuyBtn();
        player.Wait(2);                                     // it rolls into the middle
        Assert.Equal(Screen.Width / 2, Camera.Main.ToScreen(far.Object.Position).X, 2f);
        player.Press("Collect");
        player.CloseCoinShop();
        player.Wait(1);
        Assert.Equal(("Top", 1), (Player.Coins.Object.Parent!.Name, User.AmountStoreOpened));
    }

    [Fact]
    public void A_pack_of_the_day_is_given_once_for_a_press_in_haste()
    {
        using var player = new Player(user => (user.LevelPlay, user.Coin) = (16, 0));
        Player.Home.PressedBestDealBtn();
        player.Wait(1);
        var panel = Player.Open<DailyPackPanel>()!;
        panel.PressedBuyPack2Btn();
        panel.PressedBuyPack1Btn();
        player.Wait(1);
        Assert.Equal((7000, 2, 2, 7200, 3600), (User.Coin, Booster.AtStart[0].Amount, Booster.WithinLevel[1].Amount, Store.Int("TimeHeartInfinity"), Store.Int("TimeStartProp2Infinity")));
        Assert.Null(Player.Open<PackAdsPanel>());
    }

    /// <summary>A pack for nothing, with something in it that the player can't keep.</summary>
    [Fact]
    public void A_table_may_offer_any_pack()
    {
        using var player = new Player();
        var pack = SceneObject.Build(PackItemUI.Layout).Get<PackItemUI>()!;
        pack.Init(new()
        {
            eTypeProductShop = eTypeProductShop.Free,
            AddBoosters = [new(SystemItemType.Prop, PropsType.Add5Moves, 1), new(SystemItemType.Prop, PropsType.Spoon, 2)],
        });
        Assert.Equal("FREE", pack.priceTxt.Value);
        pack.PressedBuyBtn();
        pack.PressedBuyBtn();
        Assert.Equal((2, "06:00:00"), (Booster.WithinLevel[0].Amount, pack.priceTxt.Value));
    }

    [Fact]
    public void Free_time_that_ran_out_unseen_does_not_swallow_the_next()
    {
        using var player = new Player();
        Booster.AtStart[2].Free!.Lengthen(900);
        Booster.AtStart[2].Free!.Lengthen(900);
        Assert.Equal(1800, Booster.AtStart[2].Free!.Left);
        player.stage.Step(2000);
        Booster.AtStart[2].Free!.Lengthen(900);
        Assert.Equal(900, Booster.AtStart[2].Free!.Left);
    }

    [Fact]
    public void An_advert_stops_the_game_and_rewards_once_it_was_seen()
    {
        using var player = new Player();
        AdvertService.Seconds = 5;
        var rewards = 0;
        BridgeController.Instance!.ShowRewardedAd(() => rewards++);
        BridgeController.Instance.ShowRewardedAd(() => rewards++);
        var now = Clock.Now;
        player.Wait(4.5f);
        Assert.False(TransformUtil.FindSubChild(Scenes.Find<AdvertCard>()!.Object, "Close")!.Active);
        player.Wait(1);
        Assert.Equal((now, 0), (Clock.Now, rewards));
        player.Press("Close");
        Assert.Equal(1, rewards);
        Assert.True(Clock.Now > now);
    }

    /// <summary>An advert that went earlier would let the panel behind it light up for a moment.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_advert_goes_when_what_it_has_brought_is_there(bool byKey)
    {
        using var player = new Player(static user => user.LevelPlay = 12);
        AdvertService.Seconds = 1;
        PopupPanelManager.Current!.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, false));
        player.Wait(1);
        StartGamePanel.Current!.PressedPlayAdsBtn();
        player.Wait(1.1f);
        var card = Scenes.Find<AdvertCard>();
        if (byKey)
            player.stage.Type(Key.Escape);
        else
            player.Press(TransformUtil.FindSubChild(card!.Object, "Close")!, wait: 0);
        while (card.Exists)
            player.stage.Step(0.05f);
        Assert.IsType<RandomStartPropUI>(PopupPanel.Topmost);
    }

    [Fact]
    public void A_drawn_booster_goes_into_the_level_and_costs_nothing()
    {
        using var player = new Player(user => (user.LevelPlay, Booster.AtStart[1].Amount) = (12, 1));
        Booster.AtStart[0].Free!.Lengthen(900);
        Store.Set("TutPropBomb", 2);
        PopupPanelManager.Current!.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, false));
        player.Wait(1);
        var start = StartGamePanel.Current!;
        Assert.True(start.boosterUIs[0].isInfinity);
        start.PressedPropBtn(1);
        start.PressedPlayAdsBtn();
        start.PressedPlayAdsBtn();
        start.PressedBackBtn();
        player.WaitFor(static () => Player.Open<RandomStartPropUI>().Exists);
        Assert.Equal(2, Booster.AtStart.Sum(static booster => booster.Amount));       // already: the game may end in any frame
        player.Wait(6);
        Assert.True(GameManager.Instance.isLevelScene());
        var chosen = GameManager.Instance.CurrLevelStatus!.Boosters;
        Assert.Equal([(Booster.AtStart[0], false), (Booster.AtStart[1], true)], chosen[..^1].Select(static one => (one.Booster, one.Costs)));
        Assert.True(chosen[^1].IsWon);
    }
}
