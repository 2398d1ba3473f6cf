namespace Tolmira.Tests;

public class LevelModelTests
{
    const int Jelly = (int)ElementType.Jelly, Fish = (int)ElementType.Fish, Climber = (int)ElementType.Climber;

    [Fact]
    public void A_target_without_a_number_asks_for_what_the_board_holds()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("W w r~~ r / _ _ _ _ / T _ T~ _", "W Waffle hp 3; w Waffle hp 1; T Table", targets:
        [
            new(ItemType.Element, (int)ElementType.Waffle, 0, ElementColor.None),       // by their hits
            new(ItemType.Element, (int)ElementType.Table, 0, ElementColor.None),
            new(ItemType.Addition, (int)AdditionType.IceLayer, 0, ElementColor.None),
            new(ItemType.Element, Jelly, 5, ElementColor.Red),
        ]);
        Assert.Equal([4, 2, 2, 5], level.targets.Select(target => target.numReq));

        List<int> changes = [];
        ModelBinder.BindProp(nameof(ModelPropKey.LevelTargets), change => changes.Add(((TargetModelChangeInfo)change!).changeValue));
        Assert.True(level.TryAddReqItemToTargets(ItemType.Addition, (int)AdditionType.IceLayer, ElementColor.None));
        Assert.False(level.TryAddReqItemToTargets(ItemType.Element, Jelly, ElementColor.Red));
        Assert.Equal([3, 5], level.targets.Skip(2).Select(target => target.numReq));

        Assert.True(level.TryReduceReqItemToTargets(ItemType.Element, (int)ElementType.Table, ElementColor.None));
        Assert.False(level.TryReduceReqItemToTargets(ItemType.Element, Jelly, ElementColor.Red));
        Assert.Equal([4, 1, 3, 5], level.targets.Select(target => target.numReq));
        level.targets[3].AddNumElim(1);
        level.targets[3].Arrive();
        Assert.Equal([1, -1, -1], changes);
    }

    [Fact]
    public void Each_hidden_thing_counts_for_its_own_target()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("D~ D~ L~", "D ToyDuck Inevitable; L ToyUnicorn Inevitable", targets:
            [
                new(ItemType.Collection, (int)CollectionType.ToyDuck, 0, ElementColor.None),
                new(ItemType.Collection, (int)CollectionType.ToyUnicorn, 0, ElementColor.None),
            ]);
        Assert.Equal([2, 1], level.targets.Select(target => target.numReq));
    }

    [Fact]
    public void Special_pieces_count_as_jellies_unless_they_have_a_target_of_their_own()
    {
        using var stage = Boards.Stage();
        var red = new TargetConfig(ItemType.Element, Jelly, 1, ElementColor.Red);
        var level = Boards.Level("r", targets: [red, new(ItemType.Element, Climber, 1, ElementColor.Blue)]);
        Assert.Same(level.targets[0], level.TryAddElimItemToTargets(ItemType.Element, Fish, ElementColor.Red));
        Assert.Same(level.targets[0], level.TryAddElimItemToTargets(ItemType.Element, (int)ElementType.Gift, ElementColor.Red));
        Assert.Null(level.TryAddElimItemToTargets(ItemType.Element, Fish, ElementColor.Blue));
        Assert.False(level.isComplete);
        Assert.Same(level.targets[1], level.TryAddElimItemToTargets(ItemType.Element, Climber, ElementColor.Green));      // climbers of any colour
        Assert.True(level.isComplete);

        var own = Boards.Level("r", targets: [red, new(ItemType.Element, Fish, 1, ElementColor.Red)]);
        Assert.Same(own.targets[1], own.TryAddElimItemToTargets(ItemType.Element, Fish, ElementColor.Red));
        Assert.False(Boards.Level("r").isComplete);                                                         // nothing to do is never done
    }

    [Fact]
    public void Moves_tell_of_every_change_and_once_that_clocks_have_run_out_of_time()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("r", moves: 12);
        level.maxClockCountDownNumber = 10;
        var told = new List<string>();
        ModelBinder.BindProp(nameof(ModelPropKey.LevelMoves), value => told.Add($"{value}"));
        EventManager.RegisterEvent("Moves_Lessthan_Clock", () => told.Add("clocks"));

        foreach (var moves in new[] { 12, 120, 99, 10, 9, 8 })
            level.moves = moves;
        Assert.Equal(["99", "10", "9", "clocks", "8"], told);
        Assert.Equal(4, level.costMoves);
    }

    [Fact]
    public void Fly_mobs_that_the_board_lacks_are_still_to_come()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("F F r", "F FlyMob Blue", targets: new TargetConfig(ItemType.Element, (int)ElementType.FlyMob, 3, ElementColor.Blue));
        Assert.Equal([ElementColor.Blue, ElementColor.None], new[] { level.CreateFlyMob(), level.CreateFlyMob() });
    }

    [Theory]
    [InlineData("", "1 1 1", "0 0 0")]
    [InlineData("7,8,9", "1 1 1 1 1 1", "7 8 9 7 8 9")]
    [InlineData("2:3,4;9", "1 1 2 1 1", "3 4 9 3 4")]         // a threshold ends its segment; a change of segment deals anew
    public void Seeds_are_dealt_one_after_another(string diff, string plays, string seeds)
    {
        using var stage = Boards.Stage();
        var controller = new DiffController();
        var dealt = plays.Split(' ').Select(play => controller.GetLevelSeed(1, int.Parse(play), diff)).ToList();
        var expected = seeds.Split(' ').Select(int.Parse).ToList();

        Assert.Equal(expected.Chunk(3).Select(deal => string.Join(' ', deal.Order())), dealt.Chunk(3).Select(deal => string.Join(' ', deal.Order())));
    }

    [Theory]
    [InlineData("""{"element": {"type": 1, "color": 2, "bubble": true}, "weight": 5}""", "Obstacle 2 None 5")]
    [InlineData("""{"element": {"type": 1, "color": 2}, "weight": 5}""", "Element 1 Blue 5")]
    [InlineData("""{"obstacle": {"type": 3}, "addition": {"type": 1}}""", "Addition 1 None 0")]
    [InlineData("""{"Jam": 1, "weight": 2}""", "Jam 0 None 2")]
    [InlineData("""{"type": 3, "subType": 1, "color": 4, "num": 9}""", "Element 1 Yellow 9")]
    public void Targets_are_read_in_both_forms_and_written_in_one(string json, string expected)
    {
        var target = new TargetConfig(TolmiraJSON.Deserialize(json, false)!);
        Assert.Equal(expected, Text(target));
        Assert.Equal(expected, Text(new(target.GetJsonData())));

        static string Text(TargetConfig target) => $"{target.type} {target.subType} {target.color} {target.num}";
    }
}
