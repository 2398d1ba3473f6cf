using System.Numerics;

namespace Tolmira;

/// <summary>An area blast: a square around the bomb, less the cells near its corners.</summary>
public class ElimSquareNoColorCmd(ElementModel element, int power) : BlastCmd
{
    const int LargestPower = 3;

    protected readonly ElementModel _element = element;
    // A cross bomb that a colour bomb made clears a smaller square, but all of it.
    protected int _power = element is { isCrossBomb: true, isMadeByRainbow: true } ? 1 : power;
    /// <summary>Cells closer than this to a corner of the square are spared.</summary>
    protected int _cornerSize = 1;

    protected override IEnumerator<float> Play()
    {
        if (_element2 is not null)
            Sounds?.LargePlusLargeCombo();
        yield return _element2 is null ? 0 : Combine(_element, _element2);
        Bomb();
        yield return GameConfig.ELIMINATE_TIME;
        CountBombs(_element2 is null ? 1 : 2);
        RemoveView(_element2);
    }

    void Bomb()
    {
        (var row, var col) = (_element.row, _element.col);
        var includeCorner = _element is { isCrossBomb: true, isMadeByRainbow: true };
        var area = Engine.GetAdjacentCells(row, col, _power, includeSelf: true, includeCorner: includeCorner, cornerSize: _cornerSize);
        HitSquare(row, col, _power, area, _gridModel.GetCellAt(row, col), _power == LargestPower ? 0.65f : GameConfig.SQUARE_EXPLODE_RECV_DELAY);
        ShowBlast(new(col, row, 0));
        RemoveView(_element);
        Engine.PlayShakeSquareEffect(_element.position);
    }

    void ShowBlast(Vector3 place)
    {
        if (_element.isSquareBomb && _power == 1)
        {
            Effects?.ShowSBombEffect(_element.row, _element.col);
            Sounds?.SquareBombExplode();
            return;
        }
        Effects?.ShowSquareWithSquare(place, _power);
        if (_power == LargestPower)
            Sounds?.ExtraLargeBombExplode();
        else
            Sounds?.LargeBombExplode();
    }
}
