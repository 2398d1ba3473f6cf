#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class Engine
{
    public int EliminateCell(CellModel cell, ElimSource source, bool elimSilently, CellModel? jamSourceCell, SideElimData? sideElimData) => default!;
    public void StartSideEliminate() { }
    public void StartSideShake() { }
    public int EliminateElement(CellModel cellmodel, ElementModel element, CellModel? jamSourceCell, bool elimSilently, ElimSource source, SideElimData? sideElimInfo) => default!;
    public void EliminateMatches(List<MatchInfo> matchInfos) { }
    public bool EliminateBorder(BorderModel? border) => default!;
    public void ClearCell(CellModel? cell, float recieveDelayTime) { }
    public int BreakObstacle(ObstacleModel obstacle, bool isCollect) => default!;
    public int CrushAddition(AdditionModel addition, bool isCollect) => default!;
    public void ObstacleDisappear(CellModel cellModel) { }
    public void ElementDisappear(CellModel cellModel) { }
    public bool CanBreakObstacle(ElimSource source, ObstacleModel obstacleModel) => default!;
    public bool CanEliminateElement(ElimSource source, ElementModel model, SideElimData? data) => default!;
    public void TryAddSideShake(GridPosition startPos, Vector2[]? sideDirs, float magnitude, float time) { }
    public void TryShakeElementOnCell(CellModel? cell, ElementShakeInfo[] shakeInfos) { }
    public void PlayShakeSquareEffect(GridPosition pos) { }
    public void SetCellRecvDelayTime(CellModel cell, float delayTime) { }
    public void SetCellRecvDelayTime(GridRange range, float delayTime) { }
    public void SetCellAllowReceive(CellModel cell) { }
    public void AddCollectJellyForLawnmoverCmd(ElementModel element) { }
    public void ElimElementKey(Element key) { }
    public void ElimTrainTicket(Element ticket) { }
    public void OnCleanCollectionModel(CollectionModel model) { }
    public void CheckFairy() { }
}
