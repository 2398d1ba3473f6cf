namespace Tolmira.Tests;

public class StatueAndCuckooClockTests
{
    /// <summary>The view is refreshed after a hit, and that must not cut short the motion of the part that breaks off.</summary>
    [Fact]
    public void A_statue_breaks_part_by_part()
    {
        using var board = new ShownBoard("U S / S S", "U Statue hp 3; S Stone hp 2");
        board.ShowEffects();
        var statue = board.Hit(1, 0);
        board.Wait(0.15f);
        Assert.Equal("strike_3_2", ShownBoard.Plays(statue));
        board.Wait(0.5f);
        Assert.Equal("still_2", ShownBoard.Plays(statue));
        board.Hit(1, 0);
        board.Hit(1, 0);
        Assert.Equal("strike_1_0", ShownBoard.Plays(statue));
        board.Wait(0.55f);
        Assert.False(statue.Exists);
    }

    /// <summary>
    /// A cuckoo clock opens in one round, is left alone in the next and closes at the end of that one; a second hit in time breaks it.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_opened_cuckoo_clock_closes_a_round_later(bool views)
    {
        using var board = new TriggerBoard("U g y g / S y g y", "U CuckooClock hp 2; S Stone hp 2", views,
            new TargetConfig(ItemType.Element, (int)ElementType.CuckooClock, 3, ElementColor.None));
        var clock = board.Model.GetCellAt(1, 0)!.element!;
        Round(hit: true);
        Assert.Equal(1, clock.hp);
        Round(hit: false);
        Assert.Equal(2, clock.hp);
        Round(hit: true);
        Round(hit: true);
        Assert.True(clock.isDead);
        board.Wait(2);
        Assert.Equal("", board.Differences);

        void Round(bool hit)
        {
            Engine.Instance.round.isSwapDoneThisRound = true;
            if (hit)
                board.Blast(1, 0);
            else
                board.Run();
        }
    }
}
