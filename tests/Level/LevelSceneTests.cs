namespace Tolmira.Tests;

/// <summary>The level's real scene with everything it shows, without a window.</summary>
public class LevelSceneTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_robot_plays_the_first_level_to_its_end(int seed)
    {
        using var stage = Open(1, seed);
        var robot = new SceneObject("Robot").Add(new LevelRobot { stepTime = 0.1f });
        robot.Play();
        var play = LevelController.Current!;
        for (var frames = 0; play.PlayStep <= LevelPlayStep.Playing && frames < 20_000; frames++)
            stage.Step(1 / 30f);
        Assert.Equal(LevelPlayStep.JammingTime, play.PlayStep);

        robot.Stop();
        for (var frames = 0; play.board.ActiveInScene && frames < 3000; frames++)
            stage.Step(1 / 30f);
        stage.Step(1 / 30f, 60);
        Assert.Equal((2, 1), (UserConfig.Instance.LevelPlay, UserConfig.Instance.Star));
        Assert.NotNull(Scenes.Find<WinGamePanel>());
    }

    [Fact]
    public void A_lost_level_is_tried_again_until_no_life_is_left()
    {
        using var stage = Open(1, 3);
        UserConfig.Instance.Live = 2;
        for (var tries = 2; tries > 0; tries--)
        {
            var play = LevelController.Current!;
            for (var frames = 0; !play.IsOperatable(true) && frames < 600; frames++)
                stage.Step(1 / 30f);
            play.level.moves = 1;
            LevelRobot.DoSimSwap(play);
            for (var frames = 0; play.PlayStep == LevelPlayStep.Playing && frames < 2000; frames++)
                stage.Step(1 / 30f);
            Assert.Equal(LevelPlayStep.Ended, play.PlayStep);
            stage.Step(1 / 30f, 90);
            Assert.Equal(tries - 1, UserConfig.Instance.Live);
            Scenes.Find<AddFiveStep>()!.OnClose();
            stage.Step(1 / 30f, 60);
            Scenes.Find<StartGamePanel>()!.PressedPlayBtn();
            stage.Step(1 / 30f, 60);
            if (tries == 1)
            {
                Scenes.Find<ShopLivePanel>()!.OnClose();
                stage.Step(1 / 30f, 60);
                Scenes.Find<StartGamePanel>()!.PressedBackBtn();
                stage.Step(1 / 30f, 60);
            }
            Reach(stage, tries > 1 ? SceneType.LevelScene : SceneType.HomeScene);
        }
    }

    /// <summary>The camera has shown the whole board first, and figures that are out of view since then must rest.</summary>
    [Fact]
    public void Only_figures_in_the_boards_window_move()
    {
        using var stage = Open(72, 1);
        var play = LevelController.Current!;
        for (var frames = 0; !play.IsOperatable(true) && frames < 3000; frames++)
            stage.Step(1 / 30f);
        var figures = play.currGridView!.items.Values.OfType<Element>().ToLookup(view => play.level.currentGrid.activeRange.Contains(view.model.position),
            static view => view.anim!.Enabled);
        Assert.All(figures[true], Assert.True);
        Assert.Contains(false, figures[false]);
    }

    [Fact]
    public void A_level_that_does_not_exist_leads_home()
    {
        using var stage = Start(9999, 1);
        var errors = new List<string>();
        Log.Written += (kind, text, _) => errors.AddRange(kind == LogKind.Info ? [] : [text]);
        GameManager.Instance.GotoLevelScene(9999);
        stage.Step(1 / 30f, 600);
        Assert.Contains("level 9999", Assert.Single(errors));
        Assert.Equal(nameof(SceneType.HomeScene), Scenes.Current);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("5")]                                           // whole, but no level
    public void A_level_whose_file_cannot_be_read_leads_home_and_the_player_is_told(string? text)
    {
        using var content = new BrokenContent("level7", text);
        using var stage = Start(7, 1, content.Folder);
        GameManager.Instance.GotoLevelScene(7);
        Reach(stage, SceneType.HomeScene);
        stage.Step(1 / 30f, 2);
        Assert.Contains("can't be opened", PromptInfo.Current!.proText.Value);
        foreach (var isShown in (bool[])[true, false])
        {
            Assert.Equal(isShown, PromptInfo.Current.Object.Active);
            stage.Step(1 / 30f, 30 * 8);
        }
    }

    static RunningStage Open(int level, int seed)
    {
        var stage = Start(level, seed);
        GameManager.Instance.GotoLevelScene(level);
        Reach(stage, SceneType.LevelScene);
        return stage;
    }

    /// <summary>Goes the way that players take, from the start of the program to the home screen.</summary>
    static RunningStage Start(int level, int seed, string content = "content")
    {
        var stage = new RunningStage(Game.Options with { Strict = true, Seed = seed, ContentFolder = content });
        Reach(stage, SceneType.HomeScene);
        UserConfig.Instance.LevelPlay = level;
        return stage;
    }

    static void Reach(RunningStage stage, SceneType scene)
    {
        for (var frames = 0; frames < 1000 && (Scenes.Current != scene.ToString() || GameManager.Instance.HasLoadingScene); frames++)
            stage.Step(1 / 30f);
        Assert.Equal(scene.ToString(), Scenes.Current);
    }
}
