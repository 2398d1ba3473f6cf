using System.Numerics;

namespace Tolmira;

/// <summary>Two colour bombs swapped, or a big bomb that bursts: the whole board goes, ring by ring, and then fills again as one.</summary>
public class ElimColorColorCmd : BlastCmd
{
    internal const float GatherTime = 1;
    const float MirrorCombineTime = 0.6f;
    const float FadeTime = 0.25f;

    readonly ElementModel? colorElem1, _colorElem2;
    readonly MatchInfo? match;
    readonly int middleRow, middleCol;
    readonly CellModel? jamSourceCell;
    int ring;

    public ElimColorColorCmd(ElementModel colorElem1, ElementModel colorElem2) : this(colorElem1)
    {
        _colorElem2 = colorElem2;
        jamSourceCell = _gridModel.GetCellAt(colorElem1.position);
    }

    /// <summary>The burst of a big bomb.</summary>
    public ElimColorColorCmd(ElementModel model)
    {
        colorElem1 = model;
        (middleRow, middleCol) = (model.row, model.col);
    }

    /// <summary>A match of magic mirrors that would form a colour bomb: it goes off like two of them.</summary>
    public ElimColorColorCmd(MatchInfo info)
    {
        var landing = info.complexFixedCell ?? info.matchCells[0];
        match = info;
        colorElem1 = _colorElem2 = landing.element;
        (middleRow, middleCol) = (landing.row, landing.col);
        jamSourceCell = Engine.hasJamInCellArrays(info.matchCells);
    }

    protected override IEnumerator<float> Play()
    {
        ShowExplosion();
        yield return match is null ? GatherTime : MirrorCombineTime;

        for (float time = 0; ElimRings(time) || time < GameConfig.COLOR_COLOR_EXPLODE_TIME; time += Delta)
            yield return 0;
        CountBombs(2);
        RemoveView(colorElem1);
        RemoveView(_colorElem2);
    }

    void ShowExplosion()
    {
        Sounds?.ColorColorBombExplode();
        if (match is not null)
        {
            Effects?.ShowColorWithColorExplosionMagicMirror(new(middleCol, middleRow, 0));
            return;
        }
        var other = _colorElem2 ?? colorElem1!;
        Vector3 middle = new((middleCol + other.col) / 2f, (middleRow + other.row) / 2f, 0);
        Effects?.ShowColorWithColorCombination(middle);
        Effects?.ShowColorWithColorExplosion(middle);
        if (ViewOf(colorElem1) is { } view1 && ViewOf(_colorElem2) is { } view2)
        {
            FadeOut(view1.Object);
            FadeOut(view2.Object);
        }
    }

    static void FadeOut(SceneObject view) => Tween.Run(view, FadeTime, progress => view.SetAlpha(1 - progress)).With(Ease.Linear);

    /// <summary>Clears the rings of cells that are due, the first one at once; false when the last ring has reached the furthest edge.</summary>
    bool ElimRings(float time)
    {
        var window = _gridModel.activeRange;
        var last = Math.Max(Math.Max(middleRow - window.minRow, window.maxRow - middleRow), Math.Max(middleCol - window.minCol, window.maxCol - middleCol));
        for (; ring <= last && ring <= time * GameConfig.COLOR_COLOR_EXPLODE_SPEED; ring++)
            ElimRing(GameConfig.COLOR_COLOR_EXPLODE_TIME - time);
        return ring <= last;
    }

    void ElimRing(float closed)
    {
        List<CellModel> cells = [];
        for (var row = middleRow - ring; row <= middleRow + ring; row++)
        {
            var isWholeRow = Math.Abs(row - middleRow) == ring;
            for (var col = middleCol - ring; col <= middleCol + ring; col += isWholeRow ? 1 : 2 * ring)
                if (_gridModel.GetActiveCellAt(row, col) is { } cell)
                    cells.Add(cell);
        }
        if (ring > 0)
            Engine.grid.lightRoads.CheckLinkWithPower(cells);
        foreach (var cell in cells)
        {
            var isMatched = match?.matchCells.Contains(cell) == true;
            Engine.Hit(cell, isMatched ? ElimSource.Match : ElimSource.Bomb, closed, jamSourceCell);
        }
    }
}
