using System.Text.Json.Nodes;

namespace Tolmira.Tests.Board.Model;

/// <summary>Collectibles under the cells, and which of them a play shows.</summary>
public class HiddenToysTests
{
    [Fact]
    public void A_toy_is_found_when_the_last_of_its_covers_has_gone()
    {
        using var stage = Boards.Stage();
        var board = Boards.Of("r~ r / rD~ r~", "D ToyDuck 2x2");
        Assert.Equal(board.collections[0], board[1, 1]!.collectionModel);

        var found = new[] { (1, 1), (0, 0), (0, 1), (1, 0) }.Select(at =>
        {
            board.CleanAddition(board[at.Item1, at.Item2]!);
            return board.cleanCollections.Count;
        });
        Assert.Equal([0, 0, 0, 1], found);
    }

    /// <summary>
    /// A toy holds the camera back only until it is found, and honey that comes over its place later must not hold the camera either.
    /// </summary>
    [Fact]
    public void Honey_over_the_place_of_a_found_toy_does_not_hold_the_camera()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("r~D r", "D ToyUnicorn 1x1",
            targets: new TargetConfig(ItemType.Collection, (int)CollectionType.ToyUnicorn, 1, ElementColor.None));
        var play = new SceneObject("Level").Add(new LevelController { level = level });
        play.mode.AddType(LevelModeType.FindEnvelope);
        Assert.False(play.TargetCompeleteCurrentScreen());
        var cell = level.currentGrid.GetCellAt(0, 0)!;
        cell.CrushAddition();
        cell.AddAddition(AdditionType.Honey, 1);
        Assert.True(play.TargetCompeleteCurrentScreen());
    }

    [Theory]
    [InlineData("""{"ToyDuck_2_1": 2}""", 2, 0)]
    [InlineData("""{"ToyDuck_2_1": 0}""", 0, 0)]
    [InlineData("""{"ToyDuck_2_1": 9}""", 3, 1)]            // cut to what there is, and logged
    [InlineData("""{"ToyDuck_1_2": 1}""", 0, 0)]            // the smaller span first names nothing
    [InlineData("""{"Mice_1_1": 1}""", 0, 0)]
    public void A_play_shows_as_many_toys_as_the_level_says(string wanted, int shown, int complaints)
    {
        using var stage = Boards.Stage();
        var board = Boards.Of("D~ _ / D~ _ / D~ _ / I~ _", "D ToyDuck 1x2; I ToyDuck Inevitable 1x2");
        var logged = Logged(() => board.SetRandomCollection(Settings(wanted, null)));

        Assert.Equal(shown, board.collections.Count(toy => toy.occurrence == OccurrenceType.Possible));
        Assert.Single(board.collections, toy => toy.occurrence == OccurrenceType.Inevitable);
        Assert.Equal(complaints, logged.Count);
    }

    [Fact]
    public void Toys_that_overlap_are_never_chosen_together_and_a_level_may_name_a_way_out()
    {
        using var stage = Boards.Stage();
        const string drawn = "D~ D~ _ _";                   // columns 0–1 and 1–2
        const string legend = "D ToyDuck 1x2";

        var one = Boards.Of(drawn, legend);
        one.SetRandomCollection(Settings("""{"ToyDuck_2_1": 1}""", null));
        Assert.Single(one.collections);

        var both = Boards.Of(drawn, legend);
        Assert.Equal(["Random collections failed."], Logged(() => both.SetRandomCollection(Settings("""{"ToyDuck_2_1": 2}""", null))));
        Assert.Equal(2, both.collections.Count);

        var preferred = Boards.Of(drawn, legend);
        preferred.SetRandomCollection(Settings("""{"ToyDuck_2_1": 2}""", "[0, 1, 7]"));
        Assert.Equal(new(0, 1), Assert.Single(preferred.collections).pos);
    }

    [Theory]
    [InlineData("D1 D D D2", 2, 0)]
    [InlineData("D1 D _ _2", 2, 1)]                       // nothing to keep at the second point, so all stay
    public void Each_point_of_the_camera_keeps_one_toy(string drawn, int kept, int complaints)
    {
        using var stage = Boards.Stage();
        var board = Boards.Of(drawn, "D ToyUnicorn 1x1; 1 camera 1; 2 camera 2", ("cameraRowCount", 1), ("cameraColCount", 2));
        Assert.Equal(complaints, Logged(board.SetRandomCollectionByViewport).Count);
        Assert.Equal(kept, board.collections.Count);
    }

    static CollectRandomConfig Settings(string wanted, string? preferred) =>
        new(Boards.Json(JsonNode.Parse($$"""{"collR": {{wanted}}, "presetCollR": {{preferred ?? "null"}}}""")!));

    static List<string> Logged(Action act)
    {
        var texts = new List<string>();
        void Hear(LogKind kind, string text, string trace) => texts.Add(text);
        Log.Written += Hear;
        act();
        Log.Written -= Hear;
        return texts;
    }
}
