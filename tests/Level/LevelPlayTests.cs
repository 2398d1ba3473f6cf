namespace Tolmira.Tests;

/// <summary>Whole plays without views: the level decides, the engine plays, and the profile keeps what comes of it.</summary>
public class LevelPlayTests
{
    const string Board = "r b r r b / g y g y g / b r b r y";         // one swap makes a line of reds
    static readonly TargetConfig ThreeReds = new(ItemType.Element, (int)ElementType.Jelly, 3, ElementColor.Red);
    static readonly TargetConfig ManyReds = new(ItemType.Element, (int)ElementType.Jelly, 99, ElementColor.Red);

    [Fact]
    public void A_swap_takes_a_move_and_the_first_one_a_life()
    {
        using var stage = Boards.Stage();
        var play = Start(stage, Board + " / g y y b y", 20, ManyReds);
        var lives = UserConfig.Instance.Live;
        Assert.False(play.isPlayed);

        Swap(stage, play, (3, 0), (3, 1));
        Settle(stage);
        Assert.Equal(19, play.level.moves);
        Assert.Equal(lives - 1, UserConfig.Instance.Live);

        Swap(stage, play, (1, 0), (1, 1));          // makes nothing and goes back
        Settle(stage);
        Assert.Equal(19, play.level.moves);
        Assert.True(play.IsOperatable(true));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(3, 60)]
    public void Nothing_is_taken_below_no_lives_or_from_unlimited_ones(int lives, int endlessSeconds)
    {
        using var stage = Boards.Stage();
        var play = Start(stage, Board, 20, ManyReds);
        UserConfig.Instance.Live = lives;
        UserConfig.Instance.EndlessLives.Lengthen(endlessSeconds);
        Swap(stage, play, (2, 0), (2, 1));
        Settle(stage);
        Assert.True(play.isPlayed);
        Assert.Equal(lives, UserConfig.Instance.Live);
    }

    [Fact]
    public void A_wall_stops_a_swap_at_once()
    {
        using var stage = Boards.Stage();
        var play = Start(stage, "r] b r r b / g y b y g", 20, ManyReds);
        Swap(stage, play, (1, 0), (1, 1));
        Assert.True(play.IsOperatable(true));
        Assert.Equal((20, false), (play.level.moves, play.isPlayed));
    }

    [Fact]
    public void Only_notes_in_view_hold_the_camera_back()
    {
        using var stage = Boards.Stage();
        var play = Start(stage, "r b r r b / g y g y g", 20, ManyReds);
        Assert.False(play.TargetCompeleteCurrentScreen());          // coloured pieces never let it go on

        play = Start(stage, "r b M r b / g y g y g", 20, new TargetConfig(ItemType.Element, (int)ElementType.MusicNote, 1, ElementColor.None));
        Assert.False(play.TargetCompeleteCurrentScreen());
        Assert.True(play.TargetCompeleteInRange(new(0, 0, 1, 5)));
    }

    /// <summary>No target of the game brings these modes. What never takes jam can't hold the camera back for good.</summary>
    [Theory]
    [InlineData(LevelModeType.SprawlJam, "rj b", false)]
    [InlineData(LevelModeType.SprawlJam, "rj bj P", true)]
    [InlineData(LevelModeType.FindTreasure, "r T", false)]
    [InlineData(LevelModeType.FindTreasure, "r W", true)]
    public void Jam_covers_all_and_treasure_is_found_before_the_camera_goes_on(LevelModeType kind, string board, bool goesOn)
    {
        using var stage = Boards.Stage();
        var level = Boards.Level(board, "j jam; P PopcornBucket; T Waffle subType 1; W Waffle hp 3");
        var play = new SceneObject("Level").Add(new LevelController { level = level, PlayStep = LevelPlayStep.Playing });
        play.mode.AddType(kind);
        Assert.Equal((true, false), (play.mode.HasTypes(kind), play.mode.HasTypes(kind, LevelModeType.RedCarpet)));
        Assert.Equal(goesOn, play.TargetCompeleteCurrentScreen());
    }

    [Fact]
    public void The_bonus_waits_for_the_longest_wish()
    {
        using var stage = Boards.Stage();
        var play = Start(stage, Board, 9, ThreeReds);
        Swap(stage, play, (2, 0), (2, 1));
        (play.jammingTimeDelay, play.jammingTimeDelay) = (6, 1);
        stage.Step(1 / 30f, 5 * 30);
        Assert.Equal((LevelPlayStep.JammingTime, 8), (play.PlayStep, play.level.moves));
        stage.Step(1 / 30f, 3 * 30);
        Assert.True(play.level.moves < 8);
    }

    [Fact]
    public void The_last_move_may_win()
    {
        using var stage = Boards.Stage();
        var play = Start(stage, Board, 1, ThreeReds);
        var user = UserConfig.Instance;
        var (number, stars) = (user.LevelPlay, user.Star);
        var coins = -1;
        EventManager.RegisterEvent<int>(LevelController.LEVEL_WIN_GOT_COIN, got => coins = got);

        Swap(stage, play, (2, 0), (2, 1));
        Settle(stage);
        stage.Step(0.1f, 20);
        Assert.Equal(LevelPlayStep.JammingTime, play.PlayStep);
        Assert.Equal(GameResult.Pass, GameManager.Instance.GameResult);
        Assert.Equal((number + 1, stars + 1), (user.LevelPlay, user.Star));
        Assert.NotEqual(-1, coins);
        Assert.True(play.levelLog.jellies[(int)ElementColor.Red] >= 3);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(6, 18)]
    [InlineData(7, 19)]
    [InlineData(8, 20)]
    public void A_skipped_bonus_pays_for_the_moves_that_were_left(int moves, int coins)
    {
        using var stage = Boards.Stage();
        var play = Start(stage, Board, moves + 1, ThreeReds);
        Swap(stage, play, (2, 0), (2, 1));
        for (var frames = 0; play.PlayStep != LevelPlayStep.JammingTime && frames < 1000; frames++)
            stage.Step(1 / 60f);
        play.OnHideGrandFinalBoom();
        Assert.Equal(LevelSetConfig.Current.PassLevelReward + coins, play.amountAward);
        Assert.True(Engine.Instance.state == EngineState.RoundEnded);
        stage.Step(0.1f, 20);
        // A bonus that was skipped before it began doesn't begin later.
        Assert.Equal((moves, EngineState.RoundEnded), (play.level.moves, Engine.Instance.state));
    }

    [Theory]
    [InlineData(StartPropType.ColorBomb, BombType.Color)]
    [InlineData(StartPropType.Square, BombType.Cross)]
    [InlineData(StartPropType.Bomb, BombType.Square)]
    public void Without_moves_the_play_is_lost_until_more_are_bought(StartPropType booster, BombType bomb)
    {
        using var stage = Boards.Stage();
        var play = Start(stage, Board, 1, ManyReds);
        Swap(stage, play, (2, 0), (2, 1));
        Settle(stage);
        Assert.Equal(LevelPlayStep.Ended, play.PlayStep);
        Assert.Equal((1, 1), (play.levelLog.failedCount, UserConfig.Instance.AmountLose));
        Assert.False(play.IsOperatable(true));

        var offer = new AddMovesData { AddMove = 3, AddBoosters = [new(SystemItemType.StartProp, booster, 1)] };
        play.OnConfirmAddFive(offer);
        play.OnAddFiveLevelHide(offer);
        Settle(stage);
        Assert.Equal((LevelPlayStep.Playing, 3), (play.PlayStep, play.level.moves));
        Assert.Single(play.level.currentGrid.AllCells(), cell => cell.element is { isBomb: true } piece && piece.subType == (int)bomb);
        Assert.True(play.IsOperatable(true));
    }

    // A pair of stripes needs two cells: it waits, and the colour bomb takes the one there is.
    [Theory]
    [InlineData("r W W W b / W W W W W", 1, 1)]
    [InlineData("r g y W b / W W W W W", 0, 3)]
    public void Boosters_take_the_place_of_pieces_that_no_target_asks_for(string board, int waiting, int bombs)
    {
        using var stage = Boards.Stage();
        var status = GameManager.Instance.CurrLevelStatus = GameManager.GetLevelStatus(1);
        status.Boosters.AddRange([new(Booster.AtStart[0]), new(Booster.AtStart[2])]);
        var play = Start(stage, board, 20, new TargetConfig(ItemType.Element, (int)ElementType.Jelly, 9, ElementColor.Blue));
        play.UseStartProps();
        for (var frames = 0; frames < 120; frames++)
            stage.Step(1 / 60f);
        Assert.Equal(waiting, status.Boosters.Count(static chosen => !chosen.IsOnBoard));
        Assert.Equal(bombs, play.level.currentGrid.AllCells().Count(cell => cell.element is { isBomb: true }));
    }

    /// <summary>Two cells are free: the first two of three pieces come at once.</summary>
    [Fact]
    public void A_play_can_begin_with_special_pieces_as_far_as_there_is_room()
    {
        using var stage = Boards.Stage();
        LevelController.AutoStartProps = [AutoStartPropType.Line, AutoStartPropType.Square, AutoStartPropType.ColorBomb];
        var play = Start(stage, "r W W W g / W W W W W", 20, new TargetConfig(ItemType.Element, (int)ElementType.Jelly, 9, ElementColor.Blue));
        Assert.True(play.AddElementFromBufferToBoard());
        stage.Step(1 / 60f, 120);
        Assert.Equal(
            [(int)BombType.Horizontal, (int)BombType.Cross],
            play.level.currentGrid.AllCells().Where(cell => cell.element is { isBomb: true }).Select(cell => cell.element!.subType).Order());
    }

    /// <summary>Some things break at once then; the hits that this saves count, too, or the level could not be won any more.</summary>
    [Theory]
    [InlineData(ElementType.Waffle)]
    [InlineData(ElementType.AntiqueBox)]
    [InlineData(ElementType.MiceBox)]
    public void The_hammer_strikes_until_what_it_met_is_gone(ElementType kind)
    {
        using var board = new TriggerBoard("r W b / g y g", $"W {kind} hp 3", false, new TargetConfig(ItemType.Element, (int)kind, 3, ElementColor.None));
        Engine.Instance.UseProps(PropsType.Spoon, board.Model.GetCellAt(1, 1)!);
        board.Run();
        var level = LevelController.Current!.level;
        Assert.Equal((false, 3, 20), (board.Model.AllCells().Any(cell => cell.element?.type == kind), level.targets[0].numElim, level.moves));
    }

    [Theory]
    [InlineData(PropsType.Spoon, "Hammer", 1)]
    [InlineData(PropsType.Cross, "Drill", 5)]
    [InlineData(PropsType.ColorBomb, "Rainbow bomb", 2)]
    public void A_booster_shows_its_figure_and_strikes(PropsType kind, string figure, int struck)
    {
        using var board = new ShownBoard("r b r / g y b / y g y");
        board.ShowEffects();
        Engine.Instance.UseProps(kind, board.Cell(2, 0));
        board.Wait(0.1f);
        Assert.Equal(figure, EffectController.Current!.gridEffectsHolder.Child("parent")?.GetBelow<Figure>()?.Object.Name);
        board.Settle();
        Assert.Equal(struck, board.Play.levelLog.jellies.Sum());
    }

    [Fact]
    public void A_hint_comes_after_a_while_and_goes_with_the_next_move()
    {
        using var stage = Boards.Stage();
        var play = Start(stage, Board + " / g y y b y", 20, ManyReds);
        Engine.Instance.isStable = false;
        Settle(stage);
        stage.Step(GameConfig.HINT_INTERVAL - 0.6f);
        Assert.Null(play.swapHintPair);
        stage.Step(0.6f);
        var hint = play.swapHintPair!;
        Swap(stage, play, (hint.activeCell.row, hint.activeCell.col), (hint.passiveCell.row, hint.passiveCell.col));
        Assert.Null(play.swapHintPair);
        Settle(stage);
        stage.Step(GameConfig.HINT_INTERVAL - 0.6f);            // the wait begins anew
        Assert.Null(play.swapHintPair);
    }

    [Fact]
    public void Hints_begin_again_when_the_camera_stops()
    {
        using var board = new ShownBoard("r b r r / b r g y");
        board.Play.gridCamera = new SceneObject("Camera").Add(new GridCamera { cameraHolder = new("Holder") });
        board.Play.gridCamera.Init(board.Model, 1);
        board.Play.LevelDoStart();
        board.Settle();
        board.Play.gridCamera.LookAtGridInitPoint(board.Model);
        board.Wait(GameConfig.HINT_INTERVAL + 0.5f);
        Assert.NotNull(board.Play.swapHintPair);
    }

    /// <summary>A special piece leans the way that it should go, whichever of the two cells comes first in the pair.</summary>
    [Theory]
    [InlineData("b r g y / r b r y", "0,0 hint; 0,2 hint; 1,1 hint_d")]
    [InlineData("r g b / y - r / b y g", "1,1 hint_d")]
    [InlineData("r g b / y b r / # y g", "0,0 hint_u")]
    [InlineData("b y g y / r @ r r", "0,0 hint; 0,1 hint_l")]             // the red one would also make a line there
    public void A_hint_nods_with_what_the_move_is_about(string drawn, string nods)
    {
        using var board = new ShownBoard(drawn);
        board.Play.ShowSwapHintAnim(Engine.Instance.GetAllSwapablePairs(board.Model.activeRange)![0]);
        Assert.Equal(nods, Nods());
        LevelController.StopHint();
        Assert.Equal("", Nods());

        string Nods() => string.Join("; ",
            from cell in board.Model.ActiveCells()
            orderby cell.row, cell.col
            let motion = ShownBoard.Plays(board.Piece(cell.row, cell.col))
            where motion?.StartsWith("hint") == true
            select $"{cell.row},{cell.col} {motion}");
    }

    [Fact]
    public void The_robot_finishes_a_level()
    {
        using var stage = Boards.Stage();
        var play = Start(stage, "v v v v v v v / r b r r b g b / r g y g y g r / r b r b r y b / y g b y r g y / b r g b y r b", 30,
            new TargetConfig(ItemType.Element, (int)ElementType.Jelly, 12, ElementColor.Red));
        var robot = new SceneObject("Robot").Add(new LevelRobot { stepTime = 0 });
        robot.Play();
        for (var frames = 0; play.PlayStep == LevelPlayStep.Playing && play.level.moves > 0 && frames < 20_000; frames++)
            stage.Step(1 / 60f);
        Assert.True(play.level.isComplete || play.level.moves == 0);
    }

    static LevelController Start(RunningStage stage, string board, int moves, params TargetConfig[] targets)
    {
        UserConfig.Instance.Live = 5;
        var level = Boards.Level(board, "W Waffle hp 3; M MusicNote", moves, "", targets);
        var play = new SceneObject("Level").Add(new LevelController { level = level, PlayStep = LevelPlayStep.Playing });
        stage.Step(0.6f);
        return play;
    }

    static void Swap(RunningStage stage, LevelController play, (int row, int col) from, (int row, int col) to)
    {
        play.swapActiveCell = play.level.currentGrid.GetCellAt(from.row, from.col);
        play.swapPassiveCell = play.level.currentGrid.GetCellAt(to.row, to.col);
        play.DoSwap();
        stage.Step(0.17f);
    }

    static void Settle(RunningStage stage)
    {
        for (var frames = 0; frames < 30 || !LevelController.Current!.isMoveAble() && frames < 5000; frames++)
            stage.Step(1 / 60f);
        Assert.False(Engine.Instance.isRoundRunning);
    }
}
