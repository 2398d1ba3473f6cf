using System.Numerics;

namespace Tolmira.Tests;

public class LockTests
{
    const string Legend = "L Lock Red; M Lock Blue; c Chain Red hp 1; d Chain Blue hp 1; S Stone hp 2";

    /// <summary>Several locks may hold one chain, so the hit points of all chains are compared after each lock that breaks.</summary>
    [Theory]
    [InlineData("a block of chains", "L yc gc / S bc yc", new[] { 1, 1, 1, 1 }, new int[0])]
    [InlineData("held by two locks", "L yc gc L", new[] { 2, 2 }, new[] { 1, 1 }, new int[0])]
    [InlineData("other colours stay", "L yc gd M", new[] { 1, 1 }, new[] { 1 }, new int[0])]
    [InlineData("not through another lock", "L yc L gc", new[] { 2, 1 }, new[] { 1, 1 }, new int[0])]
    public void A_lock_frees_the_chains_that_no_other_one_holds(string what, string drawn, params int[][] left)
    {
        using var board = new TriggerBoard(drawn, Legend, views: true);
        int[] Chains() => [.. board.Model.AllCells().Where(static cell => cell.HasChain).OrderByDescending(static cell => cell.row).ThenBy(static cell => cell.col).Select(static cell => cell.obstacle!.hp)];
        Assert.Equal(left[0], Chains());
        foreach (var hits in left[1..])
        {
            var padlock = board.Model.AllCells().Where(static cell => cell.element is { isElementLock: true }).MinBy(static cell => cell.col)!;
            board.Blast(padlock.row, padlock.col);
            Assert.True(hits.SequenceEqual(Chains()), $"{what}: {string.Join(' ', Chains())}");
        }
    }

    [Theory]
    [InlineData("L yc / S S", 1, 1)]
    [InlineData("L S / yc S", 0, 0)]
    public void A_link_lies_along_its_chain(string drawn, int row, int col)
    {
        using var board = new TriggerBoard(drawn, Legend, views: true);
        var link = Engine.Instance.currGridView!.chainController!.GetChainViewByPos(new(1, 0), new(row, col))!.anim;
        Vector2 middle = new(link.Object.Position.X, link.Object.Position.Y), along = new Vector2(col, row - 1) * 0.3f;
        Assert.Equal((true, false), (link.Covers(middle + along), link.Covers(middle + new Vector2(along.Y, along.X))));
    }

    /// <summary>The blue ones lie lower, so they are hit first.</summary>
    [Fact]
    public void A_lock_opens_for_its_colour_whatever_else_is_matched_beside_it()
    {
        using var board = new TriggerBoard("S r r r S / S S L S S / S b b b S", Legend, views: false);
        board.Run();
        Assert.DoesNotContain(board.Model.AllCells(), static cell => cell.element is { isElementLock: true });
    }

    [Fact]
    public void A_board_without_views_opens_its_chains_too()
    {
        using var board = new TriggerBoard("L yc gc / S bc yc", Legend, views: false);
        board.Blast(1, 0);
        Assert.DoesNotContain(board.Model.AllCells(), static cell => cell.HasChain);
    }

    [Fact]
    public void Clovers_fly_at_what_they_can_hit()
    {
        using var board = new TriggerBoard("F gc bc gc bc gc L y", Legend + "; F Fish", views: false);
        board.Blast(0, 0);
        Assert.DoesNotContain(board.Model.AllCells(), static cell => cell.element is { isElementLock: true } or { color: ElementColor.Yellow });
    }

    /// <summary>What a chain covers can neither be hit nor matched.</summary>
    [Fact]
    public void Chains_withstand_everything_but_their_lock()
    {
        using var board = new TriggerBoard("rc rc rc L / S S S S", Legend, views: true);
        board.Blast(1, 0);
        Assert.Equal(3, board.Model.ActiveCells().Count(static cell => cell is { HasChain: true, element.color: ElementColor.Red }));
    }
}
