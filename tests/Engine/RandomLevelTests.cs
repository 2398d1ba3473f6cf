namespace Tolmira.Tests;

public class RandomLevelTests
{
    [Fact]
    public void Every_level_ends_and_leaves_its_board_in_order() => Play(1000, seed =>
    {
        using var stage = Boards.Stage(seed);
        // Slow machines give long frames.
        var player = new LevelPlayer(stage, new LevelModel(RandomLevels.Create(seed), 0), seed, frame: seed % 5 == 0 ? 0.1f : 1 / 60f);
        player.AtRest = new BoardCheck().Run;
        player.PlayAll(best: seed % 2 == 0);
    });

    [Fact]
    public void The_real_scene_shows_what_is_on_the_board() => Play(40, seed =>
    {
        using var stage = new RunningStage(Game.Options with { Strict = true, Seed = seed });
        Until(stage, static () => Scenes.Current == nameof(SceneType.HomeScene));
        LevelConfig level = GameConfig.Instance.GetLevel(1)!, random = RandomLevels.Create(seed);
        (level.moves, level.seeds) = (random.moves, random.seeds);
        level.targets.Clear();
        level.targets.AddRange(random.targets);
        PlayInScene(stage, 1, best: false);
    });

    [Fact]
    public void Every_level_of_the_game_can_be_played_to_its_end()
    {
        int levels = 1;
        for (int number = 1; number <= levels; number++)
        {
            using var stage = new RunningStage(Game.Options with { Strict = true, Seed = number });
            Until(stage, static () => Scenes.Current == nameof(SceneType.HomeScene));
            levels = GameConfig.Instance.levelIdList.Count;
            PlayInScene(stage, GameConfig.Instance.levelIdList[number - 1], best: true);
            Assert.True(GameManager.Instance.GameResult == GameResult.Pass || LevelController.Current!.PlayStep == LevelPlayStep.Ended, $"level {number}");
        }
    }

    static void PlayInScene(RunningStage stage, int number, bool best)
    {
        UserConfig.Instance.LevelPlay = number;
        GameManager.Instance.GotoLevelScene(number);
        Until(stage, static () => !GameManager.Instance.HasLoadingScene);
        var player = new LevelPlayer(stage, LevelController.Current!, number);
        player.AtRest = new BoardCheck().Run;
        player.PlayAll(best);
    }

    static void Until(RunningStage stage, Func<bool> reached)
    {
        for (int frames = 0; !reached(); frames++)
        {
            Assert.True(frames < 1000);
            stage.Step(1 / 60f);
        }
    }

    static void Play(int count, Action<int> play)
    {
        List<string> faults = [];
        for (int seed = 0; seed < count && faults.Count < 3; seed++)
        {
            try
            {
                play(seed);
            }
            catch (Exception fault)
            {
                faults.Add($"level {seed}: {RandomLevels.Draw(seed)}\n{fault}\n");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
