#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class GridModel
{
    public bool HasAnyTriggerableElement { get; } = default!;
    public void SetRandomCollection(CollectRandomConfig? conf) { }
    public void ResetCellCollections() { }
    public void CleanAddition(CellModel cell) { }
    public void OnCameraMoveFinished() { }
    public ElementModel? GetDoor() => default!;
    public void UseSpoonOnDoor(ElementModel door) { }
    public bool IsCurrentTelephone(ElementModel? element) => default!;
    public void NextTelephone() { }
    public ElementModel? GetLawnmower(ElementColor color) => default!;
    public void UseSpoonOnLawnmower(ElementModel element) { }
    public bool HasSpecifiedLawnmower(ElementColor color) => default!;
    public List<CellModel> GetSortedBombs() => default!;
    public List<ElementModel> GetAllLittleMushroomModels() => default!;
}
