using System.Numerics;

namespace Tolmira;

/// <summary>A cross bomb swapped with a square or a line bomb: three whole rows go, then three whole columns.</summary>
public class ElimSquareStripedCmd : BlastCmd
{
    const float RowsTime = 0.6f;                // until the columns follow
    const float ColumnsTime = 0.4f;
    const float RowSteps = 69, ColumnSteps = 19;        // a second
    const float ReceiveDelay = 0.4f;
    const float CentreReceiveDelay = 0.70526314f;       // the columns come back to the centre
    const float Push = 0.2f;

    enum Phase { Combining, Rows, Columns }

    readonly ElementModel? _element1, _element2;
    readonly CellModel? _jamSourceCell;
    readonly int _row, _col;
    // For each of the three lanes, where its jam comes from towards lower and towards higher cells.
    readonly CellModel?[] _minusJam = new CellModel?[3], _plusJam = new CellModel?[3];
    readonly Queue<(float time, Action show)> _pictures = [];
    Phase _phase;
    float _totalTime, _timeCount;
    int _elimStep;
    bool _isPassDone;

    public ElimSquareStripedCmd(ElementModel element1, ElementModel element2, CellModel? jamSourceCell) : this(element1.row, element1.col)
    {
        (_element1, _element2) = (element1, element2);
        _jamSourceCell = jamSourceCell;
    }

    /// <summary>The blast without its pieces.</summary>
    public ElimSquareStripedCmd(int row, int col) => (_row, _col) = (row, col);

    public override void Start()
    {
        if (_element1 is not null && _element2 is not null)
            ShowCombination(_element1, _element2);
        else
            Effects?.ShowCommonCombination(new(_col, _row, 0));
        Sounds?.LargePlusSmallCombo();
        // A large bomb grows over the board and bursts just before the cells go.
        ShowGrowingBomb(BombType.Horizontal, 0.6f);
        _pictures.Enqueue((0.6f, ShowRowBlast));
        _pictures.Enqueue((1, () => ShowGrowingBomb(BombType.Vertical, 0.25f)));
        _pictures.Enqueue((1.25f, ShowColumnBlast));
    }

    public override void Update(float deltaTime)
    {
        if (isDone)
            return;
        _totalTime += deltaTime;
        while (_pictures.TryPeek(out var next) && next.time <= _totalTime)
            _pictures.Dequeue().show();

        _timeCount += deltaTime;
        if (_phase == Phase.Combining && _timeCount >= CombineTime)
        {
            SetJamSources();
            Begin(Phase.Rows);
        }
        if (_phase == Phase.Rows && RunPass(RowSteps) && _timeCount >= RowsTime)
            Begin(Phase.Columns);
        if (_phase == Phase.Columns && RunPass(ColumnSteps) && _timeCount >= ColumnsTime)
            Done();
    }

    void Begin(Phase phase)
    {
        _phase = phase;
        _timeCount = 0;
        _elimStep = 0;
        _isPassDone = false;
    }

    void SetJamSources()
    {
        for (var lane = 0; lane < 3; lane++)
            _minusJam[lane] = _plusJam[lane] = _jamSourceCell is { hasJam: true } ? _jamSourceCell : _gridModel.GetCellAt(_row, _col + lane - 1);
    }

    /// <summary>Runs the steps that are due; whether the pass has reached both edges.</summary>
    bool RunPass(float stepsPerSecond)
    {
        var stepsDue = (int)(_timeCount * stepsPerSecond) + 1;
        for (; !_isPassDone && _elimStep < stepsDue; _elimStep++)
        {
            bool isLowerIn = ElimLanes(-1, _minusJam), isUpperIn = ElimLanes(1, _plusJam);
            _isPassDone = !isLowerIn && !isUpperIn;
        }
        return _isPassDone;
    }

    /// <summary>One step of the three lanes to one side; false beyond the board's window.</summary>
    bool ElimLanes(int side, CellModel?[] jamSources)
    {
        var alongRow = _phase == Phase.Rows;
        var distance = side * _elimStep;
        var window = _gridModel.activeRange;
        var isIn = alongRow
            ? _col + distance >= window.minCol && _col + distance <= window.maxCol
            : _row + distance >= window.minRow && _row + distance <= window.maxRow;
        var wall = alongRow ? side < 0 ? Direction.Left : Direction.Right : side < 0 ? Direction.Down : Direction.Up;

        for (var lane = 0; lane < 3; lane++)
        {
            var row = alongRow ? _row + lane - 1 : _row + distance;
            var col = alongRow ? _col + distance : _col + lane - 1;
            var isCentreAgain = side > 0 && _elimStep == 0;
            if (isIn && !isCentreAgain)
            {
                if (_elimStep > 0)
                    jamSources[lane] = alongRow ? CarryJam(jamSources[lane], row, col - side) : CarryJam(jamSources[lane], row - side, col);
                ElimCellAt(row, col, lane - 1, jamSources[lane]);
            }
            HitWall(row, col, wall);
        }
        return isIn;
    }

    void ElimCellAt(int row, int col, int lane, CellModel? jamSource)
    {
        var alongRow = _phase == Phase.Rows;
        if (lane != 0)
            Engine.TryAddSideShake(new(row, col), [alongRow ? new Vector2(0, lane) : new Vector2(lane, 0)], Push);
        if (_gridModel.GetCellAt(row, col) is not { } cell)
            return;
        var isCentre = alongRow && Math.Abs(row - _row) <= 1 && Math.Abs(col - _col) <= 1;
        Engine.Hit(cell, ElimSource.Bomb, isCentre ? CentreReceiveDelay : ReceiveDelay, jamSource);
    }

    void ShowGrowingBomb(BombType type, float seconds)
    {
        const float burstTime = 0.4f;
        if (Effects is not { gridEffectsHolder: { } holder })
            return;
        var model = ElementModel.CreateBomb(type, ElementColor.None);
        model.SetPosition(_row, _col);
        var image = AssetUtility.CreateElement(model);
        holder.Add(image.Object);
        image.Object.SetSortingLayer("AboveGrid");
        image.Object.LocalScale = new(1.3f);
        image.Object.ScaleTo(new(2.4f), seconds).Then(() => image.ShowAnim("explode", false, 0, true));
        ObjectPool.PoolDestroy(image.Object, seconds + burstTime);
    }

    void ShowRowBlast()
    {
        Sounds?.SquareStripedBombExplode();
        for (var lane = -1; lane <= 1; lane++)
            Effects?.ShowHBombEffect(ElementColor.None, _row + lane, _col);
    }

    void ShowColumnBlast()
    {
        Sounds?.SquareStripedBombExplode();
        for (var lane = -1; lane <= 1; lane++)
            Effects?.ShowVBombEffect(ElementColor.None, _row, _col + lane);
    }

    public override void Done()
    {
        CountBombs(2);
        RemoveView(_element1);
        RemoveView(_element2);
        base.Done();
    }
}
