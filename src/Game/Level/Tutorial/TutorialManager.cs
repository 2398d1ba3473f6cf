namespace Tolmira;

/// <summary>One tutorial of the table: how it ends, and the cells that may be touched meanwhile.</summary>
public record DataTutorial(int tutoType, List<List<int>> ctrlCells, List<List<int>> highLightCells);

/// <summary>
/// Chooses and runs the tutorials. The first check of a scene starts the one that the player's level brings, later checks
/// go on with the chain of the last one. A tutorial darkens all else and would lock the player out, so it comes when nothing
/// else is open, goes when something opens, and never speaks of what can't be done.
/// </summary>
public class TutorialManager : Component, IEveryFrame
{
    static readonly StageLocal<TutorialManager?> instance = new();

    /// <summary>The tutorial that each level brings; boosters bring their own.</summary>
    static readonly Dictionary<int, eTutorial> ofLevels = new()
    {
        [1] = eTutorial.MatchElement,
        [2] = eTutorial.Match_RocketH,
        [3] = eTutorial.MatchSquare,
        [4] = eTutorial.MatchBomb,
        [5] = eTutorial.MatchRainbow,
        [6] = eTutorial.CombineProp,
        [7] = eTutorial.Book,
        [10] = eTutorial.BearsAndBoxes,
        [14] = eTutorial.EnvelopesAndGlass,
        [20] = eTutorial.Cups,
        [24] = eTutorial.MiceAndFrames,
        [30] = eTutorial.Rope,
        [42] = eTutorial.Teleport,
        [55] = eTutorial.Clock,
        [87] = eTutorial.Wall,
        [101] = eTutorial.Foam,
        [113] = eTutorial.Mat,
        [149] = eTutorial.FreshPaint,
        [168] = eTutorial.Mirror,
        [215] = eTutorial.PurplePillow,
        [233] = eTutorial.Ball,
    };

    /// <summary>The tutorials after which the next one of the enumeration follows.</summary>
    static readonly HashSet<eTutorial> chained =
    [
        eTutorial.MatchElement, eTutorial.Collect, eTutorial.OpenMission, eTutorial.Match_RocketH, eTutorial.SwapRocket, eTutorial.Match_RocketV,
        eTutorial.MatchSquare, eTutorial.SwapSquare, eTutorial.MatchSquareAnother, eTutorial.MatchBomb, eTutorial.SwapBomb, eTutorial.MatchBombAnother,
        eTutorial.MatchRainbow, eTutorial.UsingPropRocket, eTutorial.UsingPropBomb, eTutorial.UsingPropRainbow,
    ];

    const float OutlineFades = 0.55f, OutlineSeconds = 0.6f;

    public TutorialUI tutorialUI = null!;
    SteadyElementBorder? outline;

    /// <summary>The popup that the running tutorial speaks of; null where it speaks of none.</summary>
    PopupPanel? panel;

    /// <summary>Whether the tutorial has to wait for something that still flies to its target.</summary>
    bool isAwaited;

    /// <summary>The tutorials by name.</summary>
    public readonly Dictionary<string, DataTutorial> dataTuts = [];

    /// <summary>The cells of the move that the running tutorial teaches; empty when it teaches none.</summary>
    public readonly List<CellModel> CtrlList = [];

    public static TutorialManager? Instance => instance.Value.Living;

    /// <summary>The running tutorial, or the last one of this scene.</summary>
    public eTutorial eTutorial { get; private set; }
    public eTypeTutorial eTypeTutorial { get; private set; }
    public bool isRunningTut { get; private set; }

    static UserConfig User => UserConfig.Instance;

    protected override void WhenCreated()
    {
        if (Instance.Exists)
        {
            Object.Destroy();
            return;
        }
        instance.Value = this;
        Object.Keep();
        Scenes.Loaded += EndWithScene;
    }

    protected override void WhenDestroyed() => Scenes.Loaded -= EndWithScene;

    public void Init()
    {
        var lessons = GameConfig.Instance.GetConfig("TutorialConfig")?.dict ?? throw new FormatException("The table \"TutorialConfig\" cannot be read.");
        foreach (var (name, record) in lessons)
            dataTuts[name] = new(record!.RequireInt("tutoType"), Cells(record!, "ctrlCells"), Cells(record!, "hightCells"));
    }

    public void EveryFrame()
    {
        if (!isRunningTut)
            return;
        if (panel is { Object.Active: false })
            TutorialDone();
        else if (!HasAttention())
            Cover();
        else if (!tutorialUI.IsShown)
            Show();
        else if (eTypeTutorial == eTypeTutorial.SHOW && tutorialUI.fade.Alpha == 1 && Input.Touches is [{ Phase: TouchPhase.Began }, ..])
            TutorialDone();                 // once it can be read: the next move's touch may come down just as it appears
    }

    /// <summary>Whether nothing else waits for the player.</summary>
    bool HasAttention()
    {
        if (isAwaited || GameManager.Instance.HasLoadingScene || PopupPanelManager.Current is { Object.Active: true } || Scenes.Find<AdvertCard>().Exists)
            return false;
        if (eTypeTutorial == eTypeTutorial.BTN_CLICK && TutorialPages.All[eTutorial].About?.Invoke() is not { ActiveInScene: true })
            return false;
        if (panel is not null)
            return PopupPanel.Topmost == panel && !panel.IsShowingOrHiding();
        return !UIBoxOverlay.HasBox() && (LevelController.Current?.CanTeach ?? HomeUI.Current is { Stands: true } && !MapManager.IsPerforming);
    }

    /// <summary>Starts the tutorial that is due, and answers whether there was one.</summary>
    public bool CheckActive(bool tutorCheckFirstTime) => tutorCheckFirstTime ? Start(FirstOfScene()) : ActiveNext();

    /// <summary>Starts the tutorial that follows the last one, if that belongs to a chain.</summary>
    public bool ActiveNext() => Start(chained.Contains(eTutorial) ? eTutorial + 1 : eTutorial.None);

    public void TutorialDone()
    {
        if (!isRunningTut)
            return;
        End();
        if (eTypeTutorial == eTypeTutorial.SHOW && ActiveNext())
            return;
        LevelController.Current?.OnTutorFinished();
    }

    /// <summary>Ends the lesson about a booster that the player has just tried.</summary>
    public void Learn(Booster booster)
    {
        if (!isRunningTut || eTutorial != booster.Lesson)
            return;
        TutorialDone();
        ActiveNext();
    }

    /// <summary>
    /// Whether a touched cell may be used. A lesson that teaches a move allows only the cells of that move. Any other allows none until it is seen:
    /// its words would come up over the player's move.
    /// </summary>
    public bool IsAllowMove(CellModel? cell) =>
        cell is null || (CtrlList.Count == 0 ? !isRunningTut || tutorialUI.IsShown : CtrlList.Contains(cell));

    void End()
    {
        Cover();
        CtrlList.Clear();
        isRunningTut = false;
    }

    /// <summary>Ends the tutorial and its chain with the scene: what it pointed at is gone.</summary>
    void EndWithScene()
    {
        End();
        tutorialUI.Object.Active = false;
        eTutorial = eTutorial.None;
    }

    void Cover()
    {
        tutorialUI.Leave();
        outline.Living?.Object.Destroy();
    }

    void Show()
    {
        if (eTypeTutorial == eTypeTutorial.SWAP && !CanBeDone(CtrlList))
        {
            TutorialDone();                                         // a booster has changed the board meanwhile
            return;
        }
        Outline();
        ComboWords.MakeWay();
        HomeUI.Current?.dialogUI.HideDialog();                      // one at a time
        tutorialUI.ShowTutorial(eTutorial, eTypeTutorial, CtrlList);
        if (Booster.New is { } booster && booster.Lesson == eTutorial)
            User.explainedBooster = booster;
    }

    /// <summary>Draws a golden line round the cells of the lesson, which comes and goes.</summary>
    void Outline()
    {
        if (CtrlList.Count == 0 || LevelController.Current?.currGridView?.GetHolder(GridHolderType.Guides) is not { } guides)
            return;
        outline = SteadyElementBorderFactory.Create("Lesson", "board/lesson-outline", AssetManager.spritesDefaultMaterial);
        guides.Add(outline.Object);
        outline.Draw((row, col) => CtrlList.Exists(cell => cell.row == row && cell.col == col));
        outline.Object.Add(new FadeGroup()).FadeTo(OutlineFades, OutlineSeconds).ThereAndBack(forever: true);
    }

    /// <summary>The tutorial with which a scene begins: that of a new booster until it was used, else that of the player's level.</summary>
    static eTutorial FirstOfScene()
    {
        var isAtHome = GameManager.Instance.isHomeScene();
        if (Booster.New is { IsTried: false, Amount: > 0 } booster && booster.IsAtStart == isAtHome)
            return booster.Lesson;
        return !isAtHome ? ofLevels.GetValueOrDefault(User.LevelPlay)
            : User.LevelPlay switch { 1 => eTutorial.FirstPlay, 2 => eTutorial.OpenMission, _ => eTutorial.None };
    }

    bool Start(eTutorial due)
    {
        if (due == eTutorial.None)
            return false;
        if (!dataTuts.TryGetValue(due.ToString(), out var data))
        {
            TolmiraDebug.LogError($"TutorialManager: \"TutorialConfig\" says nothing of {due}.");
            return false;
        }
        var type = (eTypeTutorial)data.tutoType;
        var cells = type == eTypeTutorial.SWAP ? FindCells(data) : [];
        if (type == eTypeTutorial.SWAP && !CanBeDone(cells))
            return false;
        End();
        (eTutorial, eTypeTutorial) = (due, type);
        CtrlList.AddRange(cells);                           // whoever knows the move to make needn't wait for the lesson
        panel = PanelOf(TutorialPages.All[due].About?.Invoke());
        isRunningTut = true;
        User.TutIndex = (int)due;
        isAwaited = LevelController.Current.Exists;
        LevelController.Current?.AfterLastArrival(() => isAwaited = false);
        return true;
    }

    static PopupPanel? PanelOf(SceneObject? button)
    {
        for (; button is not null; button = button.Parent)
            if (button.Get<PopupPanel>() is { } panel)
                return panel;
        return null;
    }

    static List<CellModel> FindCells(DataTutorial data) =>
        LevelController.Current is { level.currentGrid: var board }
            ? [.. data.ctrlCells.Select(at => board.GetCellAt(at[0], at[1])).OfType<CellModel>()]
            : [];

    /// <summary>
    /// Whether the tutorial's move is still possible, since a cascade may have moved its pieces. One cell is a special piece to tap twice, two are a
    /// swap.
    /// </summary>
    static bool CanBeDone(List<CellModel> cells) => cells switch
    {
        [var one] => one.HasTriggerableBomb(),
        [var one, var other] => Engine.Instance.GetAllSwapablePairs(Engine.Instance.grid.activeRange)?
            .Exists(swap => swap.activeCell == one && swap.passiveCell == other || swap.activeCell == other && swap.passiveCell == one) == true,
        _ => false,
    };

    static List<List<int>> Cells(TolmiraJSONObject record, string key) =>
        [.. record.RequireList(key).Select(cell => cell!.list!.Select(number => number!.i).ToList())];
}
