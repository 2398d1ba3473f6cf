namespace Tolmira.Tests.Board.Model;

public class GridModelTests
{
    [Theory]
    [InlineData("r r b r / b g _ r~", "r r b r\nb g _ r~")]
    [InlineData("1: r - / 0: . @", "r -\n. @")]
    public void A_drawn_board_prints_as_it_was_drawn(string drawn, string printed)
    {
        using var stage = Boards.Stage();
        Assert.Equal(printed, Boards.Text(Boards.Of(drawn)));
    }

    [Theory]
    [InlineData("v / r / r / r / r / r", "4,0", "0,0", "4 3 2 1 0")]
    [InlineData("v / r / r / S / r / r", "4,0", "0,0", "3 2 0 1 0")]        // a shaft is passed through and stands on no path
    [InlineData("v / r / r / . / r / r", "4,0 1,0", "3,0 0,0", "1 0 . 1 0")]
    [InlineData("v / r / r / rW / rW", "3,0 1,0", "2,0 0,0", "1 0 1 0")]    // a path never crosses the water's surface
    [InlineData("v / r / r / v2r / r", "3,0", "0,0", "3 2 1 0")]            // a generator below takes what comes from above
    public void Fall_paths_run_from_generators_down(string drawn, string heads, string tails, string weights)
    {
        using var stage = Boards.Stage();
        var board = Boards.Of(drawn, "S shaft; W water");

        Assert.Equal(heads, Places(board.heads));
        Assert.Equal(tails, Places(board.tails));
        Assert.Equal(weights, string.Join(' ', board.cells.AsEnumerable().Reverse().Select(row => row[0]?.posWeight.ToString() ?? ".")));
    }

    [Fact]
    public void The_path_built_first_keeps_a_cell_that_two_paths_reach()
    {
        using var stage = Boards.Stage();
        var board = Boards.Of("v v / r rI / rO r / r r", "I teleporter 3; O teleporter 4");

        // Both (2,0) and the teleporter's entrance lead to (1,0). The left path was built first, so the right one ends at the entrance.
        Assert.Equal(board[2, 0], board[1, 0]!.prev);
        Assert.Null(board[2, 1]!.next);
        Assert.Contains(board[2, 1]!, board.tails);
        Assert.True(board.TwoCellLinkedByPortal(board[2, 1], board[1, 0]));
    }

    [Fact]
    public void A_path_that_comes_back_to_itself_ends()
    {
        using var stage = Boards.Stage();
        var board = Boards.Of("v / rO / r / rI", "I teleporter 1; O teleporter 2");

        Assert.Equal("2,0", Places(board.heads));
        Assert.Equal("0,0", Places(board.tails));
        Assert.Equal(2, board[2, 0]!.posWeight);
    }

    [Theory]
    [InlineData("_ _ / _= _", false)]       // the bottom edge
    [InlineData("_ _ / _^ _", false)]       // above: the way round the other corner is open
    [InlineData("_ _ / _^] _", true)]
    [InlineData("_] _ / _^ _", false)]      // both walls stand on the same way
    [InlineData("_] _ / _] _", true)]
    public void A_diagonal_step_is_stopped_when_both_ways_round_are(string drawn, bool blocked)
    {
        using var stage = Boards.Stage();
        var board = Boards.Of(drawn, "^ wall Up");

        Assert.Equal(blocked, board.IsBorderBlock(board[0, 0], board[1, 1]));
    }

    [Fact]
    public void Walls_are_found_by_side_and_by_rectangle_and_stand_again_at_the_next_play()
    {
        using var stage = Boards.Stage();
        var conf = Boards.Config("_ _ / _B _=", "B wall Right hp 1");
        var board = GridModel.Create(conf);

        var wall = board.GetBorder(0, 0, Direction.Right)!;
        Assert.Equal(wall, board.GetBorder(0, 1, Direction.Left));
        Assert.Equal([wall], board.GetRectBorders(0, 1, 0, 1, hasOutSide: false));
        Assert.Equal(2, board.GetRectBorders(0, 1, 0, 1, hasOutSide: true).Count);
        Assert.Equal(2, board.GetRectBorders([board[0, 1]!, board[1, 0]!], hasOutSide: true).Count);
        Assert.False(wall.CanRemove);
        wall.Hp--;
        Assert.True(wall.CanRemove);
        Assert.True(board.SetBorder(wall.key1, wall.key2, wall));
        Assert.True(board.RemoveBorder(wall.key1, wall.key2));
        Assert.False(board.RemoveBorder(wall.key1, wall.key2));
        Assert.False(board.SetBorder(wall.key1, wall.key2, wall));

        Assert.Equal(1, GridModel.Create(conf).GetBorder(0, 0, Direction.Right)!.Hp);
    }

    [Fact]
    public void A_large_piece_fills_its_cells_and_a_curtain_covers_nine()
    {
        using var stage = Boards.Stage();
        var board = Boards.Of("_ _ _ / _ _ _ / TC _ _", "T Table; C curtain closed");

        var table = board[0, 0]!.element;
        Assert.All([board[0, 1]!, board[1, 0]!, board[1, 1]!], cell => Assert.Equal(table, cell.element));
        Assert.True(board[0, 0]!.IsBigElementCellAnchor());
        Assert.True(board[1, 1]!.HasBigElementCellAndNotAnchor());
        Assert.True(board[1, 1]!.isForbidReceive);
        Assert.Equal(board[0, 0]!.Curtain, board[2, 2]!.Curtain);
    }

    [Theory]
    [InlineData(9, 9, 4, 4, 0)]
    [InlineData(10, 9, 4, 4, 1)]
    [InlineData(9, 10, 4, 4, 4)]
    [InlineData(10, 10, 4, 4, 6)]
    public void A_board_without_camera_points_has_one_in_its_middle(int rows, int cols, int row, int col, int offset)
    {
        using var stage = Boards.Stage();
        var line = string.Join(' ', Enumerable.Repeat("r", cols));
        var point = Assert.Single(Boards.Config(string.Join('/', Enumerable.Repeat(line, rows))).gridTargets).Value;

        Assert.Equal((row, col, offset), (point.row, point.col, point.offset));
    }

    [Fact]
    public void Doors_are_served_by_sub_type_then_place()
    {
        using var stage = Boards.Stage();
        var board = Boards.Of("_ _ _ _ _ _ / B _ A _ B _", "A Door subType 1 hp 2; B Door subType 2 hp 1");

        ElementModel Door(int col) => board[0, col]!.element!;
        Assert.Equal([Door(2), Door(2), Door(0), Door(4), null], Enumerable.Range(0, 5).Select(_ => board.GetDoor()));
    }

    [Fact]
    public void Telephones_ring_in_turn_and_a_dead_one_leaves_the_ring()
    {
        using var stage = Boards.Stage();
        var board = Boards.Of("B A", "A Telephone subType 1; B Telephone subType 2");
        var (first, second) = (board[0, 1]!.element!, board[0, 0]!.element!);

        Assert.True(board.IsCurrentTelephone(first) && !first.isInvincible && second.isInvincible);
        first.Eliminate();
        board.NextTelephone();
        Assert.True(board.IsCurrentTelephone(second) && !second.isInvincible);
        Assert.Single(board.telephoneSorted);
        second.Eliminate();
        board.NextTelephone();
        board.NextTelephone();                          // again after the last one has gone
        Assert.Empty(board.telephoneSorted);
    }

    [Fact]
    public void Conveyor_pieces_form_a_closed_belt()
    {
        using var stage = Boards.Stage();
        var board = Boards.Of("_A _B / _D _C", "A conveyor Up Right; B conveyor Right Down; C conveyor Down Left; D conveyor Left Up");

        var belt = Assert.Single(board.conveyorBelts!);
        Assert.Equal("0,0 1,0 1,1 0,1", Places(belt.conveyorCells));
        Assert.True(belt.isActive);
    }

    [Theory]
    [InlineData(". r . / . S r / . . .", true)]
    [InlineData(". r . / . r . / . r .", false)]            // above and below, but nothing beside
    [InlineData(". S . / r r r / . . .", false)]
    public void A_corner_is_seen_between_two_neighbours(string drawn, bool seen)
    {
        using var stage = Boards.Stage();
        Assert.Equal(seen, Boards.Of(drawn, "S shaft").HasVisibleAngle(1, 1));
    }

    [Fact]
    public void Ranges_overlap_in_a_range_or_not_at_all()
    {
        var range = GridRange.Get(new GridPosition(3, 1), new GridPosition(2, 4));
        Assert.Equal(new(2, 1, 2, 4), range);
        Assert.Equal(new(3, 4, 1, 1), range.intersection(new(3, 4, 5, 5)));
        Assert.True(range.isValid);
        Assert.False(range.intersection(new(4, 1, 2, 4)).isValid);
        Assert.True(range.Contains(GridRange.Get(2, 3, GridSize.foursquare)));
        Assert.False(GridRange.Get(2, 1, GridSize.zero).Contains(2, 1));
    }

    static string Places(IEnumerable<CellModel> cells) => string.Join(' ', cells.Select(cell => $"{cell.row},{cell.col}"));
}
