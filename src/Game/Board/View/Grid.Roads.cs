#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class Grid
{
    void InitLightRoads() { }
    void NoteLightRoad(ElementModel element) { }
    public bool CheckLinkWithPower(List<CellModel> cells) => default!;
    public void CheckLightRoadLinked() { }
    public void CheckRoadLight() { }
}
