namespace Tolmira.Tests;

public class SwapTests
{
    // P a plain piece, S stripes, Q a square bomb, X a cross bomb, C a colour bomb, D a dye bomb, F a clover.
    [Theory]
    [InlineData("P P", SwapType.Normal)]
    [InlineData("P F", SwapType.Normal)]
    [InlineData("P S", SwapType.Striped_Normal)]
    [InlineData("P Q", SwapType.Square_Normal)]
    [InlineData("P X", SwapType.Cross_Normal)]
    [InlineData("P C", SwapType.Color)]
    [InlineData("F F", SwapType.Fish_Fish)]
    [InlineData("F S", SwapType.Striped_Fish)]
    [InlineData("F Q", SwapType.Square_Fish)]
    [InlineData("F X", SwapType.Cross_Normal)]
    [InlineData("F C", SwapType.Color)]
    [InlineData("S S", SwapType.Striped_Striped)]
    [InlineData("S V", SwapType.Striped_Striped)]
    [InlineData("S Q", SwapType.Square_Striped)]
    [InlineData("S X", SwapType.Cross_Striped)]
    [InlineData("S C", SwapType.Color_Striped)]
    [InlineData("Q Q", SwapType.Square_Square)]
    [InlineData("Q X", SwapType.Cross_Square)]
    [InlineData("Q C", SwapType.Color_Square)]
    [InlineData("X X", SwapType.Cross_Cross)]
    [InlineData("X C", SwapType.Color_Cross)]
    [InlineData("C C", SwapType.Color_Color)]
    [InlineData("D Q", (SwapType)68)]
    [InlineData("D S", (SwapType)72)]
    [InlineData("D X", (SwapType)80)]
    [InlineData("D C", (SwapType)96)]
    [InlineData("P _", SwapType.None)]
    [InlineData("P L", SwapType.None)]          // chained
    [InlineData("P U", SwapType.None)]          // under a closed curtain
    public void Two_pieces_make_one_kind_of_swap_in_either_order(string board, SwapType type)
    {
        using var stage = Boards.Stage();
        var grid = Boards.Of(board, "P Jelly Red; S Bomb Horizontal; V Bomb Vertical; Q Bomb Square; X Bomb Cross; C Bomb Color; D Bomb Dye; F Fish Red; L Jelly Red, Chain; U Jelly Red, curtain closed");

        Assert.Equal(type, SwapablePair.GetSwapType(grid[0, 0], grid[0, 1]));
        Assert.Equal(type, SwapablePair.GetSwapType(grid[0, 1], grid[0, 0]));
    }

    [Fact]
    public void A_curtain_does_not_count_while_a_shuffle_includes_what_it_hides()
    {
        using var stage = Boards.Stage();
        var grid = Boards.Of("r U", "U Jelly Blue, curtain closed");
        Engine.Instance.round.shuffleType = ShuffleType.ContainCellsUnderCurtains;
        Assert.Equal(SwapType.Normal, SwapablePair.GetSwapType(grid[0, 0], grid[0, 1]));
    }

    [Fact]
    public void Stronger_swaps_weigh_more()
    {
        (string Board, int Row, int Col, int ToRow, int ToCol)[] fromStrongest =
        [
            ("r b - @", 0, 2, 0, 3),                    // a rocket and a rainbow bomb
            ("r r b / b b r", 0, 2, 1, 2),              // a match of three on both sides
            ("r r b r / g y r g", 0, 2, 1, 2),          // four in a row make stripes
            ("r r b / g y r", 0, 2, 1, 2),
            ("r b - g", 0, 2, 0, 3),                    // a rocket that only moves
        ];
        var weights = fromStrongest.Select(Weight).ToArray();
        Assert.Equal(weights.Distinct().OrderDescending(), weights);

        static int Weight((string Board, int Row, int Col, int ToRow, int ToCol) swap)
        {
            using var stage = Boards.Stage();
            var grid = Engine.Instance.grid = Boards.Of(swap.Board);
            return Engine.Instance.TrySwapping(grid[swap.Row, swap.Col]!, grid[swap.ToRow, swap.ToCol]!)!.weight;
        }
    }

    [Theory]
    [InlineData(BombType.Horizontal, 5)]
    [InlineData(BombType.Vertical, 8)]
    public void A_square_bomb_clears_three_lines_the_way_its_line_bomb_points(BombType line, int left)
    {
        using var board = new ShownBoard("T T T T T / T T T T T / T T T T T / T T T T T", "T TrainTicket");
        ElementModel[] pair = [ElementModel.CreateBomb(BombType.Square, ElementColor.None), ElementModel.CreateBomb(line, ElementColor.None)];
        foreach (var bomb in pair)
            bomb.SetPosition(2, 2);
        Engine.Instance.isStable = false;
        Engine.Instance.Begin(new ElimSquareStripedCmd(pair[0], pair[1], null));
        board.Settle();
        Assert.Equal(left, board.Model.ActiveCells().Count(static cell => cell.HasElement));
    }

    [Fact]
    public void A_wide_blast_stays_within_the_part_of_the_board_that_is_in_play()
    {
        const string Legend = "T TrainTicket; W wall Left hp 1";
        using var board = new ShownBoard("T T T T T / T T T T TW / T T T T T", Legend);
        board.Model.activeRange = new(0, 0, 3, 3);
        Engine.Instance.isStable = false;
        Engine.Instance.Begin(new ElimSquareStripedCmd(1, 2));
        board.Settle();
        Assert.Equal(Boards.Tidy("_ _ _ T T / _ _ _ T T / _ _ _ T T"), Boards.Text(board.Model, Legend));
        Assert.NotNull(board.Model.GetBorder(1, 4, Direction.Left));
    }

    /// <summary>Two clovers send out five; a rocket that one takes along clears a line where something is wanted.</summary>
    [Theory]
    [InlineData("F F", 5)]
    [InlineData("F H", 12)]
    [InlineData("Q F", 8)]
    public void A_clover_swapped_with_another_special_piece_takes_it_along(string pair, int atLeast)
    {
        using var board = new ShownBoard($"r b g y r b / b g y r b g / g y r b g y / y r b g y r / b g y r b g / {pair} r b g y",
            "F Fish Red; H Bomb Horizontal; Q Bomb Square");
        board.ShowEffects();
        var before = board.Model.ActiveCells().Count(static cell => cell.element is { isJelly: true });
        Assert.NotNull(Engine.Instance.TrySwapping(board.Cell(0, 0), board.Cell(0, 1)));
        board.Swap(0, 0, 0, 1);
        board.Settle();
        Assert.InRange(before - board.Model.ActiveCells().Count(static cell => cell.element is { isJelly: true }), atLeast, before);
        Assert.Equal("", board.Differences());
    }
}
