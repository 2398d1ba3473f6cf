namespace Tolmira.Tests;

/// <summary>The levels of the game in their real scene, with all views, effects and panels.</summary>
public class LevelSceneTests
{
    [Theory]
    [MemberData(nameof(Numbers))]
    public void A_level_is_played_to_its_end(int number)
    {
        using var stage = new RunningStage(Game.Options with { Strict = true, Seed = number });
        Until(stage, () => Scenes.Current == "HomeScene");
        UserConfig.Instance.LevelPlay = number;
        GameManager.Instance.GotoLevelScene(number);
        Until(stage, () => !GameManager.Instance.HasLoadingScene);
        LevelController level = LevelController.Current!;
        var player = new LevelPlayer(stage, level, number);
        player.AtRest = () => BoardCheck.Views(level);
        player.PlayAll(best: true);
        Console.WriteLine($"level {number}: {GameManager.Instance.GameResult} moves {level.level.moves} of {level.level.originalMoves}, {level.level.GetRemainTargetStr()} {player.Frames} frames");
        Assert.NotEqual(GameResult.Start, GameManager.Instance.GameResult);
    }

    public static IEnumerable<object[]> Numbers => Enumerable.Range(1, 12).Select(number => new object[] { number });

    static void Until(RunningStage stage, Func<bool> reached)
    {
        for (int frames = 0; !reached(); frames++)
        {
            Assert.True(frames < 5000);
            stage.Step(1 / 60f);
        }
    }
}

static class BoardCheck
{
    public static void Views(LevelController level)
    {
        foreach (CellModel cell in level.level.currentGrid.ActiveCells())
            if (cell.element is { isRanged: false } piece)
            {
                if (level.currGridView!.GetElement(piece) is not { Exists: true } view)
                    throw new InvalidOperationException($"{piece} has no view");
                if (System.Numerics.Vector2.Distance(new(view.Object.LocalPosition.X, view.Object.LocalPosition.Y), new(cell.col, cell.row)) > 0.01f)
                    throw new InvalidOperationException($"{piece} is shown at {view.Object.LocalPosition}");
                if (!view.Object.Active)
                    throw new InvalidOperationException($"{piece} is hidden");
            }
        int pieces = level.currGridView!.items.Keys.OfType<ElementModel>().Count(piece => piece.isDead);
        if (pieces > 0 && Engine.Instance.isStable)
            Console.WriteLine($"{pieces} dead views: {string.Join(", ", level.currGridView.items.Keys.OfType<ElementModel>().Where(piece => piece.isDead).Take(5))}");
    }
}
