namespace Tolmira.Tests;

public class TelephoneTests
{
    /// <summary>
    /// Only the ringing telephone takes hits. Without a swap the next one rings only once it is gone; one that a tool takes first never rings.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Telephones_are_answered_in_their_turn(bool views)
    {
        using var board = new TriggerBoard("A S B / S S S / C S S", "A Telephone; B Telephone subType 1; C Telephone subType 2; S Stone hp 2", views);
        string State() => $"{board.Model.ActiveCells().Count(static cell => cell.element is { type: ElementType.Telephone })} left, "
            + (board.Model.telephoneCurrent is { Value: { isDead: false, isInvincible: false } ringing } ? $"{ringing.row} {ringing.col} rings" : "silence");
        void UseTool(int row, int col)
        {
            Engine.Instance.round.isUsedPropThisRound = true;
            board.Blast(row, col);
        }

        UseTool(2, 2);
        Assert.Equal("3 left, 2 0 rings", State());
        UseTool(2, 0);
        Assert.Equal("2 left, 2 2 rings", State());
        board.Model.GetCellAt(0, 0)!.element!.isInvincible = false;
        UseTool(0, 0);
        Assert.Equal("1 left, 2 2 rings", State());
        Assert.Single(board.Model.telephoneSorted);
        UseTool(2, 2);
        Assert.Equal("0 left, silence", State());
        board.Wait(1);
        Assert.Equal("", board.Differences);
    }

    [Fact]
    public void A_match_beside_two_telephones_takes_the_ringing_one_and_each_swap_passes_the_ring_on()
    {
        using var board = new ShownBoard("r r g r b b g b / A B S S S S S C", "A Telephone; B Telephone subType 1; C Telephone subType 2; S Stone hp 2");
        board.Swap(1, 2, 1, 3);
        board.Settle();
        Assert.False(board.Cell(0, 0).HasElement);
        Assert.True(board.Model.IsCurrentTelephone(board.Cell(0, 1).element));
        board.Swap(1, 6, 1, 7);
        board.Settle();
        Assert.True(board.Model.IsCurrentTelephone(board.Cell(0, 7).element));
        Assert.True(board.Cell(0, 1).element!.isInvincible);
    }

    [Fact]
    public void The_ring_is_seen_to_move_on()
    {
        using var board = new ShownBoard("A B", "A Telephone; B Telephone subType 1");
        string Shown() => $"{ShownBoard.Plays(board.Piece(0, 0))} {ShownBoard.Plays(board.Piece(0, 1))}";
        Assert.Equal("still_2 still_1", Shown());
        new RingNextTelephoneCmd().Start();
        Assert.Equal("strike_2 still_1", Shown());
        board.Wait(0.25f);
        Assert.Equal("strike_1", ShownBoard.Plays(board.Piece(0, 1)));
        board.Wait(2);
        Assert.Equal("still_1 still_2", Shown());
        board.Piece(0, 1).ShowClickAnim();
        board.Wait(2);
        Assert.Equal("still_1 still_2", Shown());
    }

    [Fact]
    public void The_first_telephone_rings_when_the_level_starts()
    {
        using var board = new ShownBoard("A B", "A Telephone; B Telephone subType 1");
        var first = board.Piece(0, 0);
        board.Play.PlayStep = LevelPlayStep.Start;
        first.model = first.model;                  // as a board that is being built shows it
        Assert.Equal("still_1", ShownBoard.Plays(first));
        board.Play.PlayStep = LevelPlayStep.Playing;
        EventManager.ExecuteEvent(LevelController.LEVEL_DOSTART_EVENT);
        Assert.Equal("still_2", ShownBoard.Plays(first));
    }
}
