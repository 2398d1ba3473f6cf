#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class Engine
{
    public CellModel[]? GetActiveCells(GridModel grid, CellFilter? filter, bool randomOrder, int amount) => default!;
    public CellModel[]? GetActiveCells(GridModel grid, ElementType type, ElementColor color, bool randomOrder, int amount) => default!;
    public ElementModel[]? GetUnActiveCells(GridModel grid, ElementType type, ElementColor color, bool randomOrder, int amount) => default!;
    public List<CellModel> GetAdjacentCells(int row, int col, int distance, int amount, CellFilter? filter, bool includeSelf, bool includeCorner, int cornerSize) => default!;
    public CellModel? hasJamInCellArrays(IReadOnlyList<CellModel?>? cells) => default!;
    public void ReplaceCell(CellModel? cell1, CellModel? cell2, bool obstacle, bool element) { }
    public void ReplaceCellElement(CellModel cell, ElementModel element) { }
    public bool ReplaceElement(ElementModel oldElem, ElementModel newElem, bool destoryOld, bool createNew) => default!;
    public void ReplaceElementWithEffect(ElementModel rawElement, ElementModel newElement, float animTime, float delayStart) { }
    public void AddDelayBornElement(ElementModel elimElement, ElementModel bornElement) { }
    public ElementModel? GetDelayBornElement(ElementModel element) => default!;
    public void AddScore(int score) { }
}
