namespace Tolmira.Tests;

public class TargetFinderTests
{
    const string Legend = "W Waffle hp 2; A AntiqueBox hp 1, Antique; B AntiqueBox hp 2, Antique; K CuckooClock hp 1; L CuckooClock hp 2; M CuckooClock hp 3; m MarkedJelly Red; % Pretzel; J Jelly Red, jam; P PopcornBucket";

    [Theory]
    [InlineData("default", "r W r% -", "-1 400 400 400")]
    [InlineData("collect", "r b m r%", "900 -1 900 -1")]
    [InlineData("collect more", "r b", "999 -1")]               // 150 are left, but it never outranks a forced target
    [InlineData("bear", "r A B", "-1 900 899")]
    [InlineData("jam", "r J", "900 -1")]
    [InlineData("popcorn", "r P", "-1 900")]
    [InlineData("popcorn", "p P", "-1 899")]
    [InlineData("waffle", "r W", "-1 500")]
    public void Cells_are_rated_by_what_they_hold(string finder, string board, string ratings)
    {
        using var stage = Boards.Stage();
        var level = Boards.Level(board, Legend, 20, "", new TargetConfig(ItemType.Element, (int)ElementType.Jelly, 150, ElementColor.Red));
        Engine.Instance.grid = level.currentGrid;
        TargetFinder made = finder switch
        {
            "default" => new DefaultTargetFinder(),
            "collect" => new CollectElementFinder(level, false),
            "collect more" => new CollectElementFinder(level, true),
            "bear" => new BearFinder(),
            "jam" => new SprawlJamFinder(),
            "popcorn" => new PopcornBucketFinder(),
            _ => new CertainItemsFinder(ElementType.Waffle, ObstacleType.None, AdditionType.None, CollectionType.None),
        };
        made.Setup();
        var asking = level.currentGrid.cells[0].FirstOrDefault(cell => cell!.hasJam);
        Assert.Equal(ratings, string.Join(' ', level.currentGrid.cells[0].Select(cell => made.GetCellPriority(cell!, asking))));
    }

    [Fact]
    public void A_music_note_has_its_way_cleared_first()
    {
        using var stage = Boards.Stage();
        var grid = Engine.Instance.grid = Boards.Of("N r / r r / W b / re g", "N MusicNote subType 1; W Waffle; e exit");
        var finder = new ExitMusicNoteFinder();
        finder.Setup();
        Assert.Equal("-1 901 900 900",
            string.Join(' ', new[] { grid[2, 1], grid[2, 0], grid[1, 0], grid[0, 0] }.Select(cell => finder.GetCellPriority(cell!, null))));
    }

    [Fact]
    public void Missiles_find_what_rests_where_it_is()
    {
        using var stage = Boards.Stage();
        var row = Boards.Of("r b g").cells[0];
        row[1]!.element!.isMoving = true;
        row[2]!.RemoveElement();
        Assert.Equal([1, 0, 0], row.Select(static cell => ElimFireWorkCmd.FireWorkMissilePriority(cell!)));
    }

    [Fact]
    public void A_clover_leaves_an_umbrella_alone_which_only_a_missile_can_strike()
    {
        using var stage = Boards.Stage();
        var grid = Boards.Of("S S r / U S r", "U Umbrella; S Stone");
        Assert.True(ElimFireWorkCmd.VerifyFireWorkTargetFilter(grid[0, 0]!));
        Assert.False(ElimFishCmd.VerifyEligibleFishTarget(grid[0, 0]!));
        Assert.True(ElimFishCmd.VerifyEligibleFishTarget(grid[0, 2]!));
    }

    [Theory]
    [InlineData("""{"priorityBasedOnRemainNum":true,"forcedElementType":18}""")]
    [InlineData("""{"priorityBasedOnRemainNum":false,"forcedObstacleType":1}""")]
    public void Settings_are_written_as_they_were_read(string json) =>
        Assert.Equal(json, new FishTargetFinderConfig(TolmiraJSON.Deserialize(json, false)!).GetJsonData().ToString());
}
