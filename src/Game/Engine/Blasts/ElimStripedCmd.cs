using System.Numerics;

namespace Tolmira;

/// <summary>A line blast runs from its centre to the edges of the board's window: a row, a column or both.</summary>
public class ElimStripedCmd : BlastCmd
{
    public const float MAGIC_MIRROR_DELAY = 0.35f;

    const float ReceiveDelay = 0.4f;
    const float Push = 0.2f;

    static readonly Vector2[] AcrossRow = [new(0, 1), new(0, -1)];
    static readonly Vector2[] AcrossColumn = [new(1, 0), new(-1, 0)];

    /// <summary>One direction in which a line blast runs from its centre, with the cell that its jam comes from.</summary>
    sealed class Arm(Direction side, int rowStep, int colStep, CellModel? jamSource)
    {
        public readonly Direction Side = side;
        public readonly int RowStep = rowStep, ColStep = colStep;
        public CellModel? JamSource = jamSource;
    }

    protected BombType _bombType;
    protected ElementColor _hColor, _vColor;

    readonly ElementModel? _element;
    readonly int _row, _col;
    readonly CellModel? jamSource;
    readonly List<Arm> arms = new(4);
    int elimStep;

    public ElimStripedCmd(ElementModel element) : this(element.row, element.col, (BombType)element.subType, element.color, null) => _element = element;

    /// <summary>Makes a line blast that starts from a cell without a bomb.</summary>
    public ElimStripedCmd(int row, int col, BombType bombType, ElementColor bombColor, CellModel? jamSourceCell)
    {
        _row = row;
        _col = col;
        _bombType = bombType;
        _hColor = _vColor = bombColor;
        jamSource = jamSourceCell is { hasJam: true } ? jamSourceCell : _gridModel.GetCellAt(row, col);
    }

    bool ClearsRow => _bombType is BombType.Horizontal or BombType.Cross;
    bool ClearsColumn => _bombType is BombType.Vertical or BombType.Cross;

    /// <summary>Whether the bomb stays and becomes a plain piece, because a match under an obstacle has set it off.</summary>
    bool IsSpared => _element is { notElim: true };

    protected override IEnumerator<float> Play()
    {
        if (_element2 is not null)
        {
            Sounds?.LinePlusSmallCombo();
            yield return Combine(_element!, _element2);
        }
        if (_hColor == ElementColor.MagicMirror)
        {
            if (_element is { isDead: true })
                ViewOf(_element)?.ShowAnim("FireworkPillows_eliminate");
            yield return MAGIC_MIRROR_DELAY;
        }
        else if (!IsSpared)
        {
            ViewOf(_element)?.Object.Active = false;
        }
        PlayBombEffect();
        yield return 0;

        SendArms();
        for (var time = Delta; RunArms(time * GameConfig.STRIPED_EXPLODE_SPEED) || time < GameConfig.STRIPED_EXPLODE_TIME; time += Delta)
            yield return 0;

        CountBombs(_element2 is null ? 1 : 2);
        RemoveView(_element2);
        if (IsSpared)
            _element!.BecomePlain();
        else
            RemoveView(_element);
    }

    void PlayBombEffect()
    {
        if (ClearsRow)
            Effects?.ShowHBombEffect(_hColor, _row, _col);
        if (ClearsColumn)
            Effects?.ShowVBombEffect(_vColor, _row, _col);
        if (_bombType == BombType.Cross)
            Sounds?.CrossBombExplode();
        else
            Sounds?.StripedBombExplode();
    }

    void SendArms()
    {
        if (ClearsRow)
        {
            arms.Add(new(Direction.Left, 0, -1, jamSource));
            arms.Add(new(Direction.Right, 0, 1, jamSource));
        }
        if (ClearsColumn)
        {
            arms.Add(new(Direction.Down, -1, 0, jamSource));
            arms.Add(new(Direction.Up, 1, 0, jamSource));
        }
    }

    /// <summary>Runs the steps of the blast that are due, also those of a late frame; false when all edges are reached.</summary>
    bool RunArms(float stepsDue)
    {
        for (; arms.Count > 0 && elimStep <= stepsDue; elimStep++)
            ElimCurrStep();
        return arms.Count > 0;
    }

    void ElimCurrStep()
    {
        var window = _gridModel.activeRange;
        for (var i = 0; i < arms.Count; i++)
        {
            var arm = arms[i];
            int row = _row + elimStep * arm.RowStep, col = _col + elimStep * arm.ColStep;
            if (!window.Contains(row, col))
            {
                arms.RemoveAt(i--);
                continue;
            }
            if (elimStep > 0)
                arm.JamSource = CarryJam(arm.JamSource, row - arm.RowStep, col - arm.ColStep);
            if (elimStep > 0 || i == 0)         // the arms share the centre
                ElimCellAt(row, col, arm);
            HitWall(row, col, arm.Side);
        }
    }

    void ElimCellAt(int row, int col, Arm arm)
    {
        if (_gridModel.GetCellAt(row, col) is not { } cell)
            return;
        Engine.TryAddSideShake(cell.pos, arm.RowStep == 0 ? AcrossRow : AcrossColumn, Push);
        if (!IsSpared || elimStep > 0)
            Engine.Hit(cell, ElimSource.Bomb, ReceiveDelay, arm.JamSource);
    }
}
