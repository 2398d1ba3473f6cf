namespace Tolmira.Tests;

/// <summary>The levels that players get: none breaks a rule, and the first ones hold what their lessons point at.</summary>
public class LevelContentTests
{
    static RunningStage Loaded()
    {
        var stage = new RunningStage(Game.Options with { FirstScene = null, Strict = true, Seed = 1 });
        GameConfig.Instance.Load();
        return stage;
    }

    static LevelConfig Level(int id)
    {
        var level = GameConfig.Instance.GetLevel(id)!;
        level.SetSeeds(GameConfig.Instance.GetConfig("level" + id)!["seeds"]);
        return level;
    }

    [Fact]
    public void Every_level_keeps_the_rules()
    {
        using var stage = Loaded();
        Assert.Equal([], GameConfig.Instance.levelIdList.SelectMany(id => LevelCheck.Faults(Level(id)).Select(fault => $"content/levels/level{id}.txt: {fault}")));
    }

    /// <summary>Cells that are swapped one after another, and the piece that must then lie where the next lesson points.</summary>
    [Theory]
    [InlineData(1, "3,2 3,3")]
    [InlineData(2, "3,2 3,3 Horizontal 2,3", "2,3 3,3", "3,10 4,10 Vertical 3,10")]
    [InlineData(3, "4,4 5,4 Square 3,4", "3,4 4,4", "0,3 1,3 Square 1,3")]
    [InlineData(4, "3,0 4,0 Cross 1,0", "1,0 1,1", "4,6 5,6 Cross 2,6")]
    [InlineData(5, "5,4 6,4 Color 5,4", "5,4 4,4")]
    [InlineData(6, "3,4 4,4")]
    public void The_first_levels_fit_their_lessons(int id, params string[] lessons)
    {
        using var stage = Loaded();
        foreach (var seed in Level(id).seeds!)
        {
            var board = GridModel.Create(seed.grids[0]);
            var engine = Engine.Instance;
            engine.grid = board;
            foreach (var lesson in lessons)
            {
                var words = lesson.Split(' ');
                var swap = engine.TrySwapping(Cell(words[0]), Cell(words[1]));
                Assert.True(swap != null, $"level {id}, seed {seed.seedId}: {lesson}");
                engine.DoSwapping(swap);
                for (var frames = 0; engine.isRoundRunning && frames < 3000; frames++)
                    stage.Step(1 / 60f);
                if (words.Length > 2)
                    Assert.Equal(words[2], ((BombType?)Cell(words[3]).element?.subType)?.ToString());
            }

            CellModel Cell(string at) => board.GetCellAt(int.Parse(at.Split(',')[0]), int.Parse(at.Split(',')[1]))!;
        }
    }

    [Theory]
    [InlineData("moves: 3", "there is no line \"targets:\"")]
    [InlineData("moves: 3\ntargets: 3 Jelly Red\nboard:\n  r r\n  b", "line 4: row 1 has 2 cells, the bottom row 1")]
    [InlineData("moves: 3\ntargets: 3 Jelly Red\nboard:\n  r Q", "line 4: cell (0, 1): \"Q\" stands neither in the legend nor among the common marks")]
    [InlineData("moves: 3\ntargets: 3 Sofa", "line 2: \"Sofa\" begins with nothing that a cell can hold")]
    [InlineData("moves: 3\ntargets: 3 Jelly Red\n  r r", "line 3: an indented line belongs to a board, and none has begun")]
    public void A_slip_in_a_map_is_told_with_its_place(string map, string message) =>
        Assert.Equal(message, Assert.Throws<MapFault>(() => LevelMap.Read(1, map)).Message);

    [Theory]
    [InlineData("v .\n  r b\n  b r", "seed 0, board 1, cell (1, 1): the top of its column, but nothing drops in there")]
    [InlineData("v\n  r\n  r\n  r\n  r\n  r\n  r\n  r\n  r\n  r\n  r", "seed 0, board 1, 10 × 1 cells: more than the window shows, and there are no camera points")]
    public void A_level_that_cannot_be_won_is_found(string board, string fault)
    {
        using var stage = Boards.Stage();
        var map = LevelMap.Read(1, "moves: 9\ntargets: 3 Jelly Red\nboard:\n  " + board);
        var level = new LevelConfig(Boards.Json(map.entry));
        level.SetSeeds(Boards.Json(map.seeds)["seeds"]);
        Assert.Equal([fault], LevelCheck.Faults(level));
    }
}
