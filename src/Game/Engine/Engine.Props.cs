#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public partial class Engine
{
    public bool UseProps(PropsType propType, CellModel curModel) => default!;
    public void TriggerProp(CellModel cell, PropsType curProp, Action? onComplete, float delay) { }
    public void DoUseSpoon(CellModel cell) { }
    public void TriggerJammingBomb(float startDelay, List<ElementModel> elementBombList) { }
}
