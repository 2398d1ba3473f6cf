namespace Tolmira.Tests;

public class ClimberTests
{
    const string Legend = "R Climber Red; B Climber Blue; G Climber Green; S Stone hp 2; % Pretzel hp 2; i IceBlock hp 1";

    /// <summary>Only the first column is compared; the swap beside it matches three reds in the top row.</summary>
    [Theory]
    [InlineData("a piece comes down past three", "y / B / G / R", "B / G / R / y")]
    [InlineData("a stone holds them", "S / B / G / y", "S / B / G / y")]
    [InlineData("one above the other, with a piece between", "y / B / g / R", "B / y / R / g")]
    [InlineData("a pretzel holds them", "y% / B / G / R", "y% / B / G / R")]
    [InlineData("ice holds them", "yi / B / G / R", "yi / B / G / R")]
    public void Climbers_rise_after_a_swap(string what, string column, string after)
    {
        var rest = (string[])[" S r r b", " S g y r", " S S S S", " S S S S"];
        using var board = new ShownBoard(string.Join(" / ", column.Split(" / ").Select((cell, row) => cell + rest[row])), Legend);
        board.ShowEffects();
        board.Swap(3, 4, 2, 4);
        board.Settle();
        Assert.True(after == string.Join(" / ", Boards.Text(board.Model, Legend).Split('\n').Select(static row => row.Split(' ')[0])),
            $"{what}:\n{Boards.Text(board.Model, Legend)}");
        Assert.Equal("", board.Differences());
    }

    [Theory]
    [InlineData("S g / B S", "S B / g S")]
    [InlineData("g S y S / S R S B", "R S B S / S g S y")]              // the one on the right has no other place
    [InlineData("S S S / S B S", "S S S / S B S")]
    public void Where_the_way_up_is_barred_climbers_may_step_aside(string drawn, string after)
    {
        using var board = new ShownBoard(drawn, Legend);
        Engine.Instance.isStable = false;
        Engine.Instance.MoveClimbers(includeSideMove: true);
        board.Settle();
        Assert.Equal(Boards.Tidy(after), Boards.Text(board.Model, Legend));
        Assert.Equal("", board.Differences());
    }

    [Theory]
    [InlineData("Jelly Red")]
    [InlineData("MarkedJelly Red")]
    public void A_piece_gives_way_to_the_balloon_that_it_becomes(string kind)
    {
        using var board = new ShownBoard("J", "J " + kind);
        var before = board.Piece(0, 0);
        Engine.Instance.ReplaceElementWithEffect(before.element!, ElementModel.Create(ElementType.Climber, color: ElementColor.Red), 0, 0);
        Engine.Instance.Run();
        board.Wait(0.25f);
        Assert.Equal((ElementType.Climber, 0), (board.Cell(0, 0).element!.type, before.anim!.BoneScale("body").X));
    }

    [Fact]
    public void A_climber_at_the_top_flies_away_uncounted()
    {
        using var board = new ShownBoard("B S S S S / y S r r b / g S g y r", Legend,
            targets: new TargetConfig(ItemType.Element, (int)ElementType.Climber, 2, ElementColor.None));
        board.ShowEffects();
        board.Swap(1, 4, 0, 4);
        board.Settle();
        board.Wait(1);
        Assert.DoesNotContain(board.Model.ActiveCells(), static cell => cell.element is { type: ElementType.Climber });
        Assert.Equal(0, board.Play.level.targets[0].numElim);
        Assert.Equal("", board.Differences());
    }

    [Theory]
    [InlineData("Jelly Blue", ElementType.Climber)]
    [InlineData("MarkedJelly Blue", ElementType.MarkedJelly)]              // its tag would be lost
    public void A_new_climber_comes_where_one_was_lost(string fallen, ElementType becomes)
    {
        using var board = new ShownBoard("v . . . . / B S S S S / y S r r b / g S g y r", $"{Legend}; J {fallen}", drops: "J",
            targets: new TargetConfig(ItemType.Element, (int)ElementType.Climber, 2, ElementColor.None));
        board.Swap(1, 4, 0, 4);
        board.Settle();
        Assert.Equal(becomes, board.Cell(2, 0).element?.type);
    }
}
