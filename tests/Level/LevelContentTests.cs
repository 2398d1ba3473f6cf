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
    public void Every_level_keeps_the_rules_and_none_is_missing_on_the_road()
    {
        using var stage = Loaded();
        Assert.Equal(Enumerable.Range(1, LevelSetConfig.Current.MaxOpenedLevel), GameConfig.Instance.levelIdList);
        string[] faults = [.. LevelCheck.All()];
        Assert.True(faults is [], string.Join('\n', faults));
    }

    /// <summary>
    /// One of many tries has to win: by a player who takes the hints or by the robot, and for a puzzle that leads both astray, by one who tries
    /// anything.
    /// </summary>
    [Fact]
    public void Every_level_can_be_won()
    {
        const int hinted = 40, tries = 400;
        List<(int Id, string Entry, string File)> levels;
        using (Loaded())
            levels = [.. GameConfig.Instance.GetConfig("DataAllLevel-levels")!.RequireList("levels")
                .Select(static entry => (entry!.GetInt("id", 0), TolmiraJSON.Serialize(entry, true), Assets.Text("Data/level" + entry.GetInt("id", 0))!))];
        var lost = levels.AsParallel().Where(static level => !Enumerable.Range(0, tries).Any(game => IsWon(level.Entry, level.File, game)));
        Assert.Empty(lost.Select(static level => level.Id).Order());

        static bool IsWon(string entry, string file, int game)
        {
            using var stage = Boards.Stage(game);
            var config = new LevelConfig(TolmiraJSON.Deserialize(entry, false)!);
            config.SetSeeds(TolmiraJSON.Deserialize(file, false)!["seeds"]);
            var level = new LevelModel(config, config.seeds![game % config.seeds.Count].seedId);
            var play = new SceneObject("Level").Add(new LevelController { level = level });
            var player = new LevelPlayer(stage, play, game) { SkipsBonus = true, AtRest = new BoardCheck().Run };
            if (game >= hinted || game % 2 == 0)
                player.PlayAll(best: game < hinted);
            while (play.IsOperatable(false))
                player.Play(() => LevelRobot.DoSimSwap(play));
            return level.isComplete;
        }
    }

    /// <summary>After the swaps that a lesson shows, the right piece must lie where the next lesson points.</summary>
    [Theory]
    [InlineData(1, "3,2 3,3")]
    [InlineData(2, "3,2 3,3 Horizontal 2,3", "2,3 3,3", "3,10 4,10 Vertical 3,10")]
    [InlineData(3, "4,4 5,4 Square 3,4", "3,4 4,4", "0,3 1,3 Square 1,3")]
    [InlineData(4, "3,0 4,0 Cross 1,0", "1,0 1,1", "4,6 5,6 Cross 2,6")]
    [InlineData(5, "5,4 6,4 Color 5,4", "5,4 4,4")]
    [InlineData(6, "3,4 4,4")]
    [InlineData(7, "5,4 6,4")]
    [InlineData(10, "5,4 6,4")]
    [InlineData(14, "1,4 2,4")]
    [InlineData(20, "5,4 6,4")]
    [InlineData(24, "5,4 6,4")]
    [InlineData(30, "6,3 6,4")]
    [InlineData(55, "5,4 6,4")]
    [InlineData(168, "5,4 6,4")]
    [InlineData(233, "5,4 4,4")]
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
    [InlineData("moves: 3\ntargets: 3 Jelly Red\ndrops: r k\nk = Key Red", "line 4: \"k\" has been used above, where it still meant something else")]
    [InlineData("moves: 3\ntargets: 3 Sofa", "line 2: \"Sofa\" begins with nothing that a cell can hold")]
    [InlineData("moves: 3\ntargets: 3 Jelly Red\nboard:\n 1: r r\n 1: b b", "line 5: this is row 0, not 1")]
    [InlineData("moves: 3\ntargets: 3 Jelly Red\nboard:\n r r r\n 0 1", "line 5: 2 column numbers below 3 columns")]
    [InlineData("moves: 3\ntargets: 3 Jelly Red\n  r r", "line 3: an indented line belongs to a board, and none has begun")]
    public void A_slip_in_a_map_is_told_with_its_place(string map, string message) =>
        Assert.Equal(message, Assert.Throws<MapFault>(() => LevelMap.Read(1, map)).Message);

    [Fact]
    public void A_level_may_have_the_older_generators()
    {
        using var stage = Boards.Stage();
        var map = LevelMap.Read(1, """
            moves: 9
            targets: 3 Jelly Red
            drops.UseNewMethod: false
            seed.generators: [{"id": 1, "elements": [{"type": 1}]}]
            board:
              v
              r
            """);
        Assert.Equal([], LevelCheck.Faults(new(Boards.Json(map.entry)), Boards.Json(map.seeds)));
    }

    /// <summary>Draws a level with one fault; the settings stand after the board.</summary>
    /// <param name="everyCell">How many faults come, if more than one; -1 for a fault in a seed's record, -2 for one of the whole level.</param>
    [Theory]
    [InlineData("v . / r b / b r", "board 1, cell (1, 1): the top of its column, but nothing drops in there")]
    [InlineData(". v . / . r . / . . . / . b .", "board 1, cell (0, 1): it lies below a hole, and nothing can slide in from the sides")]
    [InlineData("v/r/r/r/r/r/r/r/r/r/r", "board 1, cell (9, 0): the camera never shows it, and 1 such cells in all: its window has 9 × 12")]
    [InlineData("v v / r r / T b", "board 1, cell (0, 0): Table needs 2 × 2 free cells up and right of it")]
    [InlineData("v v / r rI / r r", "board 1, cell (1, 1): teleporter 1 leads nowhere: its other end has the id 2")]
    [InlineData("v v / r b / rD b", "board 1, cell (0, 0): a ToyDuck with nothing over it is collected at once")]
    [InlineData("v v / r b / r bD~", "board 1, cell (0, 1): the ToyDuck there reaches (0, 2), where there is no cell")]
    [InlineData("v v / r M", "board 1, cell (0, 1): this lawnmower has no direction: Up, Down, Left or Right")]
    [InlineData("v v / t K", "board 1, cell (0, 1): this carriage belongs to no train: they stand at the beginning of the road, without a gap")]
    [InlineData("v v v / re rz re", "board 1, cell (0, 2): the road leads Right, and none goes on there")]
    [InlineData("v v / r S", "board 1, cell (0, 1): the station doesn't stand at the end of the road")]
    [InlineData("v / r~", "board 1, the camera's tour names point 4, which is not there", "board.cameraMoveSequenceLevelBegin: \"0|-4\"")]
    [InlineData("v / C", "[GridModel InitCells] the curtain at [GridPosition:(0,0)] reaches (0, 1), where there is no cell.", "", 8)]
    [InlineData("v / r", "board 1: cell (0, 0): \"element\": \"type\" is missing", "board.cells: [{\"element\": {}}]", -1)]
    [InlineData("v / r", "\"initUnmatch\": \"Red\" is missing", "seed.initUnmatch: {\"Red\": null}", -1)]
    [InlineData("v / r", "\"initUnmatch\": entry 1: \"weight\" is missing", "seed.initUnmatch: [{\"color\": 1, \"weight\": 5}, {\"color\": 2}]", -1)]
    [InlineData("v / r", "\"initUnmatch\": entry 0: there is no colour 99", "seed.initUnmatch: [{\"color\": 99, \"weight\": 5}]", -1)]
    [InlineData("v v / r u", "board 1, cell (0, 1): this alarm clock begins with 0, not with a number from 1 to 99")]
    [InlineData("v v / r w", "board 1, cell (0, 1): this watch grants 4 moves, not 1, 2, 3 or 5")]
    [InlineData("v / r", "drops: without one on the board, alarm clocks need a number from 1 to 99", "x = Clock Red\ndrops: r x")]
    [InlineData("v / r", "drops: a watch grants 0 moves, not 1, 2, 3 or 5", "x = AddStep\ndrops: r x")]
    [InlineData("v / r", "drops: a Jelly without a colour can never be matched", "drops: r *")]
    [InlineData("v / r", "generator 1: its limit for Waffle belongs to nothing that drops", "limits: W max 2 perRound 1")]
    [InlineData("v / r", "generator 1: \"max\" for Jelly Red is counted when a round begins, so it needs \"perRound\" beside it", "limits: r max 2")]
    [InlineData("v / r", "3 Jelly Red are wanted, and its boards give 1", "drops: b g")]
    [InlineData("v / r~~", "\"all IceLayer\" is met after 1 of 2 hits: write \"2 IceLayer\"", "targets: all IceLayer")]
    [InlineData("v / r~~", "3 IceLayer are wanted, and its boards give 2", "targets: 3 IceLayer")]
    [InlineData("v / r", "0 moves: it is lost before it begins", "moves: 0", -2)]
    [InlineData("v v / N r", "its notes have no exit")]
    [InlineData("v v / f r", "its fairy has no house to go to", "targets: all Fairy")]
    [InlineData("v v / * * / _ _ / O _", "its doors take 1 keys, and there are 0")]
    [InlineData("v / r / KR", "there is no ticket for its train")]
    [InlineData("v / r / U", "cell (0, 0): this Lawnmower waits for Purple, and nothing Purple drops")]
    [InlineData("v / B", "board 1, cell (0, 0): a Book belongs to no level")]
    [InlineData("v v / r r= / r] b", "board 1, cell (0, 1): walls keep everything from falling in there, and into 1 such cells in all")]
    [InlineData("v v / * * / _ _ / T_b _", "board 1, cell (0, 0): this Table is larger than a cell, and a belt would tear it apart")]
    [InlineData("v / r~", "Honey is never counted", "targets: 9 Honey")]
    [InlineData("v / r~ / r1 / r / r / r / r / r / r / r / r / r2 / r", "board 1, the picture moves on when notes or letters are gone, and none are wanted")]
    [InlineData("v v / r r / s s", "5 Stone are wanted, and its boards give 4", "targets: 5 Stone")]
    [InlineData("v v / r r / s s", "3 Stone are wanted, and 1 more would be left over", "targets: 3 Stone")]
    [InlineData("v / r / A", "\"all AntiqueBox\" is met after 1 of 2 hits: write \"2 AntiqueBox\"", "targets: all AntiqueBox")]
    [InlineData("v / c / r", "9 RedCarpet are wanted, and its boards give 0", "targets: 9 RedCarpet")]
    [InlineData("v v / r r / _ _ / F _", "board 1, cell (0, 0): this Table goes after 1 of 8 hits: write \"hp 8\"")]
    [InlineData("v v v / r N r / r r rX / r r .", "board 1, cell (0, 1): a note that comes there needs an exit, and 2 such cells in all")]
    [InlineData("v v / N r / r] r / . rX", "board 1, cell (1, 0): a note that comes there needs an exit, and 1 such cells in all")]
    [InlineData("v v / r N= / rX rX", "board 1, cell (1, 1): a note that comes there needs an exit, and 1 such cells in all")]
    [InlineData(
        "v v v . v v v / r b r . r b r / r b r . r b r / b r b . b r b",
        "board 1, cell (0, 0): nothing joins this part of 9 cells to the others, and 2 moves on average leave it without any at times", "", 2)]
    [InlineData("v / r", "hidden toys: \"ToyDuck_1_2\" must name the larger span first, or all toys vanish", "seed.collR: {\"ToyDuck_1_2\": 1}")]
    public void A_level_that_breaks_a_rule_is_told_where_and_why(string board, string fault, string setting = "", int everyCell = 0)
    {
        using var stage = Boards.Stage();
        var drawn = string.Concat(board.Split('/').Select(row => "\n  " + row));
        const string legend = "T = Table hp 8\nI = teleporter 1\nD = ToyDuck 1x2\nC = curtain closed\nW = Waffle\nM = Lawnmower Red\nf = Fairy\n"
            + "U = Lawnmower Purple direction Up\nN = MusicNote\nO = Door\nt = TrainTicket\nB = Book\n_b = conveyor Right Right\n"
            + "R = road None None\ne = road None Right\nz = road Left None\n1 = camera 1\n2 = camera 2\nK = TrainCarriage\n"
            + "S = TrainStation\ns = Stone hp 2\nA = AntiqueBox hp 2\nc = RedCarpetRolls\nF = Table\nX = exit\nu = Clock Red\nw = AddStep subType 4\n";
        var map = LevelMap.Read(1, $"moves: 9\ntargets: 3 Jelly Red\n{legend}board:{drawn}\n{setting}");

        var faults = LevelCheck.Faults(new(Boards.Json(map.entry)), Boards.Json(map.seeds));
        Assert.Equal(everyCell > 0 ? everyCell : 1, faults.Count);
        Assert.Equal(everyCell switch { -1 => "seed 1: ", -2 => "", _ => "seed 0, " } + fault, faults[0]);
    }
}
