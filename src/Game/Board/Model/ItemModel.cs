#pragma warning disable CS8618, CS0067, CS0649, CS0169, CS0414, CS9113, CS0108, CS0660, CS0661
using System.Numerics;

namespace Tolmira;

public class ItemModel
{
    public int row { get; set; } = default!;
    public int col { get; set; } = default!;
    public int rowSpan { get; set; } = default!;
    public int colSpan { get; set; } = default!;
    public int hp { get; set; } = default!;
    public int lastHp { get; set; } = default!;
    public GridPosition position { get; set; } = default!;
    public GridSize size { get; set; } = default!;
    public bool isInvincible { get; set; } = default!;
    public bool isSideElimByMatch { get; set; } = default!;
    public ItemModel? elimLocker { get; set; }
    public string name { get; } = default!;
    public int maxHp { get; } = default!;
    public GridRange range { get; } = default!;
    public bool isRanged { get; } = default!;
    public bool isDead { get; } = default!;
    public bool isElimLocked { get; } = default!;
    public bool isSteady { get; } = default!;
    public bool isExitable { get; } = default!;
    public bool isSwappable { get; } = default!;
    public bool isMovable { get; } = default!;
    public bool isMatchElement { get; } = default!;
    public bool isElimByMatch { get; } = default!;
    public bool isSideElimByPoint { get; } = default!;
    public bool isElimByBomb { get; } = default!;
    public bool isElimByFireWork { get; } = default!;
    public bool isElimOnUpDead { get; } = default!;
    public bool isElimByMatchElimDown { get; } = default!;
    public bool isCoverColor { get; } = default!;
    public bool isPassElim { get; } = default!;
    public bool isReverse { get; } = default!;
    public bool isSupportMoveToLawnmower { get; } = default!;
    public bool isBlockConveyor { get; } = default!;
    public void SetPosition(int row, int col) { }
    public virtual bool CanUseProp(PropsType prop) => default!;
}
