#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class LevelModel
{
    public int id { get; set; } = default!;
    public int moves { get; set; } = default!;
    public int maxClockCountDownNumber { get; set; } = default!;
    public bool keepBombsToNextBoard { get; set; } = default!;
    public List<TargetModel> targets { get; set; } = default!;
    public List<GridModel> grids { get; set; } = default!;
    public LevelGenerateWeightModel? levelGeneratorModels { get; set; }
    public FishTargetFinderModel? fishTargetModel { get; set; }
    public Dictionary<ElementColor, int>? confUnmatchColors { get; set; }
    public GridModel currentGrid { get; } = default!;
    public ItemGeneratorManager? ItemGeneratorManager { get; }
    public int originalMoves { get; } = default!;
    public bool isComplete { get; } = default!;
    public void SetupGenerators(bool swapDone, bool startDone) { }
    public void OnDestroy() { }
    public int GetTargetIndexByItem(ItemType type, int subType, ElementColor color) => default!;
    public int CheckThenGetRemainNumOfTarget(ItemType type, int subType, ElementColor color) => default!;
    public int TryAddElimItemToTargets(ItemType type, int subType, ElementColor color) => default!;
    public bool TryAddReqItemToTargets(ItemType type, int subType, ElementColor color) => default!;
    public bool TryReduceReqItemToTargets(ItemType type, int subType, ElementColor color) => default!;
    public ElementModel? GenerateOneElement(CellModel gCell) => default!;
    public ElementModel? GenerateGiftElement() => default!;
    public ElementColor CreateFlyMob() => default!;
    public int GetRemainTargetClimberNum() => default!;
}
