namespace Tolmira.Tests;

/// <summary>Every level in its whole scene, played for some moves: what is seen agrees with what the game holds.</summary>
public class ShownLevelTests
{
    [Fact]
    public void Board_and_house_show_what_the_model_holds()
    {
        int[] levels;
        using (Loaded())
            levels = [.. GameConfig.Instance.levelIdList];
        Assert.Equal("", string.Join('\n',
            levels.AsParallel().AsOrdered().Select(static level => Play(level, moves: 12) is { } fault ? $"{level}: {fault}" : null).OfType<string>()));
    }

    static RunningStage Loaded(int seed = 0)
    {
        var stage = new RunningStage(Game.Options with { FirstScene = null, Strict = true, Seed = seed });
        GameConfig.Instance.Load();
        return stage;
    }

    static string? Play(int level, int moves)
    {
        using var stage = Loaded(level);
        GameConfig.Instance.GetLevel(level)!.SetSeeds(GameConfig.Instance.GetConfig("level" + level)!["seeds"]);
        UserConfig.Instance.LevelPlay = level;
        Scenes.Load(nameof(SceneType.LevelScene));
        stage.Step(1 / 60f, 2);
        UIManager.Instance.HideUILoadingOverlay();
        var play = LevelController.Current!;
        var board = new BoardCheck();
        while (moves-- > 0 && Rest())
        {
            board.Run();
            play.level.moves = 50;
            LevelRobot.DoSimSwap(play);
        }
        Rest();
        stage.Step(1 / 30f, 150);           // the last collected pieces arrive
        return play.level.targets.Find(target => Shown(target) != target.GetRemainNum()) is { } target
            ? $"{target.GetRemain()}, but the house says {Shown(target)}" : null;

        bool Rest()
        {
            for (var frames = 0; frames < 3000 && play.PlayStep <= LevelPlayStep.Playing && (frames < 10 || !play.IsOperatable(true)); frames++)
                stage.Step(1 / 30f);
            return play.PlayStep == LevelPlayStep.Playing;
        }

        int Shown(TargetModel target) => LevelTopBar.Current!.requires[play.level.targets.IndexOf(target)].Get<Require>()!.num;
    }
}
