#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class LevelController : Component
{
    public static LevelController? Current { get; }
    public LevelPlayStep PlayStep { get; set; } = default!;
    public LevelFailReason LevelFailState { get; set; } = default!;
    public CellModel? swapActiveCell { get; set; }
    public CellModel? swapPassiveCell { get; set; }
    public SwapablePair? swapHintPair { get; set; }
    public bool isPlayed { get; set; } = default!;
    public bool MustUsePropWhenShowTutor { get; set; } = default!;
    public int amountAward { get; set; } = default!;
    public Rect visibilityRange { get; set; } = default!;
    public LevelLog levelLog { get; set; } = default!;
    public SceneObject board { get; set; } = default!;
    public GridCamera gridCamera { get; set; } = default!;
    public AlternateFlyMobPlatform? alternateFlyMobPlatform { get; set; }
    public LevelConfig conf { get; } = default!;
    public LevelModel level { get; } = default!;
    public LevelModeInfo mode { get; } = default!;
    public Grid? currGridView { get; }
    public ElemMoveSpeedController elemMoveSpeedController { get; } = default!;
    public RedCarpetSmoothGrid CurRedCarpetSmoothGrid { get; } = default!;
    public float boardScale { get; } = default!;
    public float TimeCount { get; } = default!;
    public float GridZInterval { get; } = default!;
    public Grid? GetGridViewById(int id) => default!;
    public void UpView(SceneObject view, float count) { }
    public void LevelDoStart() { }
    public void OnLevelPreviewMoveOut() { }
    public void OnCollectElementForCarEvent(ElementModel element, float delay) { }
    public bool HasAnyCusotmerNotFinishSatisfiedAnim() => default!;
}
