namespace Tolmira.Tests;

public class GridTests
{
    [Theory]
    [InlineData("a match, and what falls after it", "v v v v / r r b r / g y g y / b r b g", "2,2 2,3")]
    [InlineData("a line bomb", "v v v v / y g y g / r b r b / g - g y / y b y b", "1,1 2,1")]
    [InlineData("a square and a line bomb", "v v v v v / y g y g y / r b r b r / g # - y g / y b y b y / g y g y g", "2,1 2,2")]
    [InlineData("a cross and a square bomb", "v v v v v / y g y g y / r b r b r / g + # y g / y b y b y / g y g y g", "2,1 2,2")]
    [InlineData("a colour bomb and a line bomb", "v v v v v / y g y g y / r b r b r / g @ - y g / y b y b y / g y g y g", "2,1 2,2")]
    [InlineData("two colour bombs", "v v v v v / y g y g y / r b r b r / g @ @ y g / y b y b y / g y g y g", "2,1 2,2")]
    [InlineData("a colour bomb and a piece", "v v v v v / y g y g y / r b r b r / g @ g y g / y b y b y / g y g y g", "2,1 2,2")]
    public void The_board_shows_what_its_model_holds(string what, string drawn, string swaps)
    {
        using var board = new ShownBoard(drawn);
        Assert.Equal("", board.Differences());
        foreach (var pair in swaps.Split(' ').Select(cell => cell.Split(',').Select(int.Parse).ToArray()).Chunk(2))
        {
            board.Swap(pair[0][0], pair[0][1], pair[1][0], pair[1][1]);
            board.Settle();
            board.Wait(2);
            Assert.True(board.Differences() == "", $"{what}: {board.Differences()}");
        }
        Assert.True(board.Play.level.moves < 20, "nothing was played");
    }

    [Theory]
    [InlineData("r")]
    [InlineData("S")]
    public void What_comes_onto_the_board_is_seen_to_land(string mark)
    {
        using var board = new ShownBoard("v / _", "S Stone", drops: mark);
        Engine.Instance.Run();
        board.Wait(0.3f);
        Assert.Equal("dropped_d", ShownBoard.Plays(board.Piece(0, 0)));
    }

    [Fact]
    public void The_board_still_shows_what_its_model_holds_after_a_whole_game()
    {
        using var board = new ShownBoard("""
            v v v v v v v v v
            r g b y g r g b y
            b r g b y b r~ g r
            y # r g r g~~ y b g
            g y% b W y W g% y b
            r~ g y C W C r b~ r
            y - r g b y + g y
            b r] g y r g y r= b
            """, "C CupCake; W Waffle hp 3; % Pretzel hp 2");
        for (var move = 0; move < 15 && board.PlayAny(); move++)
        {
            board.Settle();
            board.Wait(2);
            Assert.True(board.Differences() == "", $"after move {move + 1}: {board.Differences()}");
        }
        Assert.True(board.Play.level.moves < 10, $"only {20 - board.Play.level.moves} moves were played");
    }

    [Fact]
    public void A_board_gives_back_all_it_has_borrowed()
    {
        using var board = new ShownBoard("v v v v / r b r r / y @ g y / g y C y / b g W g", "C CupCake; W Waffle hp 2");
        board.ShowEffects();
        board.Swap(2, 1, 2, 2);
        board.Settle();
        board.Wait(4);
        var pools = GameObjectPoolManager.Instance!.Pools;
        Assert.True(pools.Sum(pool => pool.countActive) >= board.Model.ActiveCells().Count(cell => cell.HasElement));
        board.Play.board.Destroy();
        board.Stage.Step(1 / 60f, 2);
        Assert.All(pools, pool => Assert.Equal(0, pool.countActive));
    }

    [Fact]
    public void A_board_at_rest_allocates_nothing()
    {
        using var board = new ShownBoard("r g b y / b @ + g / g r~ b% r / y # - W", "W Waffle hp 3; % Pretzel hp 2");
        board.Wait(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        board.Stage.Step(1 / 60f, 60);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void Each_cell_has_its_tile_and_each_item_one_view()
    {
        using var board = new ShownBoard("r g _ _ / . s T _ / r= r] c b", "s shaft; c Chain Red; T Table");
        var tiles = board.Grid.GetHolder(GridHolderType.Tiles).ToDictionary(tile => tile.Name, tile => tile.Get<WorldImage>()!.Sprite!.Pixels);
        Assert.Equal(10, tiles.Count);
        Assert.Equal((new Rect(3, 3, 100, 100), new Rect(315, 315, 100, 100)), (tiles["Tile0_0"], tiles["Tile0_1"]));
        Assert.Single(board.Grid.items.Keys.OfType<ElementModel>(), static item => item.type == ElementType.Table);
        Assert.Empty(board.Grid.items.Keys.OfType<ObstacleModel>());
    }

    [Fact]
    public void Cells_further_down_and_to_the_right_are_nearer()
    {
        using var board = new ShownBoard("r g b / b y g");
        Assert.Equal(0, board.Grid.GetZOrder(1, 0));
        Assert.Equal(-0.00002f, board.Grid.GetZOrder(1, 2), 7);
        Assert.Equal(-0.00003f, board.Grid.GetZOrder(0, 0), 7);
        Assert.Equal([.. Enumerable.Range(1, 16).Select(layer => (float)-layer)],
            Enum.GetValues<GridHolderType>().Select(layer => board.Grid.GetHolder(layer).LocalPosition.Z));
    }

    [Fact]
    public void A_model_keeps_its_first_view()
    {
        using var board = new ShownBoard("r g / b y");
        var (model, first) = (board.Cell(0, 0).element!, board.Piece(0, 0));
        var second = AssetUtility.CreateElement(model);
        Assert.Throws<ArgumentException>(() => board.Grid.AddItem(second));
        board.Grid.DestroyItem(second);
        Assert.Same(first, board.Grid.GetElement(model));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_figure_goes_back_to_its_pool_unless_its_view_takes_it_along(bool putInPool)
    {
        using var board = new ShownBoard("r g / b y");
        var (model, view) = (board.Cell(0, 0).element!, board.Piece(0, 0));
        var figure = view.pooledObj!;
        board.Grid.DestroyItem(view, putInPool);
        board.Stage.Step(0);
        Assert.Null(board.Grid.GetElement(model));
        Assert.Equal((false, putInPool), (view.Exists, figure.Exists));
    }

    /// <summary>Walls: the corner points at which something is drawn, with the walls that leave them (up, right, down, left).</summary>
    [Theory]
    [InlineData("r g b / r= g= b / r g b", "1_-1 0100, 1_1 0101, 1_3 0001")]
    [InlineData("r g / r] g / r g", "1_1 1000, 3_1 0010")]
    [InlineData("r g / r=] g / r g", "1_-1 0100, 1_1 1001, 3_1 0010")]
    public void Walls_are_lines_from_corner_to_corner(string drawn, string corners)
    {
        using var board = new ShownBoard(drawn);
        Assert.Equal(corners, Corners(board));
    }

    [Fact]
    public void A_broken_wall_leaves_only_its_neighbours()
    {
        using var board = new ShownBoard("r g b / r= g= b / r g b");
        var wall = board.Model.GetBorder(1, 0, Direction.Down)!;
        board.Model.RemoveBorder(wall.key1, wall.key2);
        Assert.False(board.Grid.RemoveBorderView(wall, destory: true), "it was drawn as a line");
        board.Stage.Step(0);
        Assert.Equal("1_1 0100, 1_3 0001", Corners(board));
    }

    [Fact]
    public void Walls_that_blasts_break_are_of_brick()
    {
        using var board = new ShownBoard("r g b / r= gB b= / r g b", "B wall Down hp 1");
        var brick = Assets.Sprite("board/wall-arm-brick");
        var corner = board.Grid.GetHolder(GridHolderType.Borders).Single(static piece => piece.Name == "border_1_1");
        Assert.Equal([true, false], new[] { 0, 1 }.Select(arm => corner.Child(arm).Get<WorldImage>()!.Sprite == brick));       // to the right, to the left
    }

    static string Corners(ShownBoard board) => string.Join(", ", board.Grid.GetHolder(GridHolderType.Borders)
        .Select(piece => piece.Name["border_".Length..])
        .Order()
        .Select(corner =>
            $"{corner} {board.Grid.GetBorderContinuousName(int.Parse(corner[..corner.IndexOf('_')]), int.Parse(corner[(corner.IndexOf('_') + 1)..]))}"));
}
