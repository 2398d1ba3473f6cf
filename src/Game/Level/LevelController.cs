using System.Numerics;

namespace Tolmira;

/// <summary>One play of a level. So far it holds the level for the engine; its scene and its rules of winning are still to come.</summary>
public partial class LevelController : Component
{
    static readonly StageLocal<LevelController?> Running = new();

    public static LevelController? Current => Running.Value;

    public LevelPlayStep PlayStep { get; set; }
    public LevelFailReason LevelFailState { get; set; }
    public CellModel? swapActiveCell { get; set; }
    public CellModel? swapPassiveCell { get; set; }
    public SwapablePair? swapHintPair { get; set; }
    public bool isPlayed { get; set; }
    public bool MustUsePropWhenShowTutor { get; set; }
    public int amountAward { get; set; }
    public Rect visibilityRange { get; set; }
    public LevelLog levelLog { get; set; } = new();
    public SceneObject board { get; set; } = null!;
    public GridCamera gridCamera { get; set; } = null!;
    public AlternateFlyMobPlatform? alternateFlyMobPlatform { get; set; }
    public LevelConfig conf { get; } = null!;
    public required LevelModel level { get; init; }
    public LevelModeInfo mode { get; } = new();
    public Grid? currGridView { get; }
    public ElemMoveSpeedController elemMoveSpeedController { get; } = new();
    public RedCarpetSmoothGrid CurRedCarpetSmoothGrid { get; } = new();
    public float boardScale { get; } = 1;
    public float TimeCount { get; }
    public float GridZInterval { get; }

    protected override int CallOrder => CallOrders.Level;

    protected override void WhenCreated()
    {
        Running.Value = this;
        Engine engine = Engine.Instance;
        engine.grid = level.currentGrid;
        engine.Init(level);
        engine.StateChangeEvent += OnEngineStateChange;
        engine.InitAllTargetFinders();
    }

    protected override void WhenDestroyed()
    {
        Engine.ClearRoundBasedDataStatic();
        level.OnDestroy();
        if (Running.Value == this)
            Running.Value = null;
    }

    void OnEngineStateChange(EngineState state)
    {
        if (state == EngineState.RoundRunning)
            level.SetupGenerators(Engine.Instance.round.isSwapDoneThisRound, PlayStep != LevelPlayStep.Start);
        else if (state == EngineState.RoundEnded)
            elemMoveSpeedController.Reset();
    }

    public Grid? GetGridViewById(int id) => null;
    public void UpView(SceneObject view, float count) { }
    public void LevelDoStart() { }
    public void OnLevelPreviewMoveOut() { }
    public void OnCollectElementForCarEvent(ElementModel element, float delay) { }
    public bool HasAnyCusotmerNotFinishSatisfiedAnim() => false;
}
