namespace Tolmira.Tests;

public class FairyTests
{
    const string Things = "F Fairy, road None Right; W Waffle hp 1, road Left Right; L Lollipop, road Left None; S Stone hp 2";

    [Fact]
    public void The_fairy_is_glad_of_a_cleared_road_and_worries_when_moves_run_out()
    {
        using var board = new ShownBoard("S S S S / F W W L", Things);
        var fairy = board.Grid.GetShip()!;
        Assert.Equal("still", ShownBoard.Plays(fairy));
        Clear(1);
        Assert.Equal("happy", ShownBoard.Plays(fairy));
        board.Play.level.moves = 5;
        board.Wait(3);
        Assert.Equal("worried", ShownBoard.Plays(fairy));
        Clear(2);
        Assert.Equal("happy", ShownBoard.Plays(fairy));
        board.Wait(3);
        Assert.Equal((ElementFairy.State.Worried, "worried"), (fairy.state, ShownBoard.Plays(fairy)));

        void Clear(int col) => Engine.Instance.Hit(board.Cell(0, col), ElimSource.Bomb);
    }

    [Fact]
    public void The_fairy_dances_only_now_and_then()
    {
        using var board = new ShownBoard("F S", Things);
        var fairy = board.Grid.GetShip()!;
        var dances = new List<int>();
        for (var round = 1; round <= 200; round++)
        {
            fairy.OnRoundEnded();
            if (fairy.state != ElementFairy.State.Idle)
                continue;
            dances.Add(round);
            fairy.ShowStillAnim();
        }
        Assert.InRange(dances.Count, 20, 50);
        Assert.All(dances.Zip(dances.Prepend(0)), static pair => Assert.True(pair.First - pair.Second >= 4));
    }

    [Fact]
    public void What_belongs_to_the_fairy_fades_at_the_frame()
    {
        using var board = new ShownBoard("S S S S / F W W L", Things);
        var frame = new SceneObject("Frame").Add(new GridBorder());
        frame.Draw(new GridViewport(new GridSize(2, 3)));       // the lollipop stands half a cell beyond
        board.Wait(0.1f);
        Assert.Equal([1, 1, 0], new[] { board.Piece(0, 0), board.Piece(0, 1), board.Piece(0, 3) }.Select(static view => view.anim!.Tint.A));

        float[] alphas = [.. new[] { 8f, 9, 10, 10.2f, 11 }.Select(static x => GridBorder.AlphaAt(new(x, 4, 0), new(0, 0, 10, 8), 2))];
        Assert.Equal([1, 1, 0.167f, 0, 0], alphas.Select(static alpha => MathF.Round(alpha, 3)));
    }

    /// <summary>
    /// Every fourth swap the fairy goes on as far as her path is clear, and takes the lollipop. Once nothing is left in her way she goes home at
    /// once, and that counts.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_fairy_walks_home_where_her_path_is_clear(bool views)
    {
        const string path = "F Fairy, road None Right; r1 Jelly Red, road Left Right; L Lollipop, road Left Right; i Jelly Red, IceLayer, road Left Right; W Waffle hp 1, road Left Right; "
            + "D FairyDestination, road Left None; S Stone hp 2";
        using var board = new TriggerBoard("b b g b y b / y b y y b S / F r1 L i W D", path, views,
            new TargetConfig(ItemType.Element, (int)ElementType.Lollipop, 1, ElementColor.None),
            new TargetConfig(ItemType.Element, (int)ElementType.Fairy, 0, ElementColor.None));
        var fairy = board.Model.ship!;
        Assert.Equal([0, 0, 0, 2], Swaps(4));
        board.Blast(0, 3);                          // the ice
        Assert.Equal([2, 2, 2, 3], Swaps(4));
        board.Blast(0, 4);                          // the waffle, the last thing in her way
        board.Wait(3);
        Assert.True(fairy.isDead);
        Assert.DoesNotContain(board.Model.ActiveCells(), static cell => cell is { isEmpty: true, prev.isEmpty: false });     // what she took leaves no hole
        Assert.True(LevelController.Current!.level.isComplete);
        Assert.Equal("", board.Differences);

        int[] Swaps(int count) => [.. Enumerable.Range(0, count).Select(_ =>
        {
            Engine.Instance.round.isSwapDoneThisRound = true;
            board.Run();
            return fairy.col;
        })];
    }
}
