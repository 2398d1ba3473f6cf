#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class Engine
{
    public SwapablePair? TrySwapping(CellModel activeCell, CellModel passiveCell) => default!;
    public void DoSwapping(SwapablePair pair) { }
    public bool TriggerBombByClick(CellModel? cell) => default!;
    public bool CheckSwappable() => default!;
    public List<SwapablePair>? GetAllSwapablePairs(GridRange range) => default!;
    public List<CellModel> Shuffle() => default!;
    public void SwapCell(CellModel? cell1, CellModel? cell2, bool obstacle, bool element) { }
    public ElementColor GetMajorColor(List<ElementColor>? exceptColors, bool isOtherComplex) => default!;
    public List<ElementModel> GetColorBombTargets(ElementColor targetColor, List<ElementModel>? targets, bool isOtherComplex) => default!;
}
