using System.Text.Json.Nodes;

namespace Tolmira.Tests.Board.Model;

public class GeneratorTests
{
    [Fact]
    public void A_queue_drops_in_order_before_the_ordinary_flow()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("v v / _ _", drops: "p - k");
        level.SetupGenerators(false, false);

        Assert.Equal(["JellyPurple", "BombHorizontal", "JellyPink"], Drops(level, 3));
        Assert.All(Drops(level, 40), name => Assert.Contains(name, new[] { "JellyRed", "JellyBlue", "JellyGreen", "JellyYellow" }));
    }

    [Theory]
    [InlineData(10, 10)]
    [InlineData(-1, 4)]                                     // no clock stood on the board
    public void A_clock_drops_in_with_the_highest_number_of_the_board_or_its_own(int highest, int number)
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("v / _", "C Clock Red subType 4", drops: "C");
        level.maxClockCountDownNumber = highest;
        level.SetupGenerators(false, false);
        Assert.Equal(number, level.GenerateOneElement(level.currentGrid.generators[0])?.subType);
    }

    [Theory]
    [InlineData("""{"maxSpawnPerRound":2}""", 2, 4)]
    [InlineData("""{"maxSpawnTotal":3}""", 3, 3)]
    [InlineData("""{"maxSpawnTotal":0}""", 0, 0)]
    [InlineData("""{"maxLimit":1}""", 20, 40)]              // counted at the start of a round: one round may overshoot it
    public void Limits_hold_a_kind_back(string limit, int firstRound, int bothRounds)
    {
        using var stage = Boards.Stage();
        var level = Level("_ _ / v_ _", $$"""
            {"geneConditionDefault":[{{limit.Insert(1, "\"element\":{\"type\":1,\"color\":1},")}}]}
            """, """[{"element":{"type":1,"color":1},"weight":1}]""");

        level.SetupGenerators(false, true);
        Assert.Equal(firstRound, Drops(level, 20).Count);
        level.SetupGenerators(true, true);
        Assert.Equal(bothRounds - firstRound, Drops(level, 20).Count);
    }

    [Fact]
    public void Keys_drop_only_while_there_is_a_door_and_in_a_colour_of_the_level()
    {
        const string weights = """[{"element":{"type":34},"weight":1000},{"element":{"type":1,"color":2},"weight":1}]""";
        using var stage = Boards.Stage();

        var without = Level("_ _ / v_ _", "{\"geneConditionDefault\":[]}", weights);
        without.SetupGenerators(false, true);
        Assert.All(Drops(without, 20), name => Assert.Equal("JellyBlue", name));

        var with = Level("v_ _ _ / _ _ _ / D _ _", "{\"geneConditionDefault\":[]}", weights);
        with.SetupGenerators(false, true);
        Assert.Contains("KeyBlue", Drops(with, 20));
    }

    [Fact]
    public void A_swap_countdown_drops_in_the_round_of_the_swap_that_ends_it()
    {
        using var stage = Boards.Stage();
        var level = Level("v_", """{"geneConditionRound":[{"element":{"type":3},"initCountDown":2,"minInterval":3,"maxInterval":3,"maxSpawnPerRound":1}]}""", "[]");

        var rounds = Enumerable.Range(1, 8).Where(_ =>
        {
            level.SetupGenerators(true, true);
            ModelBinder.OnPropChanged(nameof(ModelPropKey.SuccessfulSwitch), null, 0);
            return Drops(level, 3).Count == 1;
        });
        Assert.Equal([2, 5, 8], rounds);
    }

    [Fact]
    public void Double_drops_copy_plain_jellies()
    {
        using var stage = Boards.Stage();
        var level = Level("v_", "{\"geneConditionDefault\":[]}", """[{"element":{"type":1,"color":1},"weight":1},{"element":{"type":1,"color":2},"weight":1}]""",
            """{"initCount":1,"minInterval":9,"maxInterval":9}""");
        level.SetupGenerators(true, true);
        ModelBinder.OnPropChanged(nameof(ModelPropKey.SuccessfulSwitch), null, 0);

        Assert.All(Drops(level, 20).Chunk(2), pair => Assert.Equal(pair[0], pair[1]));
    }

    [Fact]
    public void A_met_target_thins_its_kind_out()
    {
        using var stage = Boards.Stage();
        var level = Level("v_", """{"geneConditionDefault":[{"element":{"type":1,"color":1},"reductionRate":0}]}""",
            """[{"element":{"type":1,"color":1},"weight":1000},{"element":{"type":1,"color":2},"weight":1000}]""");
        level.SetupGenerators(true, true);
        Assert.Contains("JellyRed", Drops(level, 10));

        ModelBinder.OnPropChanged(nameof(ModelPropKey.LevelTargetSatisfied), new TargetModel(new(ItemType.Element, 1, 5, ElementColor.Red)), 0);
        Assert.DoesNotContain("JellyRed", Drops(level, 10));
        level.OnDestroy();
    }

    [Fact]
    public void An_unknown_generator_drops_nothing_and_the_bonus_generator_serves_all()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("v3_");
        level.SetupGenerators(false, true);
        Assert.Empty(Drops(level, 3));

        level.ItemGeneratorManager!.EnableCommonGenerator();
        Assert.Equal(7, Drops(level, 300).Distinct().Count());
    }

    [Theory]
    [InlineData(3, 2, "2 5 8")]
    [InlineData(1, 1, "1 2 3 4 5 6 7 8 9")]
    public void An_older_generator_can_keep_a_rhythm_of_rounds(int loopRound, int loopStart, string expected)
    {
        using var stage = Boards.Stage();
        var record = Boards.Json(JsonNode.Parse($$"""{"id":1,"loopRound":{{loopRound}},"loopStart":{{loopStart}},"elements":[{"type":1,"weight":1,"useCustom":true,"colorWeight":[0,0,5]}]}""")!);
        var generator = new GeneratorModel(new GeneratorConfig(record));

        var rounds = Enumerable.Range(0, 10).Where(_ =>
        {
            var dropped = new[] { generator.GenerateElement(), generator.GenerateElement() }.Count(element => element?.color == ElementColor.Green);
            Engine.Instance.round.Start();
            return dropped == 1;
        });
        Assert.Equal(expected, string.Join(' ', rounds));
    }

    [Fact]
    public void An_older_generator_evens_its_colours_and_takes_in_another()
    {
        using var stage = Boards.Stage();
        var record = Boards.Json(JsonNode.Parse("""{"id":1,"elements":[{"type":3,"weight":1,"useCustom":true,"colorWeight":[0,7,0,0,0,0,5]}]}""")!);
        var generator = new GeneratorModel(new GeneratorConfig(record));

        generator.AverageJellyColor();
        Assert.Equal(["JellyBlue"], Dropped());
        generator.AddExtraCorlor();
        Assert.Equal(["JellyBlue", "JellyRed"], Dropped());

        IEnumerable<string> Dropped() => Enumerable.Range(0, 40).Select(_ => generator.GenerateElement()!.name).Distinct().Order();
    }

    [Fact]
    public void The_limits_of_an_older_level_end_with_it()
    {
        using var stage = Boards.Stage();
        Assert.Empty(Dropped("""{"dropController":[{"type":1,"maxIn":1}]}"""));
        Assert.Equal(3, Dropped("null").Count);

        static List<string> Dropped(string limits)
        {
            var record = JsonNode.Parse($$"""{"grids":[],"generators":[{"id":1,"elements":[{"type":1,"weight":1}]}],"levelGenerator":{{limits}}}""")!;
            var seed = new SeedConfig(Boards.Json(record));
            seed.AddGridConfig(Boards.Config("v_ r"));
            return Drops(new(new() { moves = 20, seeds = [seed] }, 0), 3);
        }
    }

    [Theory]
    [InlineData(new[] { 0, 0, 0, 1000, 0 }, ElementColor.Yellow)]
    [InlineData(new[] { 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0 }, ElementColor.Popcorn)]
    [InlineData(new int[0], ElementColor.None)]
    public void A_level_draws_colours_by_its_weights(int[] weights, ElementColor color)
    {
        using var stage = Boards.Stage();
        Assert.Equal(color, new LevelGenerateWeightModel(null) { levelColorWeight = weights }.CreateRandomColor());
    }

    [Fact]
    public void Jellies_for_want_of_others_have_all_colours()
    {
        using var stage = Boards.Stage();
        var jellies = Enumerable.Range(0, 400).Select(static _ => GeneratorModel.GenerateDefaultElement()).ToList();
        Assert.All(jellies, static jelly => Assert.True(jelly.isJelly));
        Assert.Equal(Enum.GetValues<ElementColor>().Skip(1), jellies.Select(static jelly => jelly.color).Distinct().Order());
    }

    [Theory]
    [InlineData(ElementType.Jelly, ElementColor.Blue, "jelly2")]
    [InlineData(ElementType.Jelly, ElementColor.None, "jelly1")]
    [InlineData(ElementType.Bomb, ElementColor.Blue, null)]
    public void Jellies_have_a_picture_for_each_colour(ElementType type, ElementColor color, string? picture) =>
        Assert.Equal(picture, new ElementConfig(type, color, 1, 0).GetResource());

    [Theory]
    [InlineData(BombType.Square, ElementColor.Red, true)]
    [InlineData(BombType.Cross, ElementColor.Red, false)]
    [InlineData(BombType.Square, ElementColor.Blue, false)]
    public void Pieces_are_of_one_kind_however_many_hits_they_take(BombType bomb, ElementColor color, bool same) =>
        Assert.Equal(same, new ElementConfig(ElementType.Bomb, ElementColor.Red, 1, (int)BombType.Square).IsSameType(new(bomb, color)));

    static LevelModel Level(string drawn, string generator, string weights, string? multiDrop = null)
    {
        var conf = Boards.Config(drawn, "D Door");
        var manager = new JsonObject
        {
            ["UseNewMethod"] = true,
            ["itemGenerators"] = new JsonArray(JsonNode.Parse(generator)),
            ["weightedItems"] = JsonNode.Parse(weights),
        };
        if (multiDrop != null)
            manager["multiDrop"] = JsonNode.Parse(multiDrop);
        var seed = new SeedConfig(Boards.Json(new JsonObject { ["grids"] = new JsonArray(), ["itemGeneratorManager"] = manager }));
        seed.AddGridConfig(conf);
        return new(new() { moves = 20, seeds = [seed] }, 0);
    }

    /// <summary>What the first generator cell of the board yields.</summary>
    static List<string> Drops(LevelModel level, int asked) =>
        [.. Enumerable.Range(0, asked).Select(_ => level.GenerateOneElement(level.currentGrid.generators[0])?.name).OfType<string>()];
}
