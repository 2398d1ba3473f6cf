#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class TargetModel
{
    public ItemType type { get; } = default!;
    public int subType { get; } = default!;
    public int numReq { get; } = default!;
    public int numElim { get; } = default!;
    public ElementColor color { get; } = default!;
    public bool isComplete { get; } = default!;
    public string resource { get; } = default!;
    public int GetRemainNum() => default!;
    public bool EqualItem(ItemType type, int subType, ElementColor color) => default!;
}
