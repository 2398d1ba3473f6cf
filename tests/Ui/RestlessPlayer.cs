using System.Numerics;

namespace Tolmira.Tests;

/// <summary>
/// Somebody who can't wait: presses in the very frames in which something begins or ends, whether it can be pressed already, still,
/// or not at all. Now and then comes a patient moment, and then the game has to lead on and to show what is true.
/// </summary>
sealed class RestlessPlayer : IDisposable
{
    const float Frame = 1 / 30f;
    const int SoonFrames = 12, LaterFrames = 60, RestFrames = 75, CoveredFrames = 15, PatientTries = 150, Remembered = 25, LastPresses = 12;

    readonly RunningStage stage;
    readonly Random chance;
    readonly Queue<string> deeds = [];
    (int Coins, int Goods) owned;
    string? error;
    int covered;
    bool isPatient;

    static UserConfig User => UserConfig.Instance;
    static LevelController? Level => LevelController.Current;
    static bool IsTaught => TutorialManager.Instance is { isRunningTut: true, tutorialUI.Object.Active: true };

    /// <summary>What no restart may change.</summary>
    public static (int Level, int Star, int Coin, int Live, int Boosters) Standing =>
        (User.LevelPlay, User.Star, User.Coin + User.UnpaidAward, User.Live, Booster.All.Sum(static booster => booster.Amount));

    public int Presses { get; private set; }

    /// <param name="begin">Changes the profile before the home screen is seen.</param>
    public RestlessPlayer(Random chance, string folder, DateTime date, Action begin)
    {
        this.chance = chance;
        stage = new(Game.Options with { Seed = chance.Next(), DataFolder = folder, Date = date });
        Log.Written += (kind, text, trace) =>
        {
            if (kind >= LogKind.Error)
                error ??= $"{text}\n{trace}";
        };
        AdvertService.Seconds = chance.Next(2);
        while (!GameManager.Instance.isLaunched)
            Step();
        begin();
    }

    /// <summary>Presses so many times, and throws as soon as anything is wrong.</summary>
    public void Play(int presses)
    {
        try
        {
            owned = Owned;
            for (var until = Presses + presses; Presses < until;)
            {
                AwaitMoment();
                Act();
                if (chance.Next(40) == 0)
                    CompareWhenAtRest();
                if (chance.Next(50) == 0)
                    GoOn();
            }
            GoOn();
            CompareWhenAtRest();
            for (var last = chance.Next(LastPresses); last > 0; last--)             // the game ends in the midst of something
            {
                AwaitMoment();
                Act();
            }
        }
        catch (Exception fault)
        {
            throw new InvalidOperationException($"{fault.Message}\n{Whereabouts()}\nThe last of {Presses} presses: {string.Join("; ", deeds)}", fault);
        }
    }

    /// <summary>Goes to the next level. Who has won all stays at home.</summary>
    public void GoToLevel()
    {
        while (!GameManager.Instance.IsActiveMapScene())
            Step();
        if (GameConfig.Instance.GetLevel(User.LevelPlay) is not null)
            GameManager.Instance.GotoLevelScene(User.LevelPlay);
    }

    /// <summary>Waits for the next press, most of all until something has just come or gone.</summary>
    void AwaitMoment()
    {
        var before = Moment();
        for (var frames = chance.Next(chance.Next(4) == 0 ? LaterFrames : SoonFrames); frames > 0; frames--)
        {
            Step();
            if (before == (before = Moment()) || chance.Next(2) == 0)
                continue;
            Step(chance.Next(3));
            return;
        }
    }

    static (string?, int, int, bool, bool, bool, bool?) Moment() =>
        (Scenes.Current, Scenes.FindAll<Button>().Count, Scenes.FindAll<PopupPanel>().Count(static panel => panel.IsShowingOrHiding()),
            IsTaught, GameManager.Instance.HasLoadingScene, MapManager.Instance is { IsShowing: true }, Level?.isMoveAble());

    void Act()
    {
        switch (chance.Next(12))
        {
            case 0:
                Escape();
                break;
            case 1:
                Press(new(chance.Next(Screen.Width), chance.Next(Screen.Height)), "somewhere");
                break;
            case 2 or 3 or 4 or 5 when Move() is { } swap:
                if (chance.Next(6) == 0)
                    Decide(Level!.level);
                Swipe(swap.activeCell, swap.passiveCell);
                break;
            default:
                PressAny(chance.Next(4) > 0 ? IsInReach : static _ => true);
                break;
        }
    }

    /// <summary>Lets the next move win the level, or be its last.</summary>
    void Decide(LevelModel level)
    {
        if (chance.Next(2) == 0)
            level.moves = 1;
        else
            level.targets.ForEach(static target => target.AddNumElim(target.numReq));
    }

    /// <summary>Checks that a patient hand reaches a board or a play button that answers, wherever the restless one has led.</summary>
    void GoOn()
    {
        isPatient = true;
        for (var tries = 0; !IsFree; tries++)
        {
            if (tries > PatientTries)
                throw new InvalidOperationException("Nothing leads on.");
            if (IsTaught)
                Follow();
            else if (chance.Next(3) == 0)
                Escape();
            else if (Scenes.Find<PopupPanel>().Exists)
                PressAny(IsInReach);
            else if (MapManager.IsBusy)
                Press(new(Screen.Width / 2, Screen.Height / 2), "the middle");
            Step(SoonFrames);
        }
        isPatient = false;
    }

    static bool IsFree =>
        !Scenes.Find<PopupPanel>().Exists && !IsTaught && !GameManager.Instance.HasLoadingScene
            && (Move() is { } swap ? PointerModule.At(PlaceOf(swap.activeCell)) is null
                : GameManager.Instance.IsActiveMapScene() && !MapManager.IsBusy && Scenes.FindAll<Button>().Exists(static button => button.Object.Name == "Play" && IsInReach(button)));

    void Follow()
    {
        var lesson = TutorialManager.Instance!;
        if (lesson.CtrlList is [var one, var other])
            Swipe(one, other);
        else
            for (var taps = 0; taps < 2 && IsTaught; taps++)
                Press(lesson.CtrlList is [var bomb] ? PlaceOf(bomb) : Camera.Main!.ToScreen(lesson.tutorialUI.rim.Object.Position), $"{lesson.eTutorial}");
    }

    static SwapablePair? Move() =>
        Level is { } play && play.IsOperatable(true)
            ? Engine.Instance.GetAllSwapablePairs(play.level.currentGrid.activeRange)?
                .Find(static swap => LevelController.IsAllowed(swap.activeCell) && LevelController.IsAllowed(swap.passiveCell))
            : null;

    /// <summary>The middle of a button on the screen: one that hangs by an edge has its position there.</summary>
    static Vector2 PlaceOf(Button button) => Camera.Main!.ToScreen(button.Object.Get<LayoutRect>() is { } rect
        ? button.Object.ToWorld(new(rect.Size * (new Vector2(0.5f) - rect.Pivot), 0))
        : button.Object.Position);

    static Vector2 PlaceOf(CellModel cell) => Camera.Main!.ToScreen(Level!.currGridView!.Object.ToWorld(new(cell.col, cell.row, 0)));

    static bool IsInReach(Button button) => button.Interactable && PointerModule.At(PlaceOf(button)) == button.Object;

    void Swipe(CellModel from, CellModel to)
    {
        Remember($"swipe from {from.pos}");
        stage.Press(PlaceOf(from));
        Step();
        stage.Drag(PlaceOf(to));
        Step();
        stage.Release();
        Step();
    }

    void PressAny(Predicate<Button> pressable)
    {
        var buttons = Scenes.FindAll<Button>().ToArray();
        chance.Shuffle(buttons);
        if (Array.Find(buttons, pressable) is { } button)
            Press(PlaceOf(button), $"{button.Object.Name} of {button.Object.Parent?.Name}");
    }

    void Press(Vector2 place, string name)
    {
        Remember(name);
        stage.Press(place);
        Step(chance.Next(5) == 0 ? SoonFrames : 1);         // something else may be there when the finger leaves
        stage.Release();
        Step();
    }

    void Escape()
    {
        Remember("Escape");
        stage.Type(Key.Escape);
        Step();
    }

    void Remember(string deed)
    {
        Presses++;
        if (isPatient)
            return;
        deeds.Enqueue($"{Clock.RealNow:0.00} {deed}");
        if (deeds.Count > Remembered)
            deeds.Dequeue();
    }

    void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            stage.Step(Frame);
            covered = IsTaught && PopupPanel.Topmost is { } panel && !Speaks(of: panel) ? covered + 1 : 0;
            Assert.True(covered < CoveredFrames, "A lesson lies over a panel.");
            Assert.True(error is null, error);
            CheckWealth();
        }
    }

    static bool Speaks(PopupPanel of)
    {
        var it = TutorialPages.All[TutorialManager.Instance!.eTutorial].About?.Invoke();
        while (it is not null && it != of.Object)
            it = it.Parent;
        return it is not null;
    }

    /// <summary>Checks that coins go only where something comes for them, and stars only into the house.</summary>
    void CheckWealth()
    {
        if (!GameManager.Instance.isLaunched || owned == default)
            return;
        var before = owned;
        owned = Owned;
        Assert.True(owned.Coins >= before.Coins || owned.Goods > before.Goods, $"{before.Coins - owned.Coins} coins are gone.");
        Assert.InRange(User.Live, 0, User.MAX_Live);
        Assert.Equal(1, User.LevelPlay - User.Star - User.StarProgress - ScriptableObjectTask.Current.DayTaskInfo.Take(User.curDayTask - 1).Sum(static day => day.totalStar));
    }

    static (int Coins, int Goods) Owned => (User.Coin + User.UnpaidAward, User.Live + Booster.All.Sum(static booster => booster.Amount) + (Level?.level?.moves ?? 0));

    /// <summary>Checks that all that is seen says what is stored, unless something is still on its way.</summary>
    void CompareWhenAtRest()
    {
        Step(RestFrames);
        _ = User.Live;                                      // a life that is due in this very moment would only be shown a second later
        var before = Moment();
        Step(RestFrames);
        if (before != Moment() || Scenes.Find<AdvertCard>().Exists)
            return;
        if (PopupPanel.Topmost is { } panel)
            ShownTruthTests.Check(panel);
        if (Level is not { PlayStep: LevelPlayStep.Start })         // a level's banner goes a frame before its dimming
            Assert.Equal(Scenes.Find<PopupPanel>().Exists, Scenes.Find<UIBoxOverlay>().Exists);
        if (HomeUI.Current is { } home && !MapManager.IsBusy)
        {
            Assert.Equal(($"{User.LevelPlay}", $"{User.Star}", $"{User.Coin}", $"{User.Live}"), (home.levelTxt.Value, home.starTxt.Value, home.coinTxt.Value, home.amountLiveTxt.Value));
            var coins = GoldPropertyView.Current!.Object;
            Assert.Equal(("Top", 368, default, default), (coins.Parent!.Name, coins.Get<LayoutRect>()!.Anchored.X, home.groupTop.SizeOffset, home.groupCenter.SizeOffset));
        }
        if (Level is { PlayStep: LevelPlayStep.Playing } play && play.IsOperatable(true))
        {
            Assert.Equal(play.level.moves, LevelTopBar.Current!.movesPanel!.currentMoves);
            foreach (var button in Scenes.FindAll<LevelBottomBarItem>().Where(static button => button.activeObj.Active))
                Assert.Equal((Booster.Of(button.type)!.Amount == 0, $"x{Booster.Of(button.type)!.Amount}"), (button.plusIcon.Active, button.numText.Value));
        }
    }

    static string Whereabouts() =>
        $"{Scenes.Current}, level {User.LevelPlay} {Level?.PlayStep}, {Level?.level?.moves} moves, day {User.curDayTask}; lesson {(IsTaught ? TutorialManager.Instance!.eTutorial : null)}; "
        + $"panels {string.Join(", ", Scenes.FindAll<PopupPanel>().Select(static panel => panel.Object.Name))}; in reach {string.Join(", ", Scenes.FindAll<Button>().FindAll(IsInReach).Select(static button => button.Object.Name))}";

    public void Dispose()
    {
        stage.Dispose();
        Assert.True(error is null, error);
    }
}
