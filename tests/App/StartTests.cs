using System.Numerics;

namespace Tolmira.Tests.App;

/// <summary>The way from the program's start to the home screen, into a level and back, without a window.</summary>
public sealed class StartTests : IDisposable
{
    const float Frame = 1f / 60;

    readonly RunningStage stage = new(Game.Options with { Strict = true, Seed = 1 });

    public void Dispose() => stage.Dispose();

    /// <summary>Steps frames until something is so, and answers how many it took.</summary>
    int Until(Func<bool> done, float seconds = 5)
    {
        for (var frame = 0; frame < seconds / Frame; frame++)
        {
            if (done())
                return frame;
            stage.Step(Frame);
        }
        Assert.Fail($"Still in {Scenes.Current} after {seconds} seconds.");
        return 0;
    }

    [Fact]
    public void The_start_leads_home_and_the_screen_is_never_empty()
    {
        Until(() =>
        {
            if (Clock.Frame > 0)
            {
                Assert.NotEmpty(stage.Drawn());
                Assert.Equal(Scenes.Current == "HomeScene", LoadingTips.Instance!.progressBar.fillImage!.Fill == 1);
            }
            return Scenes.Current == "HomeScene";
        });
        stage.Step(Frame);
        Assert.True(GameManager.Instance.isLaunched);
        Assert.Equal((SceneType.HomeScene, SceneType.LauncherScene), (GameManager.Instance.CurrSceneType, GameManager.Instance.LastSceneType));
        Assert.False(LoadingTips.Instance!.Object.Active);
        Assert.Equal(2000, UserConfig.Instance.Coin);
        Assert.Equal(3, ServiceController.Instance!.levelAllowADS);
    }

    [Fact]
    public void The_awning_of_the_start_rolls_up_over_buttons_that_can_be_pressed()
    {
        Until(() => Scenes.Current == "HomeScene" && !LoadingTips.Instance!.Object.Active);
        stage.Step(Frame, 10);
        Assert.NotNull(Scenes.FindObject("/Launch"));
        stage.Press(Camera.Main!.ToScreen(HomeUI.Current!.coinTxt.Object.Position));
        stage.Step(Frame);
        stage.Release();
        Assert.InRange(Until(() => Scenes.FindObject("/Launch") is null) * Frame, 0, 0.4f);
        Until(UIBoxOverlay.HasBox);
    }

    [Fact]
    public void The_first_picture_waits_for_one_small_sheet_alone()
    {
        stage.Step(0);
        var brush = new Brush();
        stage.Arrange().Draw(brush);
        brush.Batches.Arrange(brush.Vertices, new Vertex[brush.Vertices.Length]);
        Assert.Equal("start", Assert.Single(Enumerable.Range(0, brush.Batches.Count).Select(brush.Batches.SheetOf))?.Name);
    }

    [Fact]
    public void Into_a_level_and_back()
    {
        Until(() => Scenes.Current == "HomeScene");
        GameManager.Instance.GotoLevelScene(1);
        Assert.True(GameManager.Instance.isLevelScene());
        Assert.Equal(0, GameManager.Instance.CurrLevelStatus!.playCount);
        var frames = Until(() => !GameManager.Instance.HasLoadingScene);
        Assert.Equal("LevelScene", Scenes.Current);
        Assert.InRange(frames * Frame, 0.5f, 1.5f);
        Assert.NotEmpty(GameConfig.Instance.GetLevel(1)!.seeds!);

        GameManager.Instance.ReturnHomeScene();
        Assert.Null(GameManager.Instance.CurrLevelStatus);
        Assert.False(GameManager.Instance.IsActiveMapScene());
        Until(GameManager.Instance.IsActiveMapScene);
        Assert.Equal("HomeScene", Scenes.Current);
    }

    [Fact]
    public void Who_goes_on_in_the_very_frame_that_brings_the_home_screen_arrives()
    {
        var isOnTheWay = false;
        Scenes.Loaded += () =>
        {
            if (Scenes.Current == "HomeScene" && !isOnTheWay)
                GameManager.Instance.GotoLevelScene(1);
            isOnTheWay |= Scenes.Current == "HomeScene";
        };
        Until(() => isOnTheWay && !GameManager.Instance.HasLoadingScene);
        Assert.Equal("LevelScene", Scenes.Current);
    }

    [Fact]
    public void An_erased_profile_leads_through_the_start_into_a_new_game()
    {
        Until(() => Scenes.Current == "HomeScene");
        (UserConfig.Instance.Coin, UserConfig.Instance.LevelPlay) = (7, 30);
        UserConfig.Erase();
        Until(() => Scenes.Current == "LauncherScene");
        Assert.Equal((2000, 1), (UserConfig.Instance.Coin, UserConfig.Instance.LevelPlay));
        stage.Step(Frame, 30);
        Scenes.FindAll<Button>().Find(static button => button.Object.Name == "Begin")!.Click();
        Until(() => Scenes.Current == "HomeScene");
        stage.Step(Frame, 30);
        Assert.Equal(1, UserConfig.Instance.curDayTask);
    }

    [Fact]
    public void Erasing_the_profile_while_scenes_change_never_ends_in_an_empty_scene()
    {
        Until(() => Scenes.Current == "HomeScene");
        for (var pause = 0; pause < 60; pause += 5)
        {
            GameManager.Instance.GotoLevelScene(1);
            stage.Step(Frame, pause);
            UserConfig.Erase();
            Until(static () => GameManager.Instance.isLevelScene() && !GameManager.Instance.HasLoadingScene || Scenes.FindAll<Button>().Exists(IsBegin));
            GameManager.Instance.ReturnHomeScene();
            Until(GameManager.Instance.IsActiveMapScene);
        }

        static bool IsBegin(Button button) => button.Object.Name == "Begin";
    }

    [Fact]
    public void A_walk_through_the_levels_leaves_the_player_s_own()
    {
        Until(() => Scenes.Current == "HomeScene");
        LevelSetConfig.Current.MaxOpenedLevel = 4;
        UserConfig.Instance.LevelPlay = 2;
        List<int> visited = [];
        Scenes.Loaded += () =>
        {
            if (Scenes.Current == "LevelScene") visited.Add(UserConfig.Instance.LevelPlay);
            Assert.Equal(2, Store.Int("LevelPlay"));            // so that the game may be closed meanwhile
        };
        ResourceCheckManager.Instance.Init("0|home/");
        ResourceCheckManager.Instance.RunRobot(3);
        stage.Step(Frame, 60 * 12);
        Assert.Equal([3, 4], visited);
        Assert.Equal(2, UserConfig.Instance.LevelPlay);
        Assert.All(ResourceCheckManager.Instance.Misplaced, static name => Assert.StartsWith("home/", name));
    }

    [Fact]
    public void Jellies_of_a_play_count_when_its_level_is_left()
    {
        Until(() => Scenes.Current == "HomeScene");
        foreach (var total in (int[])[5, 10])
        {
            GameManager.Instance.GotoLevelScene(1);
            Until(() => !GameManager.Instance.HasLoadingScene);
            LevelController.Current!.levelLog.jellies[(int)ElementColor.Pink] = 5;
            GameManager.Instance.ReturnHomeScene();
            Until(GameManager.Instance.IsActiveMapScene);
            Assert.Equal(total, UserConfig.Instance.AmountBrick(ElementColor.Pink));
        }
    }

    [Fact]
    public void Another_change_while_the_awning_still_rolls_up_arrives_too()
    {
        Until(() => Scenes.Current == "HomeScene");
        for (var pause = 10; pause < 80; pause += 7)
        {
            GameManager.Instance.GotoLevelScene(1);
            stage.Step(Frame, pause);
            GameManager.Instance.ReturnHomeScene();
            Until(GameManager.Instance.IsActiveMapScene);
            Assert.Equal("HomeScene", Scenes.Current);
            Assert.False(LoadingTips.Instance!.Object.Active);
        }
    }

    [Fact]
    public void However_short_a_load_the_awning_takes_its_picture_along()
    {
        Until(() => Scenes.Current == "HomeScene" && !LoadingTips.Instance!.Object.Active);
        var tips = LoadingTips.Instance!;
        SceneObject? picture = null;
        tips.Show(false, () => picture = Scenes.FindAll<LoadingScreenAnim>().Single().MidPic.Single(static one => one.Active));
        Until(() => picture is not null);
        stage.Step(Frame, 6);
        var left = -1f;
        tips.Hide(() => left = picture!.LocalScale.X);
        Until(() => left >= 0);
        Assert.Equal(0, left);
    }

    [Fact]
    public void A_level_that_does_not_exist_leads_home()
    {
        Until(() => Scenes.Current == "HomeScene");
        UserConfig.Instance.LevelPlay = 5000;
        GameManager.Instance.GotoLevelScene(5000);
        Until(() => GameManager.Instance.IsActiveMapScene());
        Assert.Equal("HomeScene", Scenes.Current);
    }

    [Theory]
    [InlineData("DayTasks")]
    [InlineData("DataAllLevel-LevelSetConf")]
    [InlineData("CommonConf")]
    [InlineData("PropConf")]
    [InlineData("GiftList")]
    public void A_broken_table_ends_the_start_and_costs_the_player_nothing(string table)
    {
        using var player = new ReturningPlayer();
        player.Run(ReturningPlayer.FirstDay, static me => me.GoToDay(30));
        using (var content = new BrokenContent(table, ""))
        using (var broken = new RunningStage(Game.Options with { DataFolder = player.folder, ContentFolder = content.Folder }))
        {
            broken.Step(Frame, 60);
            Assert.NotNull(Scenes.FindObject("/UI/Failure"));
        }
        player.Run(ReturningPlayer.FirstDay, static me => Assert.Equal(30, me.curDayTask));
    }

    [Fact]
    public void A_night_in_stand_by_brings_lives()
    {
        Until(() => Scenes.Current == "HomeScene");
        UserConfig.Instance.Live = 1;
        StoredDate.Set("LastTimeResetHearth");
        stage.Step(Frame, 60);
        Clock.Scale = 0;                                // the game stands still, the calendar goes on
        stage.Step(Frame);
        stage.Step(2 * 1800);
        Clock.Scale = 1;
        stage.Step(Frame, 70);
        Assert.Equal(3, UserConfig.Instance.Live);
        Assert.Equal("3", HomeUI.Current!.amountLiveTxt.Value);
    }

    [Fact]
    public void A_new_day_begins_in_a_game_that_was_left_open()
    {
        Until(() => Scenes.Current == "HomeScene");
        stage.Step(Frame, 60);
        TutorialManager.Instance!.TutorialDone();
        (UserConfig.Instance.HeartFree, UserConfig.Instance.amountPlay) = (0, 1);
        stage.Step(600, 6 * 30);                        // whatever the hour, a night is among these
        Assert.False(Scenes.Find<DailyBonusUI>().Exists);               // its gift would run out before somebody comes
        stage.Hover(Vector2.One);
        stage.Step(Frame, 60);
        Assert.Equal(5, UserConfig.Instance.HeartFree);
        Assert.True(Scenes.Find<DailyBonusUI>().Exists);
    }

    [Fact]
    public void The_scene_timer_and_the_repeated_results_count()
    {
        Until(() => Scenes.Current == "HomeScene");
        var game = GameManager.Instance;
        game.SetSceneTimeStatus(-1);
        stage.Step(1, 7);
        Assert.Equal(7, game.CurrSceneTimeCount);
        game.SetSceneTimeStatus(0);
        stage.Step(1, 7);
        Assert.Equal(7, game.CurrSceneTimeCount);

        foreach (var (result, count) in new[] { (GameResult.Fail, 0ul), (GameResult.Fail, 1ul), (GameResult.Fail, 2ul), (GameResult.Pass, 0ul) })
        {
            game.GameResult = result;
            Assert.Equal(count, game.GameResultCount);
        }
    }
}
