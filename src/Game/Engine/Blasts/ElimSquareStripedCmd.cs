using System.Numerics;

namespace Tolmira;

/// <summary>
/// A cross bomb swapped with a square or a line bomb: three whole rows go, then three whole columns. Developers can also start it for a
/// square and a line bomb; then only the rows or only the columns go, whichever the line bomb points along.
/// </summary>
public class ElimSquareStripedCmd : BlastCmd
{
    const float RowsTime = 0.6f;                // until the columns follow
    const float ColumnsTime = GameConfig.STRIPED_EXPLODE_TIME;
    const float RowSteps = 69, ColumnSteps = GameConfig.STRIPED_EXPLODE_SPEED;        // a second
    const float ReceiveDelay = 0.4f;
    const float CentreReceiveDelay = 0.70526314f;       // the columns come back to the centre
    const float Push = 0.2f;

    readonly ElementModel? _element1;
    readonly CellModel? _jamSourceCell;
    readonly int _row, _col;
    // For each of the three lanes, where its jam comes from towards lower and towards higher cells.
    readonly CellModel?[] minusJam = new CellModel?[3], plusJam = new CellModel?[3];
    readonly Queue<(float time, Action show)> pictures = [];
    bool clearsRows = true, clearsColumns = true;
    float totalTime;
    int elimStep;
    bool isPassDone;

    public ElimSquareStripedCmd(ElementModel element1, ElementModel element2, CellModel? jamSourceCell) : this(element1.row, element1.col)
    {
        (_element1, _element2) = (element1, element2);
        _jamSourceCell = jamSourceCell;
        if (element1.isSquareBomb || element2.isSquareBomb)
        {
            clearsRows = !element1.isVerticalBomb && !element2.isVerticalBomb;
            clearsColumns = !element1.isHorizontalBomb && !element2.isHorizontalBomb;
        }
    }

    /// <summary>Makes the blast for matched mirrors that would have formed a cross bomb, without two swapped pieces.</summary>
    public ElimSquareStripedCmd(int row, int col) => (_row, _col) = (row, col);

    protected override IEnumerator<float> Play()
    {
        if (_element1 is not null && _element2 is not null)
            Combine(_element1, _element2);
        else
            Effects?.ShowCommonCombination(new(_col, _row, 0));
        Sounds?.LargePlusSmallCombo();
        ShowBombs();
        yield return clearsRows ? CombineTime : RowsTime;

        if (clearsColumns)                      // rows alone carry on only the jam that lies in them
            for (var lane = 0; lane < 3; lane++)
                minusJam[lane] = plusJam[lane] = _jamSourceCell is { hasJam: true } ? _jamSourceCell : _gridModel.GetCellAt(_row, _col + lane - 1);
        if (clearsRows)
            for (float time = 0; RunPass(alongRow: true, time * RowSteps) || time < (clearsColumns ? RowsTime : ColumnsTime); time += Delta)
                yield return 0;
        (elimStep, isPassDone) = (0, false);
        if (clearsColumns)
            for (float time = 0; RunPass(alongRow: false, time * ColumnSteps) || time < ColumnsTime; time += Delta)
                yield return 0;

        CountBombs(2);
        RemoveView(_element1);
        RemoveView(_element2);
    }

    /// <summary>Runs the steps of the blast that are due, the first one at once; false when both edges of the board's window are reached.</summary>
    bool RunPass(bool alongRow, float stepsDue)
    {
        for (; !isPassDone && elimStep <= stepsDue; elimStep++)
        {
            bool isLowerIn = ElimLanes(alongRow, -1, minusJam), isUpperIn = ElimLanes(alongRow, 1, plusJam);
            isPassDone = !isLowerIn && !isUpperIn;
        }
        return !isPassDone;
    }

    /// <summary>Clears the next cell of each of the three lanes to one side; false beyond the board's window.</summary>
    bool ElimLanes(bool alongRow, int side, CellModel?[] jamSources)
    {
        var distance = side * elimStep;
        var window = _gridModel.activeRange;
        var isIn = false;
        var wall = alongRow ? side < 0 ? Direction.Left : Direction.Right : side < 0 ? Direction.Down : Direction.Up;

        for (var lane = 0; lane < 3; lane++)
        {
            var row = alongRow ? _row + lane - 1 : _row + distance;
            var col = alongRow ? _col + distance : _col + lane - 1;
            if (!window.Contains(row, col))
                continue;
            isIn = true;
            if (elimStep > 0)
                jamSources[lane] = alongRow ? CarryJam(jamSources[lane], row, col - side) : CarryJam(jamSources[lane], row - side, col);
            if (elimStep > 0 || side < 0)       // the centre only once
                ElimCellAt(alongRow, row, col, lane - 1, jamSources[lane]);
            HitWall(row, col, wall);
        }
        return isIn;
    }

    void ElimCellAt(bool alongRow, int row, int col, int lane, CellModel? jamSource)
    {
        if (lane != 0)
            Engine.TryAddSideShake(new(row, col), [alongRow ? new Vector2(0, lane) : new Vector2(lane, 0)], Push);
        if (_gridModel.GetCellAt(row, col) is not { } cell)
            return;
        var isCentre = alongRow && Math.Abs(row - _row) <= 1 && Math.Abs(col - _col) <= 1;
        Engine.Hit(cell, ElimSource.Bomb, isCentre ? CentreReceiveDelay : ReceiveDelay, jamSource);
    }

    /// <summary>Plans the pictures of a large bomb that grows over the board and bursts just before the cells go.</summary>
    void ShowBombs()
    {
        if (clearsRows)
        {
            ShowGrowingBomb(BombType.Horizontal, 0.6f);
            pictures.Enqueue((0.6f, ShowRowBlast));
        }
        if (!clearsColumns)
            return;
        var start = clearsRows ? 1 : 0.4f;
        pictures.Enqueue((start, () => ShowGrowingBomb(BombType.Vertical, 0.25f)));
        pictures.Enqueue((start + 0.25f, ShowColumnBlast));
    }

    /// <summary>Moves the blast on, and shows its pictures by a clock of their own.</summary>
    public override void Update(float deltaTime)
    {
        totalTime += deltaTime;
        while (pictures.TryPeek(out var next) && next.time <= totalTime)
            pictures.Dequeue().show();
        base.Update(deltaTime);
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
        image.Object.ScaleTo(new(2.4f), seconds).Then(() => image.ShowAnim("explode"));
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
}
