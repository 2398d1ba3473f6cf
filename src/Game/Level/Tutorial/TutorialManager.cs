namespace Tolmira;

/// <summary>One tutorial of the table: how it ends, and the cells that may be touched meanwhile.</summary>
public record DataTutorial(int tutoType, List<List<int>> ctrlCells, List<List<int>> highLightCells);

/// <summary>
/// Chooses and runs the tutorials. The first check of a scene starts the one that the player's level brings, later checks
/// go on with the chain of the last one. One that can't be done doesn't start: its overlay would lock the player out.
/// </summary>
public class TutorialManager : Component, IEveryFrame
{
    static readonly StageLocal<TutorialManager?> instance = new();

    /// <summary>By the player's level: in the home scene, and in a level.</summary>
    static readonly Dictionary<int, (eTutorial Home, eTutorial Level)> starts = new()
    {
        [1] = (eTutorial.FirstPlay, eTutorial.MatchElement),
        [2] = (eTutorial.OpenMission, eTutorial.Match_RocketH),
        [3] = (eTutorial.None, eTutorial.MatchSquare),
        [4] = (eTutorial.None, eTutorial.MatchBomb),
        [5] = (eTutorial.None, eTutorial.MatchRainbow),
        [6] = (eTutorial.None, eTutorial.CombineProp),
        [7] = (eTutorial.None, eTutorial.Book),
        [9] = (eTutorial.UsingPropRocket, eTutorial.None),
        [10] = (eTutorial.None, eTutorial.BearsAndBoxes),
        [11] = (eTutorial.UsingPropBomb, eTutorial.None),
        [14] = (eTutorial.None, eTutorial.EnvelopesAndGlass),
        [15] = (eTutorial.UsingPropRainbow, eTutorial.None),
        [20] = (eTutorial.None, eTutorial.Cups),
        [21] = (eTutorial.None, eTutorial.Hammer_Booster),
        [24] = (eTutorial.None, eTutorial.MiceAndFrames),
        [25] = (eTutorial.None, eTutorial.RocketVH_Booster),
        [28] = (eTutorial.None, eTutorial.Rainbow_Booster),
        [30] = (eTutorial.None, eTutorial.Rope),
        [42] = (eTutorial.None, eTutorial.Teleport),
        [55] = (eTutorial.None, eTutorial.Clock),
        [87] = (eTutorial.None, eTutorial.Wall),
        [101] = (eTutorial.None, eTutorial.Foam),
        [113] = (eTutorial.None, eTutorial.Mat),
        [149] = (eTutorial.None, eTutorial.FreshPaint),
        [168] = (eTutorial.None, eTutorial.Mirror),
        [215] = (eTutorial.None, eTutorial.PurplePillow),
        [233] = (eTutorial.None, eTutorial.Ball),
    };

    /// <summary>Those that go on with the next of the list.</summary>
    static readonly HashSet<eTutorial> chained =
    [
        eTutorial.MatchElement, eTutorial.Collect, eTutorial.OpenMission, eTutorial.Match_RocketH, eTutorial.SwapRocket, eTutorial.Match_RocketV,
        eTutorial.MatchSquare, eTutorial.SwapSquare, eTutorial.MatchSquareAnother, eTutorial.MatchBomb, eTutorial.SwapBomb, eTutorial.MatchBombAnother,
        eTutorial.MatchRainbow, eTutorial.UsingPropRocket, eTutorial.UsingPropBomb, eTutorial.UsingPropRainbow,
    ];

    const float OutlineFades = 0.55f, OutlineSeconds = 0.6f;

    public TutorialUI tutorialUI = null!;
    SteadyElementBorder? outline;

    /// <summary>The tutorials by name.</summary>
    public readonly Dictionary<string, DataTutorial> dataTuts = [];

    /// <summary>The cells that the running tutorial has in hand; empty when every cell may be touched.</summary>
    public readonly List<CellModel> CtrlList = [];

    public static TutorialManager? Instance => instance.Value.Living;

    /// <summary>The running one, or the last.</summary>
    public eTutorial eTutorial { get; private set; }
    public eTypeTutorial eTypeTutorial { get; private set; }
    public bool isRunningTut { get; private set; }

    bool IsReading => isRunningTut && eTypeTutorial == eTypeTutorial.SHOW;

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
        Scenes.Loaded += Hide;              // whatever it pointed at is gone
    }

    protected override void WhenDestroyed() => Scenes.Loaded -= Hide;

    public void Init()
    {
        var lessons = GameConfig.Instance.GetConfig("TutorialConfig")?.dict ?? throw new FormatException("The table \"TutorialConfig\" cannot be read.");
        foreach (var (name, record) in lessons)
            dataTuts[name] = new(record!.RequireInt("tutoType"), Cells(record!, "ctrlCells"), Cells(record!, "hightCells"));
    }

    /// <summary>A tap anywhere ends what only shows something, once it can be read: the next move's touch may come down just as it appears.</summary>
    public void EveryFrame()
    {
        if (IsReading && tutorialUI is { Object.Active: true, fade.Alpha: 1 } && Input.Touches is [{ Phase: TouchPhase.Began }, ..])
            TutorialDone();
    }

    /// <summary>Starts what is due; whether it did.</summary>
    public bool CheckActive(bool tutorCheckFirstTime) => tutorCheckFirstTime ? Start(FirstOfScene()) : ActiveNext();

    /// <summary>Goes on with the chain of the last one shown.</summary>
    public bool ActiveNext() => Start(chained.Contains((eTutorial)User.TutIndex) ? (eTutorial)User.TutIndex + 1 : eTutorial.None);

    public void TutorialDone()
    {
        Hide();
        if (eTypeTutorial == eTypeTutorial.SHOW && ActiveNext() || eTypeTutorial == eTypeTutorial.SWAP)
            return;
        LevelController.Current.Living?.StartGuideActions();        // no round ends here that would do it
    }

    /// <summary>Whether a touched cell may be used. No move begins that the words about to come would cover.</summary>
    public bool IsAllowMove(CellModel? cell) =>
        cell is null || (CtrlList.Count == 0 ? !IsReading || tutorialUI.Object.Active : CtrlList.Contains(cell));

    void Hide()
    {
        tutorialUI.Object.Active = false;
        CtrlList.Clear();
        isRunningTut = false;
        outline.Living?.Object.Destroy();
    }

    /// <summary>A golden line that comes and goes, round the cells in hand.</summary>
    void Outline()
    {
        outline.Living?.Object.Destroy();
        if (CtrlList.Count == 0 || LevelController.Current.Living?.currGridView?.GetHolder(GridHolderType.Guides) is not { } guides)
            return;
        outline = SteadyElementBorderFactory.Create("Lesson");
        guides.Add(outline.Object);
        outline.Draw((row, col) => CtrlList.Exists(cell => cell.row == row && cell.col == col));
        outline.Object.Add(new FadeGroup()).FadeTo(OutlineFades, OutlineSeconds).ThereAndBack(forever: true);
    }

    /// <summary>A booster's lesson comes until the booster was used; without one there is nothing to do.</summary>
    static eTutorial FirstOfScene()
    {
        var (home, level) = starts.GetValueOrDefault(User.LevelPlay);
        var due = GameManager.Instance.isHomeScene() ? home : level;
        return Booster.All.Any(booster => booster.Lesson == due && (booster.IsTried || booster.Amount == 0)) ? eTutorial.None : due;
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
        (eTutorial, eTypeTutorial) = (due, type);
        CtrlList.Clear();
        CtrlList.AddRange(cells);
        HomeUI.Current?.dialogUI.HideDialog();              // one at a time
        isRunningTut = true;
        User.TutIndex = (int)due;
        if (LevelController.Current is { level: not null } play)
            play.AfterLastArrival(Show);
        else
            Show();
        return true;

        // Whoever knows the move to make needn't wait for it.
        void Show()
        {
            if (!isRunningTut || eTutorial != due)
                return;
            Outline();
            tutorialUI.ShowTutorial(due, type, cells);
        }
    }

    static List<CellModel> FindCells(DataTutorial data) =>
        LevelController.Current.Living is { level.currentGrid: var board }
            ? [.. data.ctrlCells.Select(at => board.GetCellAt(at[0], at[1])).OfType<CellModel>()]
            : [];

    /// <summary>One cell is a special piece to tap twice, two are a swap. A cascade may have moved what the tutorial needs.</summary>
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
