namespace Tolmira;

/// <summary>Anything that sits on a cell: its place, its hit points and the rules that the engine asks for.</summary>
public class ItemModel
{
    int _hp = 1;

    /// <summary>The item's rules, as its kind sets them; a few are switched during play.</summary>
    protected ItemRules rules;

    /// <summary>How long the cells of the dead item refuse falling pieces, in seconds.</summary>
    public float forbiddenRecieveDelayTime;

    public string name { get; protected set; } = "ItemModel";

    /// <summary>The lowest row and column that the item covers.</summary>
    public int row { get; set; } = -1;
    public int col { get; set; } = -1;
    public int rowSpan { get; set; } = 1;
    public int colSpan { get; set; } = 1;

    public int maxHp { get; protected set; } = 1;

    /// <summary>The hit points before their last change: views choose a damage animation by the old and the new number.</summary>
    public int lastHp { get; set; } = 1;

    public int hp
    {
        get => _hp;
        set
        {
            value = Math.Clamp(value, 0, maxHp);
            if (isSteady || value == _hp)
                return;
            lastHp = _hp;
            _hp = value;
        }
    }

    /// <summary>What has taken hold of the item for an effect in progress: another item, or often the item itself. Null when it is free.</summary>
    public ItemModel? elimLocker { get; set; }

    public GridPosition position { get => new(row, col); set => SetPosition(value.row, value.col); }
    public GridSize size { get => new(rowSpan, colSpan); set => SetSize(value.rowSpan, value.colSpan); }
    public GridRange range => new(row, col, rowSpan, colSpan);
    public bool isRanged => rowSpan * colSpan > 1;
    public bool isDead => hp <= 0;
    public bool isElimLocked => elimLocker != null;

    public bool isSteady { get => Has(ItemRules.Steady); set => Switch(ItemRules.Steady, value); }
    public bool isExitable => Has(ItemRules.Exitable);
    public virtual bool isSwappable => Has(ItemRules.Swappable);
    public virtual bool isMovable => Has(ItemRules.Movable);
    public bool isMatchElement => Has(ItemRules.MatchElement);
    public virtual bool isElimByMatch => Has(ItemRules.ElimByMatch);
    public bool isSideElimByPoint => Has(ItemRules.SideElimByPoint);
    public virtual bool isElimByBomb => Has(ItemRules.ElimByBomb);
    public bool isElimOnUpDead => Has(ItemRules.ElimOnUpDead);
    public bool isElimByMatchElimDown => Has(ItemRules.ElimByMatchElimDown);
    public bool isCoverColor => Has(ItemRules.CoverColor);
    public bool isPassElim => Has(ItemRules.PassElim);
    public bool isReverse => Has(ItemRules.Reverse);
    public bool isElimByFireWork => Has(ItemRules.ElimByFireWork);
    public bool isSupportMoveToLawnmower => Has(ItemRules.MoveToLawnmower);
    public bool isBlockConveyor => Has(ItemRules.BlockConveyor);

    /// <summary>Whether the item ignores hits; a telephone does until it is its turn.</summary>
    public bool isInvincible { get => Has(ItemRules.Invincible); set => Switch(ItemRules.Invincible, value); }

    /// <summary>
    /// Whether a match beside the item hits it; true also for an item that any elimination beside it hits. Setting changes only the rule for matches.
    /// </summary>
    public virtual bool isSideElimByMatch
    {
        get => (rules & (ItemRules.SideElimByMatch | ItemRules.SideElimByPoint)) != 0;
        set => Switch(ItemRules.SideElimByMatch, value);
    }

    public void SetPosition(int row, int col)
    {
        this.row = row;
        this.col = col;
    }

    public void SetSize(int rowSpan, int colSpan)
    {
        this.rowSpan = rowSpan;
        this.colSpan = colSpan;
    }

    public virtual bool CanUseProp(PropsType prop) => false;

    /// <summary>Called by a cell that takes the dead item off.</summary>
    public void OnEliminate()
    {
        if (isDead && forbiddenRecieveDelayTime > 0)
            Engine.s_instance?.SetCellRecvDelayTime(range, forbiddenRecieveDelayTime);
    }

    public override string ToString() => $"Item{row}_{col}";

    protected bool Has(ItemRules rule) => rules.Has(rule);

    protected void Switch(ItemRules rule, bool on) => rules = on ? rules.Add(rule) : rules.Remove(rule);

    /// <summary>Sets the hit points whatever the maximum and the rule of steady items say; only while an item is made.</summary>
    protected void StartHp(int value) => _hp = value;
}
