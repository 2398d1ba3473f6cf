namespace Tolmira.Tests;

public class RandomLevelTests
{
    [Fact]
    public void Every_level_ends_and_leaves_its_board_in_order() => Play(1000, seed =>
    {
        using var stage = Boards.Stage(seed);
        // Slow machines give long frames.
        var player = new LevelPlayer(stage, new LevelModel(RandomLevels.Create(seed, mechanics: true), 0), seed, frame: seed % 5 == 0 ? 0.1f : 1 / 60f);
        player.AtRest = new BoardCheck().Run;
        player.PlayAll(best: seed % 2 == 0);
    });

    /// <summary>Developers may switch the game to its other rules, and levels have to end by those as well.</summary>
    [Fact]
    public void By_the_other_rules_levels_end_as_well() => Play(100, seed =>
    {
        using var stage = Boards.Stage(seed);
        GameConfig.JOV_TYPE = 1;
        var player = new LevelPlayer(stage, new LevelModel(RandomLevels.Create(seed, mechanics: true), 0), seed) { AtRest = new BoardCheck().Run };
        player.PlayAll(best: seed % 2 == 0);
    });

    [Fact]
    public void The_real_scene_shows_what_is_on_the_board() => Play(40, seed =>
    {
        using var stage = Start(seed);
        Enter(stage, 1, RandomLevels.Create(seed, mechanics: true)).PlayAll(best: false);
    });

    /// <summary>
    /// Plays each level, in its real scene, that holds something which none before it did. Made-up levels must hold all of it, too.
    /// </summary>
    [Fact]
    public void Everything_that_levels_hold_can_be_played_to_the_end()
    {
        var seen = new HashSet<string>();
        var levels = 1;
        for (var index = 0; index < levels; index++)
        {
            using var stage = Start(index);
            levels = GameConfig.Instance.levelIdList.Count;
            var number = GameConfig.Instance.levelIdList[index];
            GameConfig.Instance.GetLevel(number)!.SetSeeds(GameConfig.Instance.GetConfig("level" + number)!["seeds"]);
            if (Kinds(GridModel.Create(GameConfig.Instance.GetLevel(number)!.seeds![0].grids[0])).Count(seen.Add) == 0)
                continue;
            Enter(stage, number).PlayAll(best: true);
            Assert.True(GameManager.Instance.GameResult == GameResult.Pass || LevelController.Current!.PlayStep == LevelPlayStep.Ended, $"level {number}");
        }

        using var drawing = Boards.Stage();
        seen.ExceptWith(Enumerable.Range(0, 200).SelectMany(static seed => Kinds(GridModel.Create(RandomLevels.Create(seed, mechanics: true).seeds![0].grids[0]))));
        seen.Remove("points 2");                // made-up boards have no more than one camera point
        Assert.True(seen.Count == 0, $"Levels hold these, but RandomLevels never draws them: {string.Join(", ", seen)}");
    }

    static List<string> Kinds(GridModel board) =>
    [
        $"points {Math.Min(2, board.cameraTargets.Count)}", $"lifts {board.portals.Count > 0}", $"walls {board.borders.Count > 0}",
        $"belts {board.AllCells().Any(static cell => cell.conveyor is not null)}",
        .. board.AllCells().SelectMany(static cell => (Enum?[])[cell.element?.type, cell.obstacle?.type, cell.addition?.type]).Select(static type => $"{type}"),
        .. board.collections.Select(static hidden => $"{hidden.type}"),
    ];

    /// <summary>Nothing is left to find in the first part of the board, so the camera goes on when the board has settled.</summary>
    [Fact]
    public void Special_pieces_come_along_when_the_camera_moves_on()
    {
        using var stage = Start(1);
        CheckSecondPart(Enter(stage, 1, Journey()));
    }

    [Fact]
    public void A_board_without_a_picture_is_played_part_by_part_as_well()
    {
        using var stage = Boards.Stage();
        CheckSecondPart(new LevelPlayer(stage, new LevelModel(Journey(), 0)));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(3, 3)]
    public void The_camera_leaves_when_it_is_asked_to_but_never_at_once(float delay, int seconds)
    {
        using var stage = Boards.Stage();
        var level = new LevelModel(Journey(), 0);
        _ = new SceneObject("Level").Add(new LevelController { level = level });
        Engine.Instance.Init(level);
        Engine.Instance.grid = level.currentGrid;
        Engine.Instance.isStable = false;
        Assert.True(Engine.Instance.TriggerCameraTrack(delay));
        stage.Step(0.25f, 4 * seconds - 1);
        Assert.Equal(0, level.currentGrid.activeRange.minCol);
        stage.Step(0.25f, 2);
        Assert.Equal(JourneyWidth / 2, level.currentGrid.activeRange.minCol);
    }

    const int JourneyWidth = 24;

    static LevelConfig Journey()
    {
        List<string> rows = [.. Enumerable.Repeat(string.Join(' ', Enumerable.Repeat("*", JourneyWidth)), 7)];
        rows.Insert(0, string.Join(' ', Enumerable.Repeat("v", JourneyWidth)));
        rows.Add("* * * * * * *1 * * * * * * * * * * * *2 * * * * *");
        rows.Add("- # @ * * * * * * * * * * * M * * * * * * * * *");
        return Boards.LevelConfig(string.Join(" / ", rows), "M MusicNote; 1 camera 1; 2 camera 2", 20, "",
            new TargetConfig(ItemType.Element, (int)ElementType.MusicNote, 1, ElementColor.None));
    }

    static void CheckSecondPart(LevelPlayer player)
    {
        var grid = Engine.Instance.grid;
        Assert.Equal(JourneyWidth / 2, grid.activeRange.minCol);
        Assert.Equal(3, grid.ActiveCells().Count(static cell => cell.element is { isBomb: true }));
        Assert.Equal(3, grid.AllCells().Count(static cell => cell.element is { isBomb: true }));        // none stays behind unseen
        Assert.True(player.PlayMove(best: true));
    }

    static RunningStage Start(int seed)
    {
        var stage = new RunningStage(Game.Options with { Strict = true, Seed = seed });
        Until(stage, static () => Scenes.Current == nameof(SceneType.HomeScene));
        return stage;
    }

    /// <param name="instead">A level to play in the place of the game's own.</param>
    static LevelPlayer Enter(RunningStage stage, int number, LevelConfig? instead = null)
    {
        UserConfig.Instance.LevelPlay = number;
        GameManager.Instance.GotoLevelScene(number);
        var level = GameConfig.Instance.GetLevel(number)!;
        if (instead is not null)
        {
            level.moves = instead.moves;
            level.targets.Clear();
            level.targets.AddRange(instead.targets);
        }
        Until(stage, () =>
        {
            level.seeds = instead?.seeds ?? level.seeds;        // entering the level reads the level's own seeds once more
            return !GameManager.Instance.HasLoadingScene;
        });
        Assert.True(instead is null || Engine.Instance.grid.colSpan == instead.seeds![0].grids[0].colSpan);
        return new LevelPlayer(stage, LevelController.Current!, number) { AtRest = new BoardCheck().Run };
    }

    static void Until(RunningStage stage, Func<bool> reached)
    {
        for (var frames = 0; !reached(); frames++)
        {
            Assert.True(frames < 1000);
            stage.Step(1 / 60f);
        }
    }

    static void Play(int count, Action<int> play)
    {
        List<string> faults = [];
        for (var seed = 0; seed < count && faults.Count < 3; seed++)
        {
            try
            {
                play(seed);
            }
            catch (Exception fault)
            {
                faults.Add($"level {seed}: {RandomLevels.Draw(seed, mechanics: true)}\n{fault}\n");
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
