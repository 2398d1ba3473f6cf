namespace Tolmira.Tests;

public class ClockTests
{
    const string Legend = "A Clock Brown subType 1; B Clock Brown subType 10; C Clock Brown subType 3, Chain; D Clock Pink subType 97";

    /// <summary>An alarm clock has to be right all the way: after a swap, at its alarm, and when the player has twice got five more moves.</summary>
    [Fact]
    public void Clocks_count_down_ring_and_calm_down()
    {
        using var board = new ShownBoard("D g y g p y / p y r b g C / r r b r A B", Legend,
            targets: new TargetConfig(ItemType.Element, (int)ElementType.Clock, 9, ElementColor.Brown));
        var (last, ten, chained, full) = (board.Piece(0, 4), board.Piece(0, 5), board.Piece(1, 5), board.Piece(2, 0));
        Assert.Equal(("1", "1 0"), (Shown(last), Shown(ten)));
        board.Swap(0, 2, 0, 3);
        board.Wait(6);
        Assert.Equal((0, 9, 3), (last.element!.subType, ten.element!.subType, chained.element!.subType));
        Assert.Equal(("0", "9"), (Shown(last), Shown(ten)));
        Assert.Equal("Over_still", ShownBoard.Plays(last));
        Assert.Equal(LevelFailReason.ClockTimeUp, board.Play.LevelFailState);

        var offer = new AddMovesData { AddMove = 5 };
        board.Play.OnConfirmAddFive(offer);
        board.Play.OnAddFiveLevelHide(offer);
        board.Wait(4);
        Assert.Equal((5, 14, 8), (last.element.subType, ten.element.subType, chained.element.subType));
        Assert.Equal(("5", "1 4"), (Shown(last), Shown(ten)));
        Assert.Equal((99, "9 9"), (full.element!.subType, Shown(full)));
        Assert.Equal((LevelFailReason.None, 0), (board.Play.LevelFailState, last.Object.Child(0).LocalPosition.Z));

        board.Play.OnConfirmAddFive(null);                  // an advert during play
        board.Wait(4);
        Assert.Equal((10, 19, 13), (last.element.subType, ten.element.subType, chained.element.subType));
        Assert.Equal(("1 0", "1 9"), (Shown(last), Shown(ten)));
        Assert.True(Engine.Instance.TryTriggerClockCountUp(1));
    }

    [Fact]
    public void A_clock_that_has_rung_sinks_down_when_no_time_is_bought()
    {
        using var board = new ShownBoard("g y g p / r r b r / y p y A", Legend,
            targets: new TargetConfig(ItemType.Element, (int)ElementType.Clock, 9, ElementColor.Brown));
        board.Swap(1, 2, 1, 3);
        board.Wait(6);
        board.Play.OnAddFiveLevelHide(null);
        Assert.Equal("Over_over", ShownBoard.Plays(board.Piece(0, 3)));
    }

    static string Shown(Element clock) => string.Join(' ', clock.Object.GetAllBelow<Figure>().Skip(1).Select(static digit => digit.Skin));
}
