using System.Numerics;

namespace Tolmira;

/// <summary>Two colour bombs swapped, or a big bomb that bursts: the whole board goes, ring by ring, and then fills again as one.</summary>
public class ElimColorColorCmd : BlastCmd
{
    internal const float GatherTime = 1;
    const float MirrorCombineTime = 0.6f;
    const float RingsPerSecond = 12;
    const float SweepTime = 1.2f;
    const float FadeTime = 0.25f;

    readonly ElementModel? _colorElem1, _colorElem2;
    readonly MatchInfo? _match;
    readonly int _row, _col;
    readonly CellModel? _jamSourceCell;
    int _ring;

    public ElimColorColorCmd(ElementModel colorElem1, ElementModel colorElem2) : this(colorElem1)
    {
        _colorElem2 = colorElem2;
        _jamSourceCell = _gridModel.GetCellAt(colorElem1.position);
    }

    /// <summary>The burst of a big bomb.</summary>
    public ElimColorColorCmd(ElementModel model)
    {
        _colorElem1 = model;
        (_row, _col) = (model.row, model.col);
    }

    /// <summary>A match of magic mirrors that would form a colour bomb: it goes off like two of them.</summary>
    public ElimColorColorCmd(MatchInfo info)
    {
        var landing = info.complexFixedCell ?? info.matchCells[0];
        _match = info;
        _colorElem1 = _colorElem2 = landing.element;
        (_row, _col) = (landing.row, landing.col);
        _jamSourceCell = Engine.hasJamInCellArrays(info.matchCells);
    }

    protected override IEnumerator<float> Play()
    {
        ShowExplosion();
        yield return _match is null ? GatherTime : MirrorCombineTime;

        for (float time = 0; ElimRings(time) || time < SweepTime; time += Delta)
            yield return 0;
        CountBombs(2);
        RemoveView(_colorElem1);
        RemoveView(_colorElem2);
    }

    void ShowExplosion()
    {
        Sounds?.ColorColorBombExplode();
        if (_match is not null)
        {
            Effects?.ShowColorWithColorExplosionMagicMirror(new(_col, _row, 0));
            return;
        }
        var other = _colorElem2 ?? _colorElem1!;
        Vector3 middle = new((_col + other.col) / 2f, (_row + other.row) / 2f, 0);
        Effects?.ShowColorWithColorCombination(middle);
        Effects?.ShowColorWithColorExplosion(middle);
        if (ViewOf(_colorElem1) is { } view1 && ViewOf(_colorElem2) is { } view2)
        {
            FadeOut(view1.Object);
            FadeOut(view2.Object);
        }
    }

    static void FadeOut(SceneObject view) => Tween.Run(view, FadeTime, progress => view.SetAlpha(1 - progress)).With(Ease.Linear);

    /// <summary>Takes the rings that are due, the first one at once; false when the last has reached the furthest edge.</summary>
    bool ElimRings(float time)
    {
        var window = _gridModel.activeRange;
        var last = Math.Max(Math.Max(_row - window.minRow, window.maxRow - _row), Math.Max(_col - window.minCol, window.maxCol - _col));
        for (; _ring <= last && _ring <= time * RingsPerSecond; _ring++)
            ElimRing(SweepTime - time);
        return _ring <= last;
    }

    void ElimRing(float closed)
    {
        List<CellModel> cells = [];
        for (var row = _row - _ring; row <= _row + _ring; row++)
        {
            var isWholeRow = Math.Abs(row - _row) == _ring;
            for (var col = _col - _ring; col <= _col + _ring; col += isWholeRow ? 1 : 2 * _ring)
                if (_gridModel.GetActiveCellAt(row, col) is { } cell)
                    cells.Add(cell);
        }
        if (_ring > 0)
            Engine.grid.lightRoads.CheckLinkWithPower(cells);
        foreach (var cell in cells)
        {
            var isMatched = _match?.matchCells.Contains(cell) == true;
            Engine.Hit(cell, isMatched ? ElimSource.Match : ElimSource.Bomb, closed, _jamSourceCell);
        }
    }
}
