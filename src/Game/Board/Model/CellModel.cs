#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class CellModel
{
    public int row { get; set; } = default!;
    public int col { get; set; } = default!;
    public int posWeight { get; set; } = default!;
    public bool enable { get; set; } = default!;
    public bool isShaft { get; set; } = default!;
    public bool isExit { get; set; } = default!;
    public bool hasSoundFlag { get; set; } = default!;
    public bool generatorEnable { get; set; } = default!;
    public bool isFill { get; set; } = default!;
    public bool hasJam { get; set; } = default!;
    public bool couldBeCross { get; set; } = default!;
    public ElementModel? element { get; set; }
    public ObstacleModel? obstacle { get; set; }
    public AdditionModel? addition { get; set; }
    public CurtainModel? Curtain { get; set; }
    public CollectionModel? collectionModel { get; set; }
    public MouseState MouseState { get; set; } = default!;
    public Conveyor? conveyor { get; set; }
    public RoadNodeModel? roadNodeModel { get; set; }
    public DyeRug? dyeRug { get; set; }
    public Vector2 rawDirection { get; set; } = default!;
    public Vector2 direction { get; set; } = default!;
    public Vector2 inDirection { get; set; } = default!;
    public CellModel? root { get; set; }
    public CellModel? prev { get; set; }
    public CellModel? next { get; set; }
    public List<CellModel>? sidePrevs { get; set; }
    public GridPosition pos { get; } = default!;
    public int generatorId { get; } = default!;
    public int teleporterId { get; } = default!;
    public int weight { get; } = default!;
    public CellReceiveMode mode { get; } = default!;
    public ElementColor showedColor { get; } = default!;
    public ElementColor showedJellyColor { get; } = default!;
    public bool available { get; } = default!;
    public bool isAvailable { get; } = default!;
    public bool swapable { get; } = default!;
    public bool isSwappable { get; } = default!;
    public bool matchable { get; } = default!;
    public bool moveable { get; } = default!;
    public bool isEmpty { get; } = default!;
    public bool isBlockMove { get; } = default!;
    public bool flyMobTarget { get; } = default!;
    public bool isInTeleporter { get; } = default!;
    public bool isOutTeleporter { get; } = default!;
    public bool isElimByMatch { get; } = default!;
    public bool isSideElimByPoint { get; } = default!;
    public bool isSideElimByMatch { get; } = default!;
    public bool isElimByBomb { get; } = default!;
    public bool isBlockConveyor { get; } = default!;
    public bool isAllowReceive { get; } = default!;
    public bool isForbidReceive { get; } = default!;
    public bool isDropLocked { get; } = default!;
    public bool isCellInCurtainLeftCornor { get; } = default!;
    public bool Reverse { get; } = default!;
    public bool CanHoney { get; } = default!;
    public bool CanJam { get; } = default!;
    public bool CanBubbled { get; } = default!;
    public bool HasElement { get; } = default!;
    public bool HasObstacle { get; } = default!;
    public bool HasAddition { get; } = default!;
    public bool HasCollection { get; } = default!;
    public bool HasConveyor { get; } = default!;
    public bool HasRoadNode { get; } = default!;
    public bool HasDyeRug { get; } = default!;
    public bool HasCurtain { get; } = default!;
    public bool HasGenerator { get; } = default!;
    public bool HasBackground { get; } = default!;
    public bool HasBubble { get; } = default!;
    public bool HasChain { get; } = default!;
    public bool HasMice { get; } = default!;
    public CellModel(int row, int col, CellConfig conf) { }
    public bool HasStableElement() => default!;
    public bool HasComplexElement() => default!;
    public bool HasTriggerableBomb() => default!;
    public bool IsBigElementCellAnchor() => default!;
    public bool CanBreakBubble() => default!;
    public bool CanHideMice() => default!;
    public bool CanHideNewMice() => default!;
    public bool CanShuffle() => default!;
    public bool CanCellFormComplex() => default!;
    public bool CanDelayFormComplex() => default!;
    public bool CanMatch(ElementType type, ElementColor color) => default!;
    public bool CanUseProp(PropsType prop) => default!;
    public bool HasValidDirectionTobeSlideBy(CellModel other) => default!;
    public void AddElement(ElementModel element) { }
    public void ReplaceElement(ElementModel element) { }
    public void RemoveElement() { }
    public void OnEliminateElement() { }
    public void AddObstacle(ObstacleModel obstacle) { }
    public void RemoveObstacle() { }
    public void BreakObstacle() { }
    public AdditionModel? AddAddition(AdditionType type, int hp) => default!;
    public void CrushAddition() { }
    public void ReleaseCollection() { }
    public void ChangeDirection(Vector2 direction) { }
    public void ForbidToReceive() { }
    public void AllowToReceive() { }
    public void WaitToReceive() { }
    public void ResetCellReceiveModeOnStable() { }
    public void AddOneRecieveLocker() { }
    public void RemoveOneRecieveLocker() { }
    public void AddOneDropLocker() { }
    public void RemoveOneDropLocker() { }
    public static bool VerifyBubbleWrapped(CellModel cell) => default!;
    public static bool VerifyHasDyeRug(CellModel cell) => default!;
}
