using System.Numerics;

namespace Tolmira.Tests;

/// <summary>What newcomers are shown, played through with the moves that they are shown.</summary>
public class TutorialTests
{
    [Theory]
    [InlineData(1, "MatchElement Collect Move")]
    [InlineData(2, "Match_RocketH SwapRocket Match_RocketV DoubleTapRocket")]
    [InlineData(3, "MatchSquare SwapSquare MatchSquareAnother DoubleTapSquare")]
    [InlineData(4, "MatchBomb SwapBomb MatchBombAnother DoubleTapBomb")]
    [InlineData(5, "MatchRainbow SwapRainbow")]
    [InlineData(6, "CombineProp")]
    [InlineData(8, "")]
    [InlineData(10, "BearsAndBoxes")]
    [InlineData(233, "Ball")]
    public void A_level_teaches_its_moves_one_after_another(int number, string taught)
    {
        foreach (var seed in (int[])[0, 1, 2])
            Assert.Equal(taught, string.Join(' ', Taught(number, seed)));
    }

    /// <summary>Does all that the tutorials of a level show, on one of its boards, and lists their names.</summary>
    static List<string> Taught(int number, int seed)
    {
        using var stage = Loaded(out var tutorials, chance: seed + 1);
        var play = Enter(stage, number, seed);
        var shown = new List<string>();
        for (var rounds = 0; rounds < 6; rounds++)
        {
            Settle(stage);
            while (tutorials is { isRunningTut: true, eTypeTutorial: eTypeTutorial.SHOW })
            {
                shown.Add(tutorials.eTutorial.ToString());
                stage.Step(1 / 60f, times: 30);
                Tap(stage);
                Assert.Equal(tutorials.isRunningTut, tutorials.tutorialUI.IsShown);         // the screen stays dark between two lessons
                Tap(stage);                                     // a second quick one takes no words away unread
            }
            if (!tutorials.isRunningTut)
                break;
            shown.Add(tutorials.eTutorial.ToString());
            Assert.Contains(play.level.currentGrid.ActiveCells(), cell => !tutorials.IsAllowMove(cell));
            if (tutorials.CtrlList is [var bomb])
            {
                tutorials.TutorialDone();
                Assert.True(Engine.Instance.TriggerBombByClick(bomb));
            }
            else
            {
                (play.swapActiveCell, play.swapPassiveCell) = (tutorials.CtrlList[0], tutorials.CtrlList[1]);
                Assert.Equal(new(play.swapPassiveCell.col - play.swapActiveCell.col, play.swapPassiveCell.row - play.swapActiveCell.row), HandsWay(stage, tutorials.tutorialUI));
                play.DoSwap();
                stage.Step(0.2f);
            }
            Assert.Empty(tutorials.CtrlList);
        }
        return shown;
    }

    /// <summary>Where the hand of a lesson draws the piece, as a step on the board.</summary>
    static Vector2 HandsWay(RunningStage stage, TutorialUI lesson)
    {
        for (var frames = 0; !lesson.IsShown && frames < 100; frames++)
            stage.Step(1 / 60f);
        var from = lesson.hand.Anchored;
        stage.Step(1 / 60f, times: 20);
        return Vector2.Normalize(lesson.hand.Anchored - from);
    }

    [Fact]
    public void A_lesson_whose_move_is_not_there_locks_nobody_out()
    {
        using var stage = Loaded(out var tutorials);
        var play = Enter(stage, 2);
        play.level.currentGrid.GetCellAt(3, 2)!.RemoveElement();
        Settle(stage);
        Assert.False(tutorials.isRunningTut);
        Assert.True(play.IsOperatable(true));
    }

    [Fact]
    public void A_hasty_next_move_takes_no_words_away_unread()
    {
        using var stage = Loaded(out var tutorials);
        var play = Enter(stage, 42);
        var target = play.level.targets[0];
        target.AddNumElim(1);
        Settle(stage);
        Assert.Equal((true, false), (tutorials.isRunningTut, tutorials.tutorialUI.Object.Active));      // a piece still flies
        Assert.DoesNotContain(play.level.currentGrid.ActiveCells(), LevelController.IsAllowed);
        target.Arrive();
        stage.Step(1 / 60f, times: 2);
        Assert.True(tutorials.tutorialUI.Object.Active);
        Tap(stage);
        Assert.True(tutorials.isRunningTut);
        stage.Step(1 / 60f, times: 20);
        Tap(stage);
        Assert.False(tutorials.isRunningTut);
        Assert.All(play.level.currentGrid.ActiveCells(), cell => Assert.True(LevelController.IsAllowed(cell)));
    }

    [Fact]
    public void Hints_come_after_a_lesson_that_is_only_read()
    {
        using var stage = Loaded(out var tutorials);
        var play = Enter(stage, 42);
        Settle(stage);
        Assert.Equal((true, eTypeTutorial.SHOW), (tutorials.isRunningTut, tutorials.eTypeTutorial));
        stage.Step(1 / 60f, times: 2);
        var middle = Camera.Main!.ToScreen(tutorials.tutorialUI.rim.Object.Position);
        Assert.True(PointerModule.At(middle).Exists);
        tutorials.TutorialDone();
        Assert.True(tutorials.tutorialUI.Object.Active && PointerModule.At(middle) is null);        // it fades out, but stops no touch any more
        stage.Step(0.5f, times: 12);
        Assert.False(tutorials.tutorialUI.Object.Active);
        Assert.NotNull(play.swapHintPair);
    }

    [Fact]
    public void Whoever_keeps_trying_gets_a_hint_all_the_same()
    {
        using var stage = Loaded(out var tutorials);
        var play = Enter(stage, 42);
        Settle(stage);
        tutorials.TutorialDone();
        var board = play.level.currentGrid;
        var wrong = board.ActiveCells().First(cell =>
            cell.swapable && board.GetCellAt(cell.row, cell.col + 1) is { swapable: true } other && !board.IsBorderBlock(cell, other)
            && Engine.Instance.TrySwapping(cell, other) is null);
        for (var tries = 0; tries < 7; tries++)
        {
            (play.swapActiveCell, play.swapPassiveCell) = (wrong, board.GetCellAt(wrong.row, wrong.col + 1));
            play.DoSwap();
            stage.Step(0.1f, times: 10);
        }
        Assert.NotNull(play.swapHintPair);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(14)]
    [InlineData(55)]
    public void Boosters_leave_a_lesson_its_move_and_no_hint_comes_beside_it(int number)
    {
        for (var chance = 1; chance <= 12; chance++)
        {
            using var stage = Loaded(out var tutorials, chance);
            var status = GameManager.Instance.CurrLevelStatus = GameManager.GetLevelStatus(number);
            status.Boosters.AddRange(Booster.AtStart.Select(static booster => new ChosenBooster(booster)));
            var play = Enter(stage, number);
            Settle(stage);
            Assert.True(status.Boosters.TrueForAll(static chosen => chosen.IsOnBoard));
            stage.Step(0.1f, times: 70);
            Assert.True(tutorials.isRunningTut && tutorials.tutorialUI.IsShown);
            Assert.Null(play.swapHintPair);
            Assert.Contains(Engine.Instance.GetAllSwapablePairs(play.level.currentGrid.activeRange)!, swap =>
                tutorials.CtrlList.Contains(swap.activeCell) && tutorials.CtrlList.Contains(swap.passiveCell));
        }
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(42, false)]         // there are only words, and the tap that closes them would pick a piece
    public void Lit_pieces_can_be_touched_when_there_is_a_move_to_learn(int number, bool touched)
    {
        using var stage = Loaded(out var tutorials);
        Enter(stage, number);
        Settle(stage);
        Assert.True(tutorials.tutorialUI.Object.Active);
        Assert.Equal(touched, PointerModule.At(Camera.Main!.ToScreen(tutorials.tutorialUI.rim.Object.Position)) is null);
    }

    [Fact]
    public void A_booster_is_explained_until_it_was_used_and_a_change_of_scene_ends_every_lesson()
    {
        using var stage = Loaded(out var tutorials);
        UserConfig.Instance.LevelPlay = 21;
        Assert.False(tutorials.CheckActive(true));          // there is no hammer to use
        Booster.WithinLevel[0].Amount = 3;
        Assert.True(tutorials.CheckActive(true));
        Assert.Equal(eTutorial.Hammer_Booster, tutorials.eTutorial);
        Scenes.Load("Empty");
        stage.Step(0.1f);
        Assert.False(tutorials.isRunningTut || tutorials.tutorialUI.Object.Active);
        Store.Set("TutHammerBooster", 2);
        Assert.False(tutorials.CheckActive(true));
    }

    [Fact]
    public void Every_tutorial_has_its_row_and_its_page_and_can_start()
    {
        using var stage = Loaded(out var tutorials);
        foreach (var one in Enum.GetValues<eTutorial>().Skip(1))
        {
            Assert.True(tutorials.dataTuts.TryGetValue(one.ToString(), out var row) && TutorialPages.All.ContainsKey(one), one.ToString());
            Assert.True(
                row.tutoType != (int)eTypeTutorial.SWAP || row.ctrlCells.Count is 1 or 2 || one == eTutorial.PurplePillow,
                $"{one} has no cells, and can never start");
        }
        // The text says how many moves there are.
        Assert.Contains($">{GameConfig.Instance.GetLevel(1)!.moves}<", TutorialPages.All[eTutorial.Move].Text);
    }

    static RunningStage Loaded(out TutorialManager tutorials, int chance = 1)
    {
        var stage = new RunningStage(Game.Options with
        {
            Scenes = new Dictionary<string, Func<SceneObject[]>> { ["Empty"] = () => [] },
            FirstScene = null,
            Strict = true,
            Seed = chance,
        });
        _ = new SceneObject("Camera", new(0, 0, -50)) { new Camera() };
        _ = SceneObject.Build(TutorialUI.Create);
        tutorials = TutorialManager.Instance!;
        GameConfig.Instance.Load();
        return stage;
    }

    static LevelController Enter(RunningStage stage, int number, int seed = 0)
    {
        UserConfig.Instance.LevelPlay = number;
        var conf = GameConfig.Instance.GetLevel(number)!;
        conf.SetSeeds(GameConfig.Instance.GetConfig("level" + number)!["seeds"]);
        var play = new SceneObject("Level").Add(new LevelController { level = new(conf, seed), PlayStep = LevelPlayStep.Playing });
        stage.Step(0.6f);
        Engine.Instance.isStable = false;               // as when play starts
        return play;
    }

    static void Tap(RunningStage stage)
    {
        stage.Press(new(900, 500));
        stage.Step(1 / 60f);
        stage.Release();
        stage.Step(1 / 60f);
    }

    static void Settle(RunningStage stage)
    {
        for (var frames = 0; frames < 5 || Engine.Instance.isRoundRunning && frames < 5000; frames++)
            stage.Step(1 / 60f);
        Assert.False(Engine.Instance.isRoundRunning);
    }
}
