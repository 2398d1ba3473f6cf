namespace Tolmira.Tests;

/// <summary>Popups come in order, dim what is below them, and survive hasty players.</summary>
public class PopupTests
{
    static PopupPanelManager Popups => PopupPanelManager.Current!;

    static string Layers => string.Join(" ", Scenes.FindObject("/UI")!.Select(child => child.Name));

    [Fact]
    public void The_interface_is_built_anew_in_every_scene_and_what_lives_on_moves_over()
    {
        using var player = new Player();
        Assert.EndsWith("HUD Box Info Effect UILoadingOverlay", Layers);
        Popups.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, false));
        player.Wait(1);
        var panel = StartGamePanel.Current;
        var manager = Popups;
        Assert.True(panel.Exists);

        GameManager.Instance.ReturnHomeScene();
        player.WaitFor(() => Scenes.Current == nameof(SceneType.LoadingScene));
        Assert.Null(UIManager.Instance.GetHolderByType(UIHolderType.Box));
        player.WaitFor(() => HomeUI.Current.Exists);
        player.Wait(1);
        Assert.EndsWith("HUD Box Info Effect UILoadingOverlay", Layers);
        Assert.Same(manager, Popups);
        Assert.Same(panel, StartGamePanel.Current);
        Assert.Equal("Box", panel.Object.Parent!.Name);

        var star = new SceneObject("Star", new(3, 2, 0));
        UIManager.Instance.AddToHolder(UIHolderType.Effect, star, worldPositionStays: true);
        Assert.Equal(("Effect", 0), (star.Parent!.Name, MathF.Round((star.Position - new System.Numerics.Vector3(3, 2, 0)).Length(), 3)));
    }

    [Fact]
    public void Popups_open_one_after_the_other_each_above_the_last()
    {
        using var player = new Player(user => user.Live = 0);
        Popups.Show<SettingPanel>(PopupPanelShowType.OK);
        Popups.ShowBox(new() { url = "Popup/Nothing" });            // a missing one holds up nobody
        Popups.Show<WarningPanel>(PopupPanelShowType.Goto);
        Popups.Show<ShopLivePanel>(PopupPanelShowType.Goto);
        player.Wait(1);
        var setting = Player.Open<SettingPanel>()!.Object;
        var warning = Player.Open<WarningPanel>()!.Object;
        var lives = Player.Open<ShopLivePanel>()!.Object;
        Assert.True(setting.Index < warning.Index && warning.Index < lives.Index);
        Assert.Equal(lives.Index - 1, UIBoxOverlay.Current!.Object.Index);
        Assert.False(Popups.Object.Active);
    }

    [Fact]
    public void A_panel_that_is_asked_for_again_comes_once_but_each_reward_has_its_notice()
    {
        using var player = new Player(user => user.Live = 0);
        Popups.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(false, false));
        player.Wait(1);
        for (var press = 0; press < 3; press++)
        {
            StartGamePanel.Current!.PressedPlayBtn();
            player.stage.Step(0.02f, press);
        }
        for (var reward = 0; reward < 2; reward++)
            Rewards.Present([new(SystemItemType.Coin, 0, 5)]);
        player.Wait(1);
        Assert.Single(Scenes.FindAll<ShopLivePanel>());
        Assert.Equal(2, Scenes.FindAll<NoticeRewardPanel>().Count);
    }

    [Fact]
    public void A_scene_change_forgets_what_was_asked_for()
    {
        using var player = new Player();
        Popups.Show<SettingPanel>(PopupPanelShowType.OK);
        Popups.Reset();
        Popups.Show<WarningPanel>(PopupPanelShowType.OK);
        player.Wait(1);
        Assert.Null(Player.Open<SettingPanel>());
        Assert.True(Player.Open<WarningPanel>().Exists);
    }

    [Theory]
    [InlineData(PopupPanelCloseType.OK)]
    [InlineData(PopupPanelCloseType.Nothing)]               // what was to follow may have been closed already
    public void The_dimming_follows_the_topmost_popup_and_goes_with_the_last(PopupPanelCloseType type)
    {
        using var player = new Player();
        var dimming = UIBoxOverlay.Current!.Object;
        Assert.False(dimming.Active);

        Popups.Show<SettingPanel>(PopupPanelShowType.OK);
        player.Wait(1);
        Assert.True(dimming.Active && UIBoxOverlay.HasBox());
        Assert.Equal("Below", dimming.Parent!.Name);
        Assert.Equal(0.85f, dimming.Get<Image>()!.Color.A, 0.001f);

        Popups.Show<WarningPanel>(PopupPanelShowType.Goto);
        player.Wait(1);
        Assert.Equal("Box", dimming.Parent!.Name);

        Player.Open<WarningPanel>()!.Hide(PopupPanelCloseType.OK);
        player.Wait(1);
        Assert.True(dimming.Active);
        Assert.Equal("Below", dimming.Parent!.Name);

        Player.Open<SettingPanel>()!.Hide(type);
        player.Wait(1);
        Assert.False(dimming.Active || UIBoxOverlay.HasBox());
    }

    /// <summary>When the deal of the day is closed a little gift is offered, and between the two the screen must not light up.</summary>
    [Fact]
    public void The_screen_stays_dark_between_two_popups_that_follow_each_other()
    {
        using var player = new Player(static user => user.LevelPlay = 30);
        Popups.Show<DailyPackPanel>(PopupPanelShowType.OK);
        player.Wait(1);
        Player.Open<DailyPackPanel>()!.PressedBackBtn();
        for (var frame = 0; frame < 20; frame++)
        {
            player.stage.Step(0.05f);
            Assert.True(UIBoxOverlay.Current!.Object.Get<Image>()!.Color.A > 0.8f, $"It lights up after {frame} frames.");
        }
        Assert.True(Player.Open<PackAdsPanel>().Exists);
    }

    [Fact]
    public void The_old_scene_stays_dark_until_the_awning_has_covered_it_and_the_new_one_is_bright()
    {
        using var player = new Player();
        Popups.Show<StartGamePanel>(PopupPanelShowType.OK, new StartGameInfo(haveTutorial: false, isReplay: false));
        player.Wait(1);
        StartGamePanel.Current!.PressedPlayBtn();
        var dimming = UIBoxOverlay.Current!.Object;
        while (UIManager.Instance.GetHolderByType(UIHolderType.Box).Exists)         // until the scene is covered
        {
            Assert.True(dimming.Active && dimming.Get<Image>()!.Color.A > 0.8f);
            player.stage.Step(0.05f);
        }
        player.WaitFor(static () => LevelController.Current.Exists);
        Assert.False(dimming.Active && dimming.Get<Image>()!.Color.A > 0);
    }

    [Fact]
    public void Closing_at_once_first_ends_the_opening()
    {
        using var player = new Player();
        var news = new List<string>();
        Popups.Show<SettingPanel>(PopupPanelShowType.OK);
        player.WaitFor(() => Player.Open<SettingPanel>().Exists);
        var panel = Player.Open<SettingPanel>()!;
        panel.OnShowDone += () => news.Add("shown");
        panel.OnHideDone += () => news.Add("hidden");
        Assert.True(panel.IsShowing());
        panel.OnClose();
        panel.OnClose();
        Assert.False(panel.IsShowing());
        Assert.Equal(["shown"], news);
        player.Wait(1);
        Assert.Equal(["shown", "hidden"], news);
        Assert.False(panel.Object.Exists);
    }

    [Fact]
    public void Buttons_are_dead_while_their_panel_closes()
    {
        using var player = new Player();
        Popups.Show<SettingPanel>(PopupPanelShowType.OK);
        player.Wait(1);
        var close = Player.Open<SettingPanel>()!.Object.Child("Close")!.Get<Button>()!;
        Assert.True(close.Interactable);
        player.Press(close.Object, wait: 0);
        Assert.False(close.Interactable);
    }

    [Fact]
    public void While_a_popup_is_open_only_the_first_finger_counts()
    {
        using var player = new Player();
        player.Press("sign-settings");
        var panel = Player.Open<SettingPanel>()!;
        var place = Camera.Main!.ToScreen(TransformUtil.FindSubChild(panel.Object, "Close")!.Position);
        player.stage.Press(Camera.Main.ToScreen(panel.Object.Position));
        player.Wait(0.1f);
        Tap(finger: 1);
        Assert.False(panel.IsHiding());
        player.stage.Release();
        player.Wait(0.1f);
        Tap(finger: 0);
        Assert.False(Player.Open<SettingPanel>().Exists);

        void Tap(int finger)
        {
            player.stage.Press(place, finger);
            player.Wait(0.1f);
            player.stage.Release(finger);
            player.Wait(1);
        }
    }
}
