using System.Numerics;

namespace Tolmira.Tests;

public class ShuffleTests
{
    [Theory]
    [InlineData("r b r b / b r b r / g y g y / y g y g")]
    [InlineData("r b r b g / b r b r y / g y . y g / y g y g r / r b r b r")]
    [InlineData("r b r b W / b r b r W / g y g y W / y g y g W", "W Waffle hp 2")]
    [InlineData("r b r b / b r # r / g y g y / y g y g")]
    [InlineData(". . . . r . . . . / . . . g p y . . . / y p y g r p b r g / . r y gi g yi y b . / . . r p y p y . . / . g g b y g p r . / . g gI b g g yi g . / y ri y r . r b gi g / bi g . . . . . g yi", "I Container hp 2; i Container")]
    public void A_board_without_a_move_gets_one_and_no_match(string board, string legend = "")
    {
        using var stage = Boards.Stage();
        var grid = Engine.Instance.grid = Boards.Of(board, legend);
        var before = Pieces(grid);
        var fixedPieces = FixedPieces(grid);

        var cells = Engine.Instance.Shuffle();

        Assert.NotEmpty(cells);
        Assert.True(Engine.Instance.CheckSwappable(), Boards.Text(grid, legend));
        Assert.Null(new Matcher().GetCollapseMatchInfos(grid, grid.activeRange));
        Assert.Equal(before.Order(), Pieces(grid).Order());
        Assert.Equal(fixedPieces, FixedPieces(grid));
        Assert.All(cells, cell => Assert.Equal(cell.pos, cell.element!.position));
    }

    [Theory]
    [InlineData("r b / b r")]                           // too few of a colour
    [InlineData("r b g / y p n")]
    [InlineData("r . r . r")]                           // no two cells to swap
    [InlineData("W r W / r W r / W r W", "W Waffle")]
    public void A_board_that_cannot_be_helped_stays_as_it_was(string board, string legend = "")
    {
        using var stage = Boards.Stage();
        var grid = Engine.Instance.grid = Boards.Of(board, legend);
        var before = grid.cells.SelectMany(row => row).Select(cell => cell?.element).ToList();

        Assert.Empty(Engine.Instance.Shuffle());
        Assert.Equal(before, grid.cells.SelectMany(row => row).Select(cell => cell?.element));
    }

    [Fact]
    public void Random_boards_of_every_kind_are_solved_the_same_way_each_time()
    {
        string[] marks = ["r", "b", "g", "y", "p", "W", "."];
        var random = new Random(5);
        var solved = 0;
        for (var i = 0; i < 300; i++)
        {
            var rows = Enumerable.Range(0, random.Next(4, 8)).Select(_ => string.Join(' ',
                Enumerable.Range(0, 6).Select(_ => marks[random.Next(random.Next(3, marks.Length + 1))])));
            var drawn = string.Join(" / ", rows);
            var (first, found) = Solve(drawn);
            Assert.Equal(first, Solve(drawn).text);
            solved += found ? 1 : 0;
        }
        Assert.InRange(solved, 280, 300);
    }

    /// <summary>Pieces under a closed curtain may change places with others, but nobody can swap them there.</summary>
    [Fact]
    public void A_move_under_a_closed_curtain_is_none()
    {
        var random = new Random(3);
        var (solved, hopeless) = (0, 0);
        for (var i = 0; i < 300; i++)
        {
            using var stage = Boards.Stage();
            var rows = Enumerable.Range(0, 3).Select(row => string.Join(' ',
                Enumerable.Range(0, 5).Select(col => "rbgyW"[random.Next(col < 3 ? 4 : 5)] + (row == 2 && col == 0 ? "c" : ""))));
            Engine.Instance.grid = Boards.Of(string.Join(" / ", rows), "W Waffle; c curtain closed");
            Engine.Instance.round.shuffleType = ShuffleType.ContainCellsUnderCurtains;
            var found = Engine.Instance.Shuffle().Count > 0;
            Engine.Instance.round.shuffleType = ShuffleType.Normal;
            Assert.True(!found || Engine.Instance.CheckSwappable(), Boards.Text(Engine.Instance.grid));
            (solved, hopeless) = found ? (solved + 1, hopeless) : (solved, hopeless + 1);
        }
        Assert.True(solved > 50 && hopeless > 0, $"{solved} solved, {hopeless} hopeless");
    }

    /// <summary>Shuffled pieces swirl round the middle of what the camera sees, and only a whole scene has a camera.</summary>
    [Fact]
    public void Pieces_leave_the_swirl_towards_their_cells()
    {
        const int framesOfReturn = 42;                      // the last part of the way: out of the swirl and into the cell
        using var stage = new RunningStage(Game.Options with { FirstScene = null, Strict = true, Seed = 1 });
        GameConfig.Instance.Load();
        GameConfig.Instance.GetLevel(1)!.SetSeeds(GameConfig.Instance.GetConfig("level1")!["seeds"]);
        Scenes.Load(nameof(SceneType.LevelScene));
        stage.Step(1 / 60f, 300);
        var play = LevelController.Current!;
        Vector3 middle = new(play.gridCamera!.viewport.centerX, play.gridCamera.viewport.centerY, 0);
        List<CellModel> cells = [.. play.level.currentGrid.ActiveCells().Where(cell => cell.element is { isJelly: true } && At(cell) != middle)];
        SceneObject[] pieces = [.. cells.Select(cell => play.GetElementView(cell.row, cell.col)!.Object)];
        List<Vector3[]> places = [];
        new ShuffleCmd(cells).Start();
        for (var frames = 0; frames < 240; frames++)
        {
            stage.Step(1 / 60f);
            places.Add([.. pieces.Select(static piece => piece.LocalPosition with { Z = 0 })]);
        }
        foreach (var (i, cell) in cells.Index())
        {
            var leaves = places[places.FindLastIndex(all => all[i] != At(cell)) - framesOfReturn][i];
            Assert.InRange(Vector3.Dot(Vector3.Normalize(leaves - middle), Vector3.Normalize(At(cell) - middle)), 0.99f, 1.01f);
        }

        static Vector3 At(CellModel cell) => new(cell.col, cell.row, 0);
    }

    static (string text, bool found) Solve(string drawn)
    {
        using var stage = Boards.Stage();
        var grid = Engine.Instance.grid = Boards.Of(drawn, "W Waffle");
        var found = Engine.Instance.Shuffle().Count > 0;
        if (found)
            Assert.True(Engine.Instance.CheckSwappable(), Boards.Text(grid, "W Waffle"));
        return (Boards.Text(grid, "W Waffle"), found);
    }

    static List<string> Pieces(GridModel grid) =>
        [.. grid.cells.SelectMany(row => row).Where(cell => cell?.element != null).Select(cell => cell!.element!.name)];

    static List<(GridPosition, ElementModel)> FixedPieces(GridModel grid) =>
        [.. grid.cells.SelectMany(row => row).Where(cell => cell?.element is { isJelly: false }).Select(cell => (cell!.pos, cell.element!))];
}
