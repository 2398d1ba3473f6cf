namespace Tolmira.Tests;

/// <summary>A lesson darkens and blocks all around it: nothing else may be open then, because it could not be closed any more.</summary>
public class LessonTests
{
    static TutorialManager Lessons => TutorialManager.Instance!;
    static PopupPanelManager Popups => PopupPanelManager.Current!;

    /// <summary>What a quick player can have open in a level when its lesson is due, and how it goes away.</summary>
    public static readonly TheoryData<string, Action, Action> Others = new()
    {
        { "question", static () => Popups.Show<WarningPanel>(PopupPanelShowType.OK), static () => Player.Open<WarningPanel>()!.Hide(PopupPanelCloseType.Close) },
        { "shop", static () => Popups.Show<ShopPowerUpPanel>(PopupPanelShowType.OK, Booster.WithinLevel[1]), static () => Player.Open<ShopPowerUpPanel>()!.OnClose() },
        { "menu", static () => IngameUI.Current!.PressedSettingBtn(), static () => IngameUI.Current!.OnClose() },
        { "hammer", static () => LevelBottomBar.Current!.Press(PropsType.Spoon), static () => LevelBottomBar.Current!.CancelPropState() },
    };

    [Theory]
    [MemberData(nameof(Others))]
    public void In_a_level_it_waits_for_all_else_to_close(string what, Action open, Action close)
    {
        using var player = new Player(static user => (user.LevelPlay, Booster.WithinLevel[0].Amount) = (24, 3));
        GameManager.Instance.GotoLevelScene(24);
        player.WaitFor(static () => LevelController.Current?.IsOperatable(true) == true);
        foreach (var _ in (int[])[1, 2])                    // before it has come, and while it is there
        {
            open();
            player.Wait(2);
            Assert.True(Lessons.isRunningTut && !Lessons.tutorialUI.IsShown, what);
            close();
            player.Wait(2);
            Assert.True(Lessons.tutorialUI.IsShown, what);
        }
    }

    [Fact]
    public void It_waits_until_the_level_has_opened()
    {
        using var player = new Player(static user => user.LevelPlay = 10);
        GameManager.Instance.GotoLevelScene(10);
        player.WaitFor(static () => Lessons.tutorialUI.IsShown);
        var bar = LevelTopBar.Current!;
        Assert.True(bar.GetTargetObj()!.Active);
        Assert.Equal(1.05f, bar.GetRequireObj(0).LocalScale.X, 0.01f);      // the only target stands at its full size
    }

    [Theory]
    [InlineData("sign-settings")]
    [InlineData("tasks")]
    public void At_the_first_start_it_waits_for_a_popup_too_in_whatever_frame_its_button_is_pressed(string name)
    {
        var opened = 0;
        for (var frames = 0; frames < 28; frames += 3)
        {
            using var stage = new RunningStage(Game.Options with { Strict = true, Seed = 1 });
            while (!HomeUI.Current.Exists)
                stage.Step(1 / 60f);
            stage.Step(1 / 60f, frames);
            stage.Press(Camera.Main!.ToScreen(Scenes.FindAll<Button>().Find(button => button.Object.Name == name)!.Object.Position));
            stage.Step(1 / 60f);
            stage.Release();
            stage.Step(0.05f, 30);
            if (PopupPanel.Topmost is { } panel)
            {
                Assert.False(Lessons.tutorialUI.IsShown, $"After {frames} frames it covers the panel.");
                opened++;
                panel.PressWayOut();
                stage.Step(0.05f, 30);
            }
            Assert.False(PopupPanel.Topmost.Exists);
            Assert.Equal((eTutorial.FirstPlay, true), (Lessons.eTutorial, Lessons.tutorialUI.IsShown));
            Assert.Single(Scenes.FindAll<Figure>(), static person => person.Skin == "C1_laugh");        // Maru welcomes the player
        }
        Assert.InRange(opened, 3, 9);
    }

    /// <summary>A hasty player may have a booster drawn for an advert while the panel that explains boosters is still coming in.</summary>
    [Fact]
    public void What_is_taught_before_a_level_never_follows_into_it()
    {
        using var player = new Player(static user => user.LevelPlay = 11);
        player.Press("Play", wait: 0.1f);
        Player.Open<StartGamePanel>()!.PressedPlayAdsBtn();
        player.WaitFor(static () => LevelController.Current?.IsOperatable(true) == true);
        for (var moves = 0; moves < 3; moves++)
        {
            Assert.False(Lessons.isRunningTut);
            LevelRobot.DoSimSwap(LevelController.Current!);
            player.Wait(0.5f);
            player.WaitFor(static () => LevelController.Current!.IsOperatable(true));
        }
    }

    [Fact]
    public void Before_a_level_it_comes_until_it_was_seen()
    {
        using var player = new Player(static user => user.LevelPlay = 11);
        foreach (var (reads, isSeen) in (ReadOnlySpan<(float, bool)>)[(0.1f, false), (1, true), (1, false)])
        {
            player.Press("Play", reads);
            Assert.Equal(isSeen, Lessons.tutorialUI.IsShown);
            Player.Open<StartGamePanel>()!.PressedBackBtn();
            player.Wait(1);
        }
        Assert.Equal(Booster.New!.Sold.num, Booster.New.Amount);            // those that come for nothing come once
    }

    [Fact]
    public void A_new_booster_stays_in_a_hasty_hand()
    {
        using var player = new Player(static user => (user.LevelPlay, Booster.WithinLevel[0].Amount) = (21, 3));
        GameManager.Instance.GotoLevelScene(21);
        player.WaitFor(static () => LevelBottomBar.Current.Exists);
        var hammer = LevelBottomBar.Current!.GetItem(PropsType.Spoon)!;
        LevelBottomBar.Current.Press(PropsType.Spoon);      // before the board is at rest
        player.WaitFor(static () => Lessons.tutorialUI.IsShown);
        player.Tap(hammer.Position);
        player.Tap(hammer.Position);
        Assert.Equal((PropsType.Spoon, false), (LevelBottomBar.Current.activeProp, Lessons.isRunningTut));
        Assert.False(Lessons.CheckActive(true));            // and is never explained again
    }

    [Fact]
    public void A_booster_that_is_missing_is_sold_before_it_is_explained()
    {
        using var player = new Player(static user => user.LevelPlay = 11);
        player.Press("Play", wait: 0.1f);
        var start = Player.Open<StartGamePanel>()!;
        start.PressedPropBtn(0);
        player.Wait(1);
        Assert.False(Lessons.tutorialUI.IsShown);
        Player.Open<ShopPowerUpPanel>()!.OnClose();
        player.Wait(1);
        Assert.Equal((eTutorial.UsingPropBomb, true), (Lessons.eTutorial, Lessons.tutorialUI.IsShown));
        player.Press(start.boosterUIs[1].Object);
        Assert.Equal((eTutorial.PlayPropBomb, true), (Lessons.eTutorial, Lessons.tutorialUI.IsShown));
        player.Press(start.playNoAds.Object);
        Assert.True(GameManager.Instance.isLevelScene());
    }
}
