namespace Tolmira.Tests;

public class ColorBombTests
{
    // One row: nothing falls, and what is left stands where it stood.
    [Theory]
    [InlineData("@ r b r b r b b", "", "_ r _ r _ r _ _")]              // the colour that is there most
    [InlineData("@ r b r b r b b", "Blue", "_ _ b _ b _ b b")]          // not the one that the player collects
    [InlineData("@ b b b", "Blue", "_ _ _ _")]                          // unless there is no other
    [InlineData("@ r b r b r b b @", "", "_ _ _ _ _ _ _ _ _")]          // a second bomb takes another colour
    [InlineData("@ W W", "", "_ W W")]
    [InlineData("@ rO r r", "", "_ r _ _")]                             // a covered colour does not show; the cover is hit from the side
    public void A_bomb_that_is_hit_chooses_a_colour(string board, string collected, string after)
    {
        using var stage = Boards.Stage();
        var level = Boards.Level(board, Legend, 20, "",
            collected == "" ? [] : [new TargetConfig(ItemType.Element, (int)ElementType.Jelly, 99, Enum.Parse<ElementColor>(collected))]);
        var engine = Start(level);
        engine.isStable = false;
        foreach (var cell in level.currentGrid.cells[0].Where(cell => cell!.element is { isColorBomb: true }).ToList())
            engine.Hit(cell!, ElimSource.Undefined);
        Settle(stage, engine);
        Assert.Equal(after, Boards.Text(level.currentGrid, Legend));
    }

    [Theory]
    [InlineData("@ r b r b r", "_ _ b _ b _")]
    [InlineData("@ F b r b r", "_ _ _ _ _ _")]          // red pieces become clovers, which fly at what is left
    public void Swapped_with_a_piece_it_takes_that_colour(string board, string after)
    {
        using var stage = Boards.Stage();
        var level = Boards.Level(board, Legend);
        Assert.Equal(after, Swap(stage, level));
    }

    /// <summary>The level may ask for all tags there are.</summary>
    [Fact]
    public void Tags_count_also_where_clovers_are_copied()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("@ F K b r K", "F Fish Red; K MarkedJelly Red",
            targets: new TargetConfig(ItemType.Element, (int)ElementType.MarkedJelly, 0, ElementColor.None));
        Swap(stage, level);
        Assert.True(level.isComplete);
    }

    [Theory]
    [InlineData("-", 4)]
    [InlineData("#", 4)]
    [InlineData("+", 4)]
    public void Swapped_with_a_special_piece_it_copies_that_onto_its_colour(string special, int copies)
    {
        using var stage = Boards.Stage();
        var level = Boards.Level($"g r g r g r g r / @ {special} b g b g b g", Legend);
        var engine = Start(level);
        var kind = (BombType)level.currentGrid[0, 1]!.element!.subType;
        engine.DoSwapping(engine.TrySwapping(level.currentGrid[0, 0]!, level.currentGrid[0, 1]!)!);
        var (most, same) = (0, true);
        for (var frames = 0; engine.isRoundRunning && frames < 2000; frames++)
        {
            stage.Step(1 / 60f);
            var bombs = level.currentGrid.cells.SelectMany(row => row).Select(cell => cell!.element)
                .Where(element => element is { isMadeByRainbow: true }).ToList();
            most = Math.Max(most, bombs.Count);
            same &= bombs.TrueForAll(bomb => bomb!.subType == (int)kind || bomb.isStripedBomb && kind == BombType.Horizontal);
        }
        Assert.True(engine.state == EngineState.RoundEnded);
        Assert.True(same);
        Assert.InRange(most, copies, 8);
    }

    /// <summary>A swapped colour bomb hits its neighbours also when there is no piece onto which its partner could be copied.</summary>
    [Fact]
    public void What_stands_beside_a_swapped_bomb_is_hit()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("@ - W", Legend);
        var waffle = level.currentGrid[0, 2]!.element!;
        Swap(stage, level);
        Assert.Equal(2, waffle.hp);
    }

    [Fact]
    public void Trails_leave_one_after_another_and_then_all_pieces_go_at_once()
    {
        using var stage = Boards.Stage();
        var level = Boards.Level("@ r b r b r", Legend);
        var engine = Start(level);
        engine.DoSwapping(engine.TrySwapping(level.currentGrid[0, 0]!, level.currentGrid[0, 1]!)!);
        var reds = level.currentGrid.cells[0].Select(cell => cell!.element).Where(element => element is { color: ElementColor.Red }).ToList();
        Assert.Equal(2, reds.Count);

        var (locked, dead) = (new int[2], new int[2]);
        for (var time = 1; time <= 200; time++)
        {
            stage.Step(0.01f);
            for (var i = 0; i < 2; i++)
            {
                if (locked[i] == 0 && reds[i]!.isElimLocked)
                    locked[i] = time;
                if (dead[i] == 0 && reds[i]!.isDead)
                    dead[i] = time;
            }
        }
        // One trail every 0.05 s; the far one flies for 4/30 s, and then comes a pause of 0.6 s.
        Assert.Equal(5, locked[1] - locked[0]);
        Assert.Equal(dead[0], dead[1]);
        Assert.InRange(dead[0] - locked[1], 72, 77);
    }

    /// <summary>The piece on which a potion is poured counts like all others of its colour, and what it holds or lies on feels the hit.</summary>
    [Theory]
    [InlineData("Jelly Red", ItemType.Element, (int)ElementType.Jelly)]
    [InlineData("Jelly Red, IceLayer", ItemType.Addition, (int)AdditionType.IceLayer)]
    [InlineData("Clock Red subType 5", ItemType.Element, (int)ElementType.Clock)]
    [InlineData("Climber Red", ItemType.Element, (int)ElementType.Climber)]
    [InlineData("Gift Red", ItemType.Element, (int)ElementType.Gift)]
    [InlineData("FlyMob Red", ItemType.Element, (int)ElementType.FlyMob, 2)]           // dizzy after the first one
    [InlineData("Key Red", ItemType.Element, (int)ElementType.Door)]
    public void The_potion_hits_the_piece_that_it_is_poured_on(string pressed, ItemType type, int kind, int potions = 1)
    {
        using var stage = Boards.Stage();
        var player = new LevelPlayer(stage, Boards.Level("v v v v / P b D b / g y b g", $"P {pressed}; D Door", 9, "",
            new TargetConfig(type, kind, 1, type == ItemType.Addition || kind == (int)ElementType.Door ? ElementColor.None : ElementColor.Red)));
        while (potions-- > 0)
            player.UseBooster(PropsType.ColorBomb, Engine.Instance.grid.GetCellAt(1, 0)!);
        Assert.True(LevelController.Current!.level.isComplete);
    }

    [Theory]
    [InlineData("Jelly Red", ElementType.Jelly)]
    [InlineData("Clock Red subType 5", ElementType.Clock)]
    [InlineData("Climber Red", ElementType.Climber)]
    [InlineData("Gift Red", ElementType.Gift)]
    [InlineData("Key Red", ElementType.Door)]
    [InlineData("MarkedJelly Red", ElementType.MarkedJelly)]
    public void The_partner_of_a_bomb_counts(string partner, ElementType kind)
    {
        using var stage = Boards.Stage();
        var player = new LevelPlayer(stage, Boards.Level("v v v v / P b D b / @ y b g", $"P {partner}; D Door", 9, "",
            new TargetConfig(ItemType.Element, (int)kind, 1, kind == ElementType.Door ? ElementColor.None : ElementColor.Red)));
        player.Swap(Engine.Instance.grid.GetCellAt(0, 0)!, Engine.Instance.grid.GetCellAt(1, 0)!);
        Assert.True(LevelController.Current!.level.isComplete);
    }

    [Fact]
    public void The_bubble_that_it_leaves_takes_in_the_next_piece()
    {
        using var stage = Boards.Stage();
        var player = new LevelPlayer(stage, Boards.Level("v v v v / g y g y / r @O r r / b y b y", "O Bubble", 9, "",
            new TargetConfig(ItemType.Element, (int)ElementType.Jelly, 99, ElementColor.Red)));
        var board = Engine.Instance.grid;
        player.Swap(board.GetCellAt(1, 0)!, board.GetCellAt(1, 1)!);
        Assert.DoesNotContain(board.AllCells(), static cell => cell.element is null);
    }

    const string Legend = "W Waffle hp 3; O Container; F Fish Red";

    static Engine Start(LevelModel level)
    {
        new SceneObject("Level").Add(new LevelController { level = level, PlayStep = LevelPlayStep.Playing });
        return Engine.Instance;
    }

    static string Swap(RunningStage stage, LevelModel level)
    {
        var engine = Start(level);
        engine.DoSwapping(engine.TrySwapping(level.currentGrid[0, 0]!, level.currentGrid[0, 1]!)!);
        Settle(stage, engine);
        return Boards.Text(level.currentGrid, Legend);
    }

    static void Settle(RunningStage stage, Engine engine)
    {
        for (var frames = 0; engine.isRoundRunning && frames < 3000; frames++)
            stage.Step(1 / 60f);
        Assert.True(engine.state == EngineState.RoundEnded);
        Assert.Empty(ElimColorCmd.exceptColors);
        Assert.All(engine.grid.cells.SelectMany(row => row), cell => Assert.False(cell!.isDropLocked));
    }

    /// <summary>A large bomb can't be swapped: it is worn down where it lies, and its end clears the board.</summary>
    [Fact]
    public void A_large_bomb_ends_with_the_round_that_bursts_it()
    {
        using var stage = Boards.Stage();
        var config = Boards.LevelConfig("v v v v v v / * * * * * * / * * * * * * / * * _ _ * * / * * B _ * * / * * * * * *",
            "B Bomb BigBomb2x2 2x2 hp 2", 9, "",
            new TargetConfig(ItemType.Element, (int)ElementType.Jelly, 99, ElementColor.Red));
        var player = new LevelPlayer(stage, new LevelModel(config, 0));
        var board = Engine.Instance.grid;
        var bomb = board.GetCellAt(1, 2)!.element!;
        Assert.False(board.GetCellAt(1, 2)!.swapable);
        for (var hits = 2; hits > 0; hits--)
            player.UseBooster(PropsType.Spoon, board.GetCellAt(2, 3)!);
        Assert.True(bomb.isDead);
        Assert.DoesNotContain(board.AllCells(), cell => cell.element is null || cell.element == bomb);
    }
}
