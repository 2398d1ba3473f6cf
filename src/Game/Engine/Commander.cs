#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class Commander
{
    public bool isEmpty { get; } = default!;
    public void AddCommand(BaseCommand cmd, float delay = 0, bool delayStart = false) { }
    public void ClearAllCommand() { }
    public void Update(float deltaTime) { }
    public void SetCellRecvDelayTime(CellModel cell, float delayTime) { }
    public bool StartSecondBombCmds() => default!;
}
