namespace Tolmira.Tests;

public class BonusTests
{
    const string Plain = "r b r b r b / g y g y g y / r b r b r b / g y g y g y";

    // Times in hundredths of a second: when bombs are on the board, when the move counter drops, when the first bomb goes off.
    [Theory]
    [InlineData(Plain, 3, "40 65 105", "20 75 115", 155, 3, 0)]
    [InlineData(Plain, 8, "40 65 105 130 140 150 160 170", "20 75 115 140 150 160 170 180", 220, 5, 3)]
    [InlineData("r b W W / W W W W", 4, "40 65", "20 75 115 140", 115, 2, 0)]       // more moves than plain pieces
    [InlineData("r - b r / b r b r", 0, "", "", 60, 0, 0)]
    public void Moves_turn_into_bombs_that_go_off(string board, int moves, string bombTimes, string moveTimes, int firstBlast, int crosses, int squares)
    {
        using var stage = Boards.Stage();
        var level = Boards.Level(board, "W Waffle hp 3", moves);
        var engine = Start(level);
        var (bombs, drops) = (new List<int>(), new List<int>());
        var (most, left, blast) = (Count(level, _ => true), moves, 0);
        var kinds = (crosses: 0, squares: 0);
        engine.StartRoutine(engine.ShowGrandFinalBoom());
        stage.Step(0.01f);      // the routine waits for one frame

        for (var time = 0; time < 250; time++)
        {
            var now = Count(level, _ => true);
            for (; most < now; most++)
                bombs.Add(time);
            for (; left > level.moves; left--)
                drops.Add(time);
            if (engine.round.isAnyBombExploded && blast == 0)
                blast = time;
            if (blast == 0)
                kinds = (Count(level, bomb => bomb.isCrossBomb), Count(level, bomb => bomb.isSquareBomb));
            stage.Step(0.01f);
        }

        AssertNear(bombTimes, bombs);
        AssertNear(moveTimes, drops);
        Assert.InRange(blast, firstBlast - 1, firstBlast + 4);
        Assert.Equal((crosses, squares), kinds);
    }

    [Fact]
    public void Bombs_go_off_until_none_is_left()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("v v v v v v / " + Plain, moves: 12);
        var engine = Start(level);
        engine.StartRoutine(engine.ShowGrandFinalBoom());
        stage.Step(1 / 60f, 2);
        for (var frames = 0; engine.isRoundRunning && frames < 10_000; frames++)
            stage.Step(1 / 60f);

        Assert.True(engine.state == EngineState.RoundEnded);
        Assert.Equal(0, level.moves);
        Assert.Equal(0, Count(level, _ => true));
    }

    [Fact]
    public void Colour_bombs_go_first_and_dead_pieces_cost_no_time()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("- # @ | r");
        Start(level);
        var pieces = Enumerable.Range(0, 4).Select(col => level.currentGrid[0, col]!.element!).ToList();
        pieces[3].hp = 0;
        var cmd = new TriggerBombCmd([.. pieces], 0.3f);
        cmd.Start();
        cmd.Update(0.01f);
        Assert.True(pieces[2].isDead);
        Assert.Equal([false, false], pieces.Take(2).Select(piece => piece.isDead));
        cmd.Update(0.31f);
        Assert.Equal([false, false], pieces.Take(2).Select(piece => piece.isDead));
        cmd.Update(0.01f);
        Assert.Equal([false, true], pieces.Take(2).Select(piece => piece.isDead));
    }

    static Engine Start(LevelModel level)
    {
        new SceneObject("Level").Add(new LevelController { level = level, PlayStep = LevelPlayStep.JammingTime });
        return Engine.Instance;
    }

    static int Count(LevelModel level, Func<ElementModel, bool> filter) =>
        level.currentGrid.cells.SelectMany(row => row).Count(cell => cell?.element is { isBomb: true } bomb && filter(bomb));

    static void AssertNear(string expected, List<int> times)
    {
        var wanted = expected.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).ToList();
        Assert.Equal(wanted.Count, times.Count);
        Assert.All(wanted.Zip(times), pair => Assert.InRange(pair.Second, pair.First - 1, pair.First + 3));
    }
}
