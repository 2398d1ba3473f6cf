namespace Tolmira.Tests;

/// <summary>Every counted item lowers its target's number once: when its copy arrives, or at once when nothing flies.</summary>
public class CollectingTests
{
    [Theory]
    [InlineData("jellies", "r r b r / g y g y / b r b g", 1, ItemType.Element, (int)ElementType.Jelly, ElementColor.Red)]
    [InlineData("cupcakes", "r r b r / g C C y / b r b g", 1, ItemType.Element, (int)ElementType.CupCake, ElementColor.None)]
    [InlineData("waffles", "r r b r / g W W y / b r b g", 1, ItemType.Element, (int)ElementType.Waffle, ElementColor.None)]
    [InlineData("floor tiles", "rt rt b r / g y g y / b r b g", 1, ItemType.Addition, (int)AdditionType.Tiles, ElementColor.None)]
    [InlineData("ice, which has no copy", "r~ r~ b r / g y g y / b r b g", 1, ItemType.Addition, (int)AdditionType.IceLayer, ElementColor.None)]
    [InlineData("pretzels", "r r% b r / g y g y / b r b g", 1, ItemType.Obstacle, (int)ObstacleType.Pretzel, ElementColor.None)]
    [InlineData("music notes at their exit", "r r b r / g y g y / MX r b g", 1, ItemType.Element, (int)ElementType.MusicNote, ElementColor.None)]
    [InlineData("music notes without effects", "r r b r / g y g y / MX r b g", 0, ItemType.Element, (int)ElementType.MusicNote, ElementColor.None)]
    [InlineData("jam", "rj r b r / g y g y / b r b g", 1, ItemType.Jam, 0, ElementColor.None)]
    [InlineData("jellies without effects", "r r b r / g y g y / b r b g", 0, ItemType.Element, (int)ElementType.Jelly, ElementColor.Red)]
    public void The_news_comes_once(string what, string drawn, int effects, ItemType type, int subType, ElementColor color)
    {
        using var board = new ShownBoard(
            drawn, "C CupCake; W Waffle hp 2; % Pretzel hp 1; t Tiles hp 1; M MusicNote; X exit; j jam", targets: new TargetConfig(type, subType, 9, color));
        if (effects > 0)
            board.ShowEffects();
        var lowered = 0;
        ModelBinder.BindProp(nameof(ModelPropKey.LevelTargets), news => lowered += ((TargetModelChangeInfo)news!).showAnim ? 1 : 0);
        board.Swap(2, 2, 2, 3);
        board.Settle();
        board.Wait(4);
        var counted = board.Play.level.targets[0].numElim;
        Assert.True(counted > 0, $"no {what}");
        Assert.Equal(counted, lowered);
        Assert.Equal("", board.Differences());
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void What_covers_a_cell_can_break_without_counting(bool isCollect, int counted)
    {
        using var board = new ShownBoard("r% g / rt y", "% Pretzel hp 1; t Tiles hp 1", targets:
        [
            new(ItemType.Obstacle, (int)ObstacleType.Pretzel, 9, ElementColor.None), new(ItemType.Addition, (int)AdditionType.Tiles, 9, ElementColor.None),
        ]);
        Engine.Instance.BreakObstacle(board.Cell(1, 0).obstacle!, isCollect);
        Engine.Instance.CrushAddition(board.Cell(0, 0).addition!, isCollect);
        Assert.All(board.Play.level.targets, target => Assert.Equal(counted, target.numElim));
        Assert.True(board.Cell(1, 0) is { HasObstacle: false } && board.Cell(0, 0) is { HasAddition: false });
    }
}
