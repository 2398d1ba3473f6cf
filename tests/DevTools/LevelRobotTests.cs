namespace Tolmira.Tests;

/// <summary>The robot and its switches, in the level's whole scene.</summary>
public sealed class LevelRobotTests : IDisposable
{
    readonly RunningStage stage = new(Game.Options with { FirstScene = null, Strict = true, Seed = 1 });

    public void Dispose() => stage.Dispose();

    LevelController Open(int number)
    {
        GameConfig.Instance.Load();
        var level = GameConfig.Instance.GetLevel(number)!;
        level.SetSeeds(GameConfig.Instance.GetConfig("level" + number)!["seeds"]);
        UserConfig.Instance.LevelPlay = number;
        Scenes.Load(nameof(SceneType.LevelScene));
        stage.Step(1 / 60f, 2);
        UIManager.Instance.HideUILoadingOverlay();
        stage.Step(1 / 60f, 400);
        return LevelController.Current!;
    }

    void Press(string name)
    {
        stage.Press(Camera.Main!.ToScreen(Scenes.FindAll<Button>().Find(button => button.Object.Name == name)!.Object.Position));
        stage.Step(1 / 60f, 2);
        stage.Release();
        stage.Step(1 / 60f, 2);
    }

    [Fact]
    public void Its_switches_are_there_while_a_level_is_played()
    {
        var panel = SceneObject.Build(LevelRobotPanel.Layout);
        Assert.False(panel.Child(0).Active);
        var play = Open(8);
        var moves = play.level.moves;
        Press("Next level");
        Press("PLAY");
        Assert.Equal((true, true, 1f), (LevelRobot.IsSimulating(), LevelRobot.Instance!.simNextLevel, Clock.Scale));
        stage.Step(1 / 60f, 300);
        Assert.True(play.level.moves < moves);
        Assert.False(play.IsOperatable(true));          // the player only watches

        Press("PLAY");
        Assert.False(LevelRobot.IsSimulating());
        play.Object.Destroy();
        stage.Step(1 / 60f, 2);
        Assert.False(panel.Child(0).Active);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void It_plays_on_without_moves_when_it_may_always_win(bool always)
    {
        var play = Open(8);
        play.level.moves = 1;
        new SceneObject("Robot").Add(new LevelRobot { stepTime = 0, isInvincible = always }).Play();
        for (var frames = 0; frames < 300 && play.level.moves >= 0; frames++)
            stage.Step(1 / 60f);
        Assert.Equal(always ? -1 : 0, play.level.moves);
        Assert.False(Scenes.Find<AddFiveStep>().Exists);
    }

    [Fact]
    public void It_goes_on_to_the_next_level_and_the_player_stays()
    {
        Open(8).level.moves = 1;
        new SceneObject("Robot").Add(new LevelRobot { stepTime = 0, simNextLevel = true }).Play();
        for (var frames = 0; frames < 3000 && UserConfig.Instance.LevelPlay == 8; frames++)
            stage.Step(1 / 60f);
        Assert.Equal((9, 8), (UserConfig.Instance.LevelPlay, Store.Int("LevelPlay")));
    }

    [Fact]
    public void On_a_board_that_is_no_level_it_keeps_its_place_among_them()
    {
        GameConfig.Instance.Load();
        var robot = new SceneObject("Robot").Add(new LevelRobot());
        UserConfig.Instance.LevelPlay = 8;
        robot.RefreshCurrentSimLvIndex();
        UserConfig.Instance.LevelPlay = 100_000;
        robot.AutoReplayCurLevel();
        Assert.Equal(8, UserConfig.Instance.LevelPlay);
    }

    [Fact]
    public void It_stops_after_the_last_level()
    {
        GameConfig.Instance.Load();
        UserConfig.Instance.LevelPlay = GameConfig.Instance.levelIdList[^1];
        var robot = new SceneObject("Robot").Add(new LevelRobot { simNextLevel = true });
        var errors = new List<string>();
        Log.Written += (_, text, _) => errors.Add(text);
        robot.Play();
        Assert.False(robot.HasNextLevel());
        robot.RestartSimLv();
        Assert.Contains("All level run over...", errors);
        Assert.False(GameManager.Instance.HasLoadingScene);
    }
}
