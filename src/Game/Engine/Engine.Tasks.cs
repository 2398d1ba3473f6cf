#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class Engine
{
    public bool SplashHoney(CellModel cell) => default!;
    public bool SprawlJam(CellModel cell, float delay) => default!;
    public void ChangePopcorn(ElementModel elementToReplace, float delay) { }
    public void StartMouseMoveCmd(MouseModel mouse) { }
    public CellModel[] GetReplaceablePopcornTarget(GridPosition triggerPos, int amount) => default!;
    public List<CellModel> GetWaitingTriggerCells(ElementType elementType) => default!;
    public bool TryTriggerClockCountUp(int value) => default!;
}
