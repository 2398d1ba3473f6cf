namespace Tolmira;

/// <summary>
/// The rule variant in which an area bomb goes off twice: at once, and again when the board has come to rest.
/// Between its blasts it stays on the board and can't be hit.
/// </summary>
public class ElimSquareCmd : BlastCmd
{
    const float SecondBombDelay = 0.3f, BirthTime = 0.3f;

    protected readonly ElementModel _element;
    readonly int _power;

    public ElimSquareCmd(ElementModel element, int power)
    {
        (_element, _power) = (element, power);
        element.elimLocker = element;
        element.hp = 1;
        Cell?.element = element;
    }

    /// <summary>The cell where the bomb is now: between its blasts it falls like any piece.</summary>
    CellModel? Cell => _gridModel.GetCellAt(_element.position);

    /// <summary>How often the bomb has gone off. After the first time the commander sets this command aside until the board is still.</summary>
    public int bombCount { get; private set; }
    public bool isSecondBombStart { get; private set; }

    /// <summary>Lets the bomb go off again, now that the board is still; false when it has not gone off yet.</summary>
    public bool StartSecondBomb()
    {
        if (bombCount == 0)
            return false;
        isSecondBombStart = true;
        if (!_gridModel.IsActiveCell(Cell))
            BecomePlain();
        else
            ViewOf(_element)?.ShowSecondrySquare();
        return true;
    }

    protected override IEnumerator<float> Play()
    {
        yield return _element2 is null ? 0 : Combine(_element, _element2);
        Bomb();
        ViewOf(_element)?.ShowSecondrySquare();
        for (float time = 0; time < SecondBombDelay; time += Delta)       // here the commander sets the bomb aside until the board is still
            yield return 0;

        Bomb();
        RemoveView(_element);
        var born = Engine.GetDelayBornElement(_element);
        if (born is null)
            LeaveCell();
        else
            Cell?.WaitToReceive();
        yield return GameConfig.ELIMINATE_TIME;

        if (born is null)
            yield break;
        ShowBirth(born);
        for (float time = 0; time < BirthTime; time += Delta)
            yield return 0;
        Cell?.AddElement(born);
    }

    public override void Done()
    {
        CountBombs(_element2 is null ? 1 : 2);
        RemoveView(_element2);
        base.Done();
    }

    void Bomb()
    {
        (var row, var col) = (_element.row, _element.col);
        foreach (var wall in _gridModel.GetRectBorders(row - _power, row + _power, col - _power, col + _power, true))
            Engine.EliminateBorder(wall);
        foreach (var cell in Engine.GetAdjacentCells(row, col, _power, includeSelf: true, includeCorner: true))
            Engine.Hit(cell, ElimSource.Bomb, GameConfig.SQUARE_EXPLODE_RECV_DELAY, Cell);       // the bomb itself is locked
        bombCount++;

        if (_power == 1)
        {
            Effects?.ShowSBombEffect(row, col);
            Sounds?.SquareBombExplode();
        }
        else
        {
            Effects?.ShowSquareWithSquare(new(col, row, 0), _power);
            Sounds?.SquareSquareBombExplode();
        }
        Engine.PlayShakeSquareEffect(_element.position);
    }

    void LeaveCell()
    {
        _element.elimLocker = null;
        _element.hp = 0;
        if (Cell is null)
            return;
        Cell.OnEliminateElement();
        Engine.SetCellRecvDelayTime(Cell, GameConfig.SQUARE_EXPLODE_RECV_DELAY);
    }

    /// <summary>
    /// Ends the command without a second blast, as the board's window has moved on; a plain piece stays, or the special one that was due there.
    /// </summary>
    void BecomePlain()
    {
        Cell?.ForbidToReceive();
        if (Engine.GetDelayBornElement(_element) is { } born)
        {
            RemoveView(_element);
            ShowBirth(born);
            Cell?.element = born;
        }
        else
        {
            _element.elimLocker = null;
            _element.hp = 1;
            _element.BecomePlain();
            ViewOf(_element)?.ShowStillAnim();
        }
        Done();
    }

    void ShowBirth(ElementModel born)
    {
        born.SetPosition(_element.row, _element.col);
        if (Shown is not { } board)
            return;
        var view = AssetUtility.CreateElement(born);
        board.AddItem(view);
        Effects?.PlayComplexBornEffect(view);
    }
}
