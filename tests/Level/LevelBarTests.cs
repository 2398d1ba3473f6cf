using System.Numerics;

namespace Tolmira.Tests;

/// <summary>What stands round the board: the house with its numbers, the boosters, the menu and the banner before the level.</summary>
public sealed class LevelBarTests : IDisposable
{
    readonly RunningStage stage = new(Game.Options with { FirstScene = null, Strict = true, Seed = 1 });

    public void Dispose() => stage.Dispose();

    /// <summary>Opens a level in its whole scene.</summary>
    LevelController Open(int level = 1, int spoons = 0)
    {
        GameConfig.Instance.Load();
        GameConfig.Instance.GetLevel(level)!.SetSeeds(GameConfig.Instance.GetConfig("level" + level)!["seeds"]);
        UserConfig.Instance.LevelPlay = level;
        Booster.WithinLevel[0].Amount = spoons;
        Scenes.Load(nameof(SceneType.LevelScene));
        stage.Step(1 / 60f, 2);
        UIManager.Instance.HideUILoadingOverlay();          // the loading screen has gone
        return LevelController.Current!;
    }

    void Wait(float seconds) => stage.Step(1 / 60f, (int)MathF.Round(seconds * 60));

    [Fact]
    public void A_target_counts_what_arrives_and_is_ticked_once()
    {
        var target = Open().level.targets[0];
        var slot = LevelTopBar.Current!.GetRequireObj(0).Get<Require>()!;
        var satisfied = 0;
        ModelBinder.BindProp(nameof(ModelPropKey.LevelTargetSatisfied), _ => satisfied++);
        target.AddNumElim(target.numReq);
        Assert.Equal((target.numReq, 1), (slot.num, satisfied));              // all of them still fly, but nothing more need fall in
        for (var left = target.numReq - 1; left >= 0; left--)
        {
            target.Arrive();
            Assert.Equal(left, slot.num);
        }
        target.Arrive();
        Assert.False(slot.complete.Active);
        Wait(LevelTopBar.TickedAfter + 0.1f);

        Assert.True(slot.complete.Active);
        Assert.Equal((0, 1), (slot.num, satisfied));
    }

    /// <summary>While a last piece still flies to its target, only the button that skips the bonus may be there already.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Bonus_and_offer_wait_for_the_last_arrival(bool won)
    {
        var play = Open();
        Wait(6);
        var last = play.level.targets[0];
        play.level.targets.ForEach(target => target.AddNumElim(won ? target.numReq : 1));
        play.level.targets.ForEach(target => Arrive(target, but: target == last ? 1 : 0));
        play.level.moves = won ? 9 : 0;
        Engine.Instance.isStable = false;
        Wait(2);
        Assert.Equal((won, won ? 9 : 0, false), (IngameUI.Current!.tapToContinue.Active, play.level.moves, Scenes.Find<AddFiveStep>().Exists));

        Arrive(last, but: 0);
        Wait(1.5f);
        Assert.Equal((won, !won), (play.level.moves is > 0 and < 9, Scenes.Find<AddFiveStep>().Exists));

        static void Arrive(TargetModel target, int but)
        {
            for (var left = target.numElim - but; left > 0 && target.isArriving; left--)
                target.Arrive();
        }
    }

    [Fact]
    public void The_flower_grows_with_the_targets_and_never_shrinks()
    {
        var targets = Open().level.targets;
        var flower = LevelTopBar.Current!.progressIcon;
        var seed = flower.Sprite;
        ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelTargetsInstantly), new TargetModelInstantChangeInfo(default), 0);
        Wait(5);
        Assert.Equal(seed, flower.Sprite);

        targets.ForEach(target => target.AddNumElim(target.numReq));
        ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelTargetsInstantly), new TargetModelInstantChangeInfo(default), 0);
        Assert.Equal(seed, flower.Sprite);                  // the sparkle is on its way
        Wait(5);
        var bloom = flower.Sprite;
        Assert.NotEqual(seed, bloom);
        targets[0].AddNumReq(targets[0].numReq * 3);
        ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelTargetsInstantly), new TargetModelInstantChangeInfo(default), 0);
        Wait(5);
        Assert.Equal(bloom, flower.Sprite);
    }

    [Fact]
    public void The_flower_waits_for_the_last_target_however_far_another_one_is_passed()
    {
        var targets = Open(49).level.targets;               // jam spreads on when there is enough of it
        targets[0].AddNumElim(targets.Sum(static target => target.numReq));
        Assert.True(LevelTopBar.Current!.GetProgress() < LevelTopBar.Current.progressMax);
    }

    [Fact]
    public void The_bonus_counts_its_coins_where_the_ticked_targets_were()
    {
        var targets = Open().level.targets;
        var bar = LevelTopBar.Current!;
        bar.ShowCashReward(50);
        foreach (var target in targets)
        {
            target.AddNumElim(target.numReq);
            while (target.isArriving)
                target.Arrive();
        }
        Wait(0.5f);
        Assert.Equal((true, false, 50), (bar.GetRequireObj(0).Active, bar.CoinGO.Active, bar.CoinReward));
        Wait(0.6f);
        Assert.Equal((false, true), (bar.GetRequireObj(0).Active, bar.CoinGO.Active));
    }

    [Fact]
    public void Praise_makes_way_for_a_lesson()
    {
        SceneObject.Build(TutorialUI.Create);
        Open(42);
        var lesson = TutorialManager.Instance!;
        for (var frames = 0; frames < 1000 && !lesson.isRunningTut; frames++)
            stage.Step(1 / 60f);
        ComboWords.Praise(matches: 5, round: 0);
        for (var frames = 0; frames < 300 && !lesson.tutorialUI.IsShown; frames++)
            stage.Step(1 / 60f);
        Wait(0.2f);
        Assert.True(lesson.tutorialUI.IsShown);
        Assert.Equal(Vector3.Zero, EffectController.Current!.gridEffectsHolder.GetBelow<WorldText>()!.Object.LocalScale);
    }

    [Fact]
    public void Praise_makes_way_for_a_booster()
    {
        var level = Open(60, spoons: 1);
        for (var frames = 0; frames < 1000 && !level.IsOperatable(true); frames++)
            stage.Step(1 / 60f);
        ComboWords.Praise(matches: 5, round: 0);
        Wait(0.3f);
        LevelBottomBar.Current!.Press(PropsType.Spoon);
        Wait(0.2f);
        Assert.Equal(PropsType.Spoon, LevelBottomBar.Current.activeProp);
        Assert.Equal(Vector3.Zero, EffectController.Current!.gridEffectsHolder.GetBelow<WorldText>()!.Object.LocalScale);
    }

    [Fact]
    public void Praise_makes_way_when_the_bonus_is_skipped()
    {
        var play = Open();
        Wait(6);
        foreach (var target in play.level.targets)
        {
            target.AddNumElim(target.numReq);
            while (target.isArriving)
                target.Arrive();
        }
        Engine.Instance.isStable = false;
        var board = EffectController.Current!.gridEffectsHolder;
        for (var frames = 0; frames < 300 && board.GetBelow<WorldText>() is null; frames++)
            stage.Step(1 / 60f);
        Wait(0.3f);
        play.OnHideGrandFinalBoom();
        Wait(0.2f);
        Assert.Equal(Vector3.Zero, board.GetBelow<WorldText>()!.Object.LocalScale);
    }

    /// <summary>Ice, jars and the like break where they are, without a flight to their target; its tick must come all the same.</summary>
    [Fact]
    public void What_does_not_fly_counts_too()
    {
        var level = Open().level;
        var target = level.targets[0];
        for (var left = target.numReq; left > 0; left--)
        {
            target.AddNumElim(1);
            target.Arrive();
        }
        Wait(1.1f);
        Assert.True(LevelTopBar.Current!.GetRequireObj(0).Get<Require>()!.complete.Active);
    }

    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.5f)]
    public void A_target_that_grows_again_loses_its_tick(float later)
    {
        var honey = new TargetModel(new TargetConfig(ItemType.Addition, (int)AdditionType.Honey, 0, ElementColor.None));
        Open().level.targets[0] = honey;
        var slot = LevelTopBar.Current!.GetRequireObj(0).Get<Require>()!;
        slot.InitView(RequireType.LevelTopBar, honey);
        honey.AddNumReq(1);
        Collect();
        Wait(later);
        honey.AddNumReq(1);
        Wait(1);
        Assert.Equal((false, true, "1"), (slot.complete.Active, slot.numLabel.Object.Active, slot.numLabel.Value));
        Collect();
        Wait(1.1f);
        Assert.Equal((true, false), (slot.complete.Active, slot.numLabel.Object.Active));
        Assert.InRange(LevelTopBar.Current.GetRequireTargetPos(honey, relativeTo: slot.Object.Child(0)).Length(), 0, 0.01f);

        void Collect()
        {
            honey.AddNumElim(1);
            honey.Arrive();
        }
    }

    [Fact]
    public void Moves_taken_show_at_once_and_new_ones_when_they_have_arrived()
    {
        var level = Open().level;
        var shown = LevelTopBar.Current!.movesPanel!;
        var moves = level.moves;

        level.moves--;
        Assert.Equal(moves - 1, shown.currentMoves);
        level.moves += 5;
        Assert.Equal(moves - 1, shown.currentMoves);
        LevelTopBar.Current.PlayAdd5Animation(default);
        var trail = EffectController.Current!.uiEffectsHolder.GetAllBelow<Particles>();
        Wait(1);
        Assert.Equal($"{moves + 4}", shown.moveTxt.Value);
        Assert.Contains(trail, static sparkles => !sparkles.Finished);
        Wait(0.35f);
        Assert.All(trail, static sparkles => Assert.True(sparkles.Finished));       // they would lie over the number
    }

    [Theory]
    [InlineData(20, 0)]
    [InlineData(21, 1)]
    [InlineData(24, 1)]
    [InlineData(28, 3)]
    public void Boosters_come_one_by_one(int level, int unlocked)
    {
        UserConfig.Instance.LevelPlay = level;
        var bar = SceneObject.Build(LevelBottomBar.Layout);
        Assert.Equal(unlocked, bar.GetAllBelow<LevelBottomBarItem>().Count(item => item.activeObj.Active && !item.inactiveObj.Active));
    }

    [Fact]
    public void A_booster_is_spent_only_on_a_cell_that_takes_it()
    {
        var level = Open(spoons: 1);
        Wait(6);
        var bar = LevelBottomBar.Current!;
        var spoon = bar.Object.GetAllBelow<LevelBottomBarItem>().First(item => item.type == PropsType.Spoon);
        var cell = level.level.currentGrid.ActiveCells().First(cell => cell.element is { isJelly: true });
        Assert.False(bar.UsingProps(cell));                 // an ordinary tap

        bar.Press(spoon);
        Assert.Equal(PropsType.Spoon, bar.activeProp);
        Assert.True(bar.UsingProps(null));                  // beside the board
        Assert.Equal((PropsType.None, 1), (bar.activeProp, Booster.WithinLevel[0].Amount));

        bar.Press(spoon);
        Wait(0.5f);
        bar.Press(spoon);                                   // put back
        Wait(0.1f);
        Assert.Equal((PropsType.None, 0), (bar.activeProp, EffectController.Current!.uiEffectsHolder.ChildCount));     // its glow has gone, too

        bar.Press(spoon);
        Assert.True(bar.UsingProps(cell));
        Assert.Equal((PropsType.None, 0), (bar.activeProp, Booster.WithinLevel[0].Amount));
        Assert.True(spoon.plusIcon.Active);
        bar.Press(spoon);                                   // none left: that asks the shop
        Assert.Equal(PropsType.None, bar.activeProp);
    }

    [Fact]
    public void Escape_closes_what_lies_in_front_before_it_puts_a_booster_back()
    {
        Open(spoons: 1);
        Wait(6);
        var (bar, menu) = (LevelBottomBar.Current!, IngameUI.Current!);
        bar.Press(PropsType.Spoon);
        PopupPanelManager.Current!.Show<WarningPanel>(PopupPanelShowType.OK);
        Wait(1);
        stage.Type(Key.Escape);
        Wait(1);
        Assert.Equal((false, PropsType.Spoon), (Scenes.Find<WarningPanel>().Exists, bar.activeProp));

        menu.PressedSettingBtn();
        AdvertCard.Show(seconds: 1, static _ => { });
        List<(bool, bool, PropsType)> left = [];
        for (var key = 0; key < 3; key++)
        {
            Wait(1.1f);
            stage.Type(Key.Escape);
            Wait(0.5f);
            left.Add((Scenes.Find<AdvertCard>().Exists, menu.expandSetting, bar.activeProp));
        }
        Assert.Equal([(false, true, PropsType.Spoon), (false, false, PropsType.Spoon), (false, false, PropsType.None)], left);
    }

    [Fact]
    public void A_missing_booster_is_bought_within_the_level_and_ready_at_once()
    {
        Open();
        Wait(6);
        (UserConfig.Instance.Coin, Booster.WithinLevel[0].Amount) = (2000, 0);
        var counter = UIManager.Instance.coinInfo!;
        var home = counter.Parent;
        LevelBottomBar.Current!.Press(PropsType.Spoon);
        Wait(1);
        Assert.NotEqual(home, counter.Parent);
        var shop = Scenes.Find<ShopPowerUpPanel>()!;
        var buy = Camera.Main!.ToScreen(shop.btnNoAds.Position);
        Tap(buy);
        shop.PressedBuyBtn();                               // in haste
        Wait(0.35f);
        Tap(buy);                                           // where the board lies by now: nothing is struck
        Wait(0.5f);
        Assert.Equal((100, 3, PropsType.Spoon), (UserConfig.Instance.Coin, Booster.WithinLevel[0].Amount, LevelBottomBar.Current.activeProp));
        Assert.Equal(home, counter.Parent);

        void Tap(Vector2 at)
        {
            stage.Press(at);
            Wait(0.05f);
            stage.Release();
            Wait(0.05f);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]                                      // pressed while the coin shop was closing: its notice outlives it
    public void A_booster_that_a_pack_has_brought_can_be_seen_and_need_not_be_bought(bool isLate)
    {
        Open();
        Wait(6);
        var bar = LevelBottomBar.Current!;
        var spoon = bar.GetItem(PropsType.Spoon)!.Get<LevelBottomBarItem>()!;
        bar.Press(spoon);
        Wait(1);
        PopupPanelManager.Current!.Show<ShopCoinPanel>(PopupPanelShowType.Goto, new ShopCoinPanelInfo(haveAnotherPanel: true));
        Wait(1.5f);
        if (isLate)
            Scenes.Find<ShopCoinPanel>()!.OnClose();
        Scenes.FindAll<PackItemUI>()[0].PressedBuyBtn();
        Assert.Equal(("x2", false), (spoon.numText.Value, spoon.plusIcon.Active));
        Wait(1);
        Scenes.Find<NoticeRewardPanel>()!.OnClose();
        Wait(1);
        Scenes.Find<ShopCoinPanel>()?.OnClose();
        Wait(2);
        Assert.Null(Scenes.Find<PopupPanel>());
    }

    [Fact]
    public void Moves_and_coins_that_arrive_together_all_count()
    {
        Open();
        Wait(6);
        var bar = LevelTopBar.Current!;
        foreach (var moves in new[] { 21, 23 })
            EventManager.ExecuteEvent(LevelTopBar.MOVES_START_UPDATE, moves);
        bar.ShowCashReward(50);
        bar.AddCash(2);
        bar.AddCash(3);
        Assert.Equal(("23", 55, "55"), (bar.movesPanel!.moveTxt.Value, bar.CoinReward, bar.LabelCoinCount.Value));
    }

    [Theory]
    [InlineData(true, 9)]
    [InlineData(true, 8)]                                   // no booster to float by yet
    [InlineData(false, 9)]
    public void Help_is_offered_once_when_five_moves_are_left_and_there_are_adverts(bool adverts, int level)
    {
        var services = new SceneObject("Services");
        if (adverts)
            services.With(new AdvertService()).With(new AdvertController());
        services.Add(new BridgeController());
        var play = Open();
        Wait(6);
        UserConfig.Instance.LevelPlay = level;
        var menu = IngameUI.Current!;
        foreach (var (moves, isOffered) in new[] { (7, false), (6, adverts), (6, false) })
        {
            menu.boosterAds.Active = menu.addMoveAds.Active = false;
            play.level.moves = moves;
            LevelRobot.DoSimSwap(play);
            Wait(0.2f);
            Assert.Equal((moves - 1, isOffered, isOffered), (play.level.moves, menu.addMoveAds.Active, level == 8 ? isOffered : menu.boosterAds.Active));
            Assert.False(level == 8 && menu.boosterAds.Active);
            for (var frames = 0; frames < 2000 && !play.IsOperatable(true); frames++)
                stage.Step(1 / 60f);
        }
    }

    [Fact]
    public void An_open_menu_makes_way_for_the_skip_button()
    {
        var play = Open();
        Wait(6);
        IngameUI.Current!.PressedSettingBtn();
        Wait(1);
        play.level.targets.ForEach(target => target.AddNumElim(target.numReq));
        Engine.Instance.isStable = false;
        Wait(1.5f);
        Assert.Equal(GameResult.Pass, GameManager.Instance.GameResult);
        Assert.True(IngameUI.Current.tapToContinue.Active);
        stage.Press(Camera.Main!.ToScreen(IngameUI.Current.tapToContinue.Child(0).Position));
        Wait(0.1f);
        stage.Release();
        Wait(0.6f);
        Assert.False(play.board.Active);
    }

    /// <summary>The banner comes down after 1.5 s, the two targets have popped in after 2.9 s, and its way out takes half a second.</summary>
    [Theory]
    [InlineData(false, 4.2f)]
    [InlineData(true, 3.4f)]
    public void The_banner_leaves_by_itself_or_with_a_tap_but_not_before_all_is_seen(bool taps, float playsAfter)
    {
        var level = Open();
        Wait(1);
        if (taps)
            stage.Press(new(960, 540));
        Wait(0.1f);
        stage.Release();
        Wait(playsAfter - 1.2f);
        Assert.Equal(LevelPlayStep.Start, level.PlayStep);
        Wait(0.3f);
        Assert.Equal(LevelPlayStep.Playing, level.PlayStep);
    }

    [Fact]
    public void A_level_that_waits_for_the_player_allocates_nothing()
    {
        Open();
        Wait(8);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Wait(1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
