using System.Numerics;

namespace Tolmira.Tests;

/// <summary>The player's hand on a board in its whole scene: every touch goes the way of a real one.</summary>
public sealed class HandTests : IDisposable
{
    // Row 0 is the lowest. The swap of (1, 0) and (0, 0) lines up three reds.
    const string Board = """
        v v v v v v
        g y b g y b
        y b g y b g
        b g y b g y
        r y b g y b
        g r r y b g
        """;

    readonly RunningStage stage = new(Game.Options with { FirstScene = null, Strict = true, Seed = 1 });

    static GridModel Grid => LevelController.Current!.level.currentGrid;
    static int Moves => LevelController.Current!.level.moves;

    public void Dispose() => stage.Dispose();

    LevelController Open(ItemGenerateConditionRoundConfig? everyFewMoves = null)
    {
        GameConfig.Instance.Load();
        var level = GameConfig.Instance.GetLevel(8)!;
        level.seeds = Boards.LevelConfig(Board, "", 20, "").seeds!;
        if (everyFewMoves is not null)
            level.seeds[0].itemGeneratorManager!.itemGenerators[0].roundConfigs.Add(everyFewMoves);
        level.moves = 20;
        UserConfig.Instance.LevelPlay = level.id;
        Scenes.Load(nameof(SceneType.LevelScene));
        stage.Step(1 / 60f, 2);
        UIManager.Instance.HideUILoadingOverlay();
        for (var frames = 0; frames < 600 && !LevelController.Current!.IsOperatable(true); frames++)
            stage.Step(1 / 60f);
        Assert.True(LevelController.Current!.IsOperatable(true));
        return LevelController.Current;
    }

    static Vector2 At(float row, float col) => Camera.Main!.ToScreen(LevelController.Current!.currGridView!.Object.ToWorld(new(col, row, 0)));

    void Drag(float row, float col, float toRow, float toCol)
    {
        stage.Press(At(row, col));
        stage.Drag(At(toRow, toCol));
        stage.Step(1 / 60f, 2);
    }

    void Tap(float row, float col)
    {
        Drag(row, col, row, col);
        stage.Release();
        stage.Step(1 / 60f, 2);
    }

    void Rest()
    {
        for (var frames = 0; frames < 30 || frames < 2000 && !LevelController.Current!.IsOperatable(true); frames++)
            stage.Step(1 / 60f);
    }

    void Put(int row, int col, BombType bomb) => Put(row, col, ElementModel.CreateBomb(bomb, ElementColor.None));

    void Put(int row, int col, ElementModel piece)
    {
        Engine.Instance.ReplaceElementWithEffect(Grid.GetCellAt(row, col)!.element!, piece, 0, 0);
        Engine.Instance.isStable = false;
        Rest();
    }

    [Theory]
    [InlineData("1,0 0,0", 19)]             // tapped one after the other
    [InlineData("1,0 2,1 0,0", 20)]         // the second is no neighbour and takes the first one's place
    [InlineData("1,0 -3,-3 0,0", 20)]       // beside the board everything is let go
    public void Two_taps_swap_neighbours(string taps, int moves)
    {
        Open();
        foreach (var tap in taps.Split(' ').Select(tap => tap.Split(',').Select(float.Parse).ToArray()))
            Tap(tap[0], tap[1]);
        Rest();
        Assert.Equal(moves, Moves);
    }

    [Theory]
    [InlineData(2, 5, 2, 3)]                // far away: only the neighbour changes places
    [InlineData(3, 3, 3, 2)]                // slantwise: up wins
    [InlineData(-2, 2, 1, 2)]               // far over the edge of the board
    [InlineData(2.4f, 2.4f, -1, -1)]        // not out of its cell
    public void A_drag_swaps_with_the_neighbour_on_its_way(float toRow, float toCol, int row, int col)
    {
        var play = Open();
        Drag(2, 2, toRow, toCol);
        Assert.Equal((row, col), (play.swapPassiveCell?.row ?? -1, play.swapPassiveCell?.col ?? -1));
        stage.Release();
        Rest();
        Assert.Equal(20, Moves);
    }

    /// <summary>
    /// A slow swipe goes into the next cell on its line. A fast one may be past that cell before a frame sees it, and has to swap with it all the
    /// same. All these swaps go back.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    public void A_flick_goes_where_a_slow_swipe_would(int framesASecond)
    {
        var play = Open();
        List<string> faults = [];
        for (var angle = 2; angle < 360; angle += 5)
            foreach (var start in (Vector2[])[new(2, 2), new(1.7f, 2.2f), new(4.8f, 0.1f)])
            {
                var slow = Swipe(start, angle, 1, 1 / 60f);
                if (Next(start, angle) is var next && next != slow)
                    faults.Add($"{angle}° from {start}: {slow} instead of {next}");
                foreach (var speed in (float[])[12, 25, 60])
                    if (Swipe(start, angle, speed, 1f / framesASecond) is var fast && fast != slow)
                        faults.Add($"{angle}° from {start} with {speed} cells a second: {fast} instead of {slow}");
            }
        Assert.True(faults is [], string.Join('\n', faults));

        static Vector2 Way(int angle) => new(MathF.Cos(angle * MathF.PI / 180), MathF.Sin(angle * MathF.PI / 180));

        (int?, int?) Next(Vector2 from, int angle)
        {
            var at = from;
            while (play.CellAt(at) == play.CellAt(from))
                at += Way(angle) * 0.001f;
            return (play.CellAt(at)?.row, play.CellAt(at)?.col);
        }

        (int?, int?) Swipe(Vector2 from, int angle, float speed, float frame)
        {
            var way = Way(angle);
            stage.Press(At(from.Y, from.X));
            stage.Step(frame);
            for (var far = 0f; far < 2 && play.swapPassiveCell is null;)
            {
                far += speed * frame;
                stage.Drag(At(from.Y + far * way.Y, from.X + far * way.X));
                stage.Step(frame);
            }
            var side = (play.swapPassiveCell?.row, play.swapPassiveCell?.col);
            stage.Release();
            Rest();
            return side;
        }
    }

    /// <summary>A finger that comes down while pieces still fall counts only if it is still down when they rest.</summary>
    [Theory]
    [InlineData("down", 0, true)]
    [InlineData("down drag", 1, false)]
    [InlineData("down drag up", 0, false)]
    [InlineData("down up", 0, false)]
    public void A_finger_that_waits_for_the_board_counts_when_it_rests(string deeds, int swaps, bool selects)
    {
        var play = Open();
        Drag(1, 0, 0, 0);
        stage.Release();
        stage.Step(1 / 60f, 20);
        Assert.True(Engine.Instance.isRoundRunning);
        var swapped = 0;
        play.OperationEvent += _ => swapped++;
        stage.Press(At(3, 3));
        stage.Step(1 / 60f, 2);
        if (deeds.Contains("drag"))
            stage.Drag(At(3, 4));
        stage.Step(1 / 60f, 2);
        if (deeds.Contains("up"))
            stage.Release();
        Rest();
        Assert.Equal((swaps, selects), (swapped, play.swapActiveCell == Grid.GetCellAt(3, 3)));
    }

    [Theory]
    [InlineData("swipe swipe", 20)]
    [InlineData("swipe tap", 20)]
    [InlineData("tap swipe", 20)]
    [InlineData("tap tap", 19)]
    public void A_touch_that_moves_is_no_tap(string touches, int moves)
    {
        Open();
        Put(0, 0, BombType.Horizontal);
        foreach (var touch in touches.Split(' '))
        {
            Drag(0, 0, touch == "tap" ? 0.1f : -1, 0);          // there is nothing below
            stage.Release();
            stage.Step(1 / 60f, 2);
        }
        Rest();
        Assert.Equal(moves, Moves);
    }

    [Fact]
    public void A_special_piece_goes_off_with_two_quick_taps_only_and_leaves_nothing_selected()
    {
        var play = Open();
        Put(2, 2, BombType.Horizontal);
        Tap(2, 2);
        stage.Step(1 / 60f, 60);
        Tap(2, 2);
        Assert.Equal(20, Moves);
        Tap(2, 2);
        Rest();
        Assert.Equal(19, Moves);
        Assert.Null(play.swapActiveCell);
    }

    /// <summary>A note comes with the first move, and then with every third one.</summary>
    [Fact]
    public void What_every_few_moves_bring_comes_as_often_with_taps_as_with_swaps()
    {
        Open(new(null) { element = new(ElementType.MusicNote, ElementColor.Red, 1, 0), initCountDown = { 1 }, minInterval = 3, maxInterval = 3, maxGenePerRound = 1 });
        Drag(1, 0, 0, 0);
        stage.Release();
        Rest();
        List<int> notes = [Notes()];
        for (var taps = 0; taps < 3; taps++)
        {
            Put(0, 2, BombType.Horizontal);
            Tap(0, 2);
            Tap(0, 2);
            Rest();
            notes.Add(Notes());
        }
        Assert.Equal([1, 1, 1, 2], notes);

        static int Notes() => Grid.ActiveCells().Count(static cell => cell.element is { isMusicNote: true });
    }

    /// <summary>The second booster is free for a while: a swap doesn't count it as used, a tap does.</summary>
    [Theory]
    [InlineData(false, 2)]
    [InlineData(true, 3)]
    public void The_first_move_pays_for_the_boosters_that_were_chosen(bool taps, int used)
    {
        var play = Open();
        var user = UserConfig.Instance;
        (user.LevelPlay, Booster.AtStart[0].Amount, Booster.AtStart[1].Amount, Booster.AtStart[2].Amount) = (16, 5, 5, 5);
        var status = GameManager.Instance.CurrLevelStatus = GameManager.GetLevelStatus(8);
        status.Boosters.AddRange(Booster.AtStart.Select(static booster => new ChosenBooster(booster) { IsOnBoard = true }));
        Booster.AtStart[1].Free!.Lengthen(60);
        user.EndlessLives.Lengthen(60);                         // won only after the level was entered
        if (taps)
            Put(0, 0, BombType.Vertical);
        Tap(taps ? 0 : 1, 0);
        Tap(0, 0);
        Rest();
        Assert.Equal((19, 5, 4, 5, 4, used),
            (play.level.moves, user.Live, Booster.AtStart[0].Amount, Booster.AtStart[1].Amount, Booster.AtStart[2].Amount, user.AmountPropUsed));
        Assert.Empty(status.Boosters);
    }

    [Fact]
    public void A_booster_forgets_what_was_selected()
    {
        Open();
        Booster.WithinLevel[0].Amount = 2;
        var bar = LevelBottomBar.Current!;
        var spoon = bar.Object.GetAllBelow<LevelBottomBarItem>().First(item => item.type == PropsType.Spoon);
        foreach (var (row, col) in new[] { (4, 4), (5, 5) })        // the second place lies beside the board
        {
            Tap(1, 0);
            bar.Press(spoon);
            Drag(row, col, 0, 0);
            stage.Release();
            Rest();
            Tap(0, 0);
            Tap(-3, -3);
            Rest();
            Assert.Equal(20, Moves);
        }
        Assert.Equal(1, Booster.WithinLevel[0].Amount);
    }

    [Fact]
    public void Escape_folds_the_menu_and_puts_a_booster_back()
    {
        Open();
        Booster.Of(PropsType.Spoon)!.Amount = 2;
        var (menu, bar) = (IngameUI.Current!, LevelBottomBar.Current!);
        menu.PressedSettingBtn();
        menu.PressedSoundBtn();
        Assert.Equal((0, 1), (UserConfig.Instance.Music, UserConfig.Instance.Sound));
        bar.Press(PropsType.Spoon);
        Assert.Equal((true, PropsType.Spoon), (menu.bgObj.Active, bar.activeProp));
        for (var times = 0; times < 2; times++)
        {
            stage.Type(Key.Escape);
            stage.Step(1 / 60f);
        }
        Assert.Equal((false, PropsType.None), (menu.bgObj.Active, bar.activeProp));
    }

    [Fact]
    public void A_swipe_beside_the_open_menu_folds_it_and_the_next_one_moves()
    {
        Open();
        var menu = IngameUI.Current!;
        menu.PressedSettingBtn();
        foreach (var moves in new[] { 20, 19 })
        {
            Drag(1, 0, 0, 0);
            stage.Release();
            Rest();
            Assert.Equal((false, moves), (menu.expandSetting, Moves));
        }
    }

    /// <summary>Developers can forbid long presses, all moves but boosters, or every touch. A locked board takes no touch for a while.</summary>
    [Theory]
    [InlineData("", "long swap boom hammer")]
    [InlineData("no long press", "swap boom hammer")]
    [InlineData("boosters", "long hammer")]
    [InlineData("none", "")]
    [InlineData("lock", "")]
    public void What_is_forbidden_does_nothing(string forbidden, string works)
    {
        var play = Open();
        Booster.WithinLevel[0].Amount = 1;
        Put(2, 4, BombType.Horizontal);
        List<string> done = [];
        play.TutorReferenceCount = forbidden == "no long press" ? 1 : 0;
        (play.MustUsePropWhenShowTutor, play.IsShowTutor) = (forbidden == "boosters", forbidden == "none");

        Lock();
        stage.Press(At(3, 3));
        stage.Step(1 / 60f, 50);
        Note("long", play.GetElementView(3, 3)!.Object.LocalScale.X > 1.5f);
        stage.Release();
        stage.Step(1 / 60f);
        Lock();
        Drag(1, 0, 0, 0);
        stage.Release();
        Note("swap", play.swapPassiveCell is not null);
        Rest();
        var moves = Moves;
        Lock();
        Tap(2, 4);
        Tap(2, 4);
        Note("boom", Moves < moves);
        Rest();
        LevelBottomBar.Current!.Press(PropsType.Spoon);
        Lock();
        Tap(3, 3);
        Note("hammer", Booster.WithinLevel[0].Amount == 0);
        Assert.Equal(works, string.Join(' ', done));

        void Lock()
        {
            if (forbidden == "lock")
                play.BlockBackBtn(1);
        }

        void Note(string deed, bool worked)
        {
            if (worked)
                done.Add(deed);
        }
    }

    /// <summary>A colour bomb waits for a partner: no tap sets it off.</summary>
    [Theory]
    [InlineData(BombType.Color, false)]
    [InlineData(BombType.Square, true)]
    public void The_hint_points_at_a_bomb_that_a_tap_sets_off(BombType bomb, bool pointed)
    {
        var play = Open();
        Put(2, 2, bomb);
        Assert.Equal([(2, 2)], play.level.currentGrid.GetSortedBombs().Select(static cell => (cell.row, cell.col)));
        Assert.Equal(pointed, play.level.currentGrid.BombToTap is { row: 2, col: 2 });
    }

    /// <summary>A player who has swiped the only bomb in vain, against a piece that stands fast, still needs the hint to it.</summary>
    [Fact]
    public void A_hint_that_a_swipe_in_vain_has_cut_short_comes_again_once_the_hand_is_free()
    {
        var play = Open();
        Booster.Of(PropsType.Spoon)!.Amount = 2;
        Put(1, 0, BombType.Horizontal);
        Put(1, 1, ElementModel.CreateWaffle(1));
        Assert.True(IsHintedLater());
        Cut();
        Assert.True(IsHintedLater());

        Cut();
        stage.Press(At(4, 4));
        Assert.False(IsHintedLater());
        stage.Release();
        Assert.True(IsHintedLater());

        LevelBottomBar.Current!.Press(PropsType.Spoon);
        Assert.False(IsHintedLater());

        void Cut()
        {
            Drag(1, 0, 1, 1);
            stage.Release();
            stage.Step(1 / 30f);
            Assert.False(IsHinted());
        }

        bool IsHintedLater()
        {
            stage.Step(1 / 30f, (int)(2 * 30 * GameConfig.HINT_INTERVAL));
            return IsHinted();
        }

        bool IsHinted() => ShownBoard.Plays(play.GetElementView(1, 0)!)?.StartsWith("hint") == true;
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Wild_hands_leave_every_piece_in_its_place(int seed)
    {
        var play = Open();
        var chance = new Random(seed);
        var swaps = 0;
        ModelBinder.BindProp(nameof(ModelPropKey.SuccessfulSwitch), _ => swaps++);
        for (var deed = 0; deed < 600; deed++)
        {
            var finger = chance.Next(5) == 0 ? 1 : 0;
            var (row, col) = (chance.Next(-1, 6), chance.Next(-1, 7));
            switch (chance.Next(6))
            {
                case 5 when play.IsOperatable(true) && Engine.Instance.GetAllSwapablePairs(Grid.activeRange) is [var swap, ..]:
                    stage.Press(At(swap.activeCell.row, swap.activeCell.col), finger);
                    stage.Drag(At(swap.passiveCell.row, swap.passiveCell.col), finger);
                    break;
                case 0 or 1:
                    stage.Press(At(row, col), finger);
                    break;
                case 2 or 3:
                    stage.Drag(At(row + chance.NextSingle(), col + chance.NextSingle()), finger);
                    break;
                default:
                    stage.Release(finger);
                    break;
            }
            stage.Step(1 / 60f, chance.Next(8) == 0 ? chance.Next(100) : chance.Next(1, 6));
            play.level.moves = Math.Max(play.level.moves, 5);
        }
        stage.Release();
        stage.Release(1);
        Rest();

        Assert.True(swaps > 10 && play.IsOperatable(true), $"{swaps} swaps");
        foreach (var cell in Grid.ActiveCells())
        {
            var view = play.GetElementView(cell.row, cell.col)!.Object;
            Assert.Equal((cell.col, cell.row, 1f, 1f), (view.LocalPosition.X, view.LocalPosition.Y, view.LocalScale.X, view.LocalScale.Y));
        }
    }
}
