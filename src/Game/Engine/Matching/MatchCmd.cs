using System.Numerics;

namespace Tolmira;

/// <summary>Eliminates one match. When it forms a special piece, its plain pieces are drawn together into the cell where that lands.</summary>
public class MatchCmd : BaseCommand
{
    const float MagicMirrorTime = ElimStripedCmd.MAGIC_MIRROR_DELAY + 0.1f;
    const float ComplexTime = 0.4f, ComplexViewTime = 0.1f;
    const float MergeTime = 0.1f, FadeTime = 0.1f, MergedScale = 0.7f;

    readonly Grid? gridView;
    readonly MatchInfo _info;
    List<ElementModel>? complexParts;
    CellModel? jamSourceCell;

    public MatchCmd(MatchInfo info)
    {
        gridView = Shown;
        _info = info;
    }

    protected override IEnumerator<float> Play()
    {
        var time = 0f;
        jamSourceCell = Engine.hasJamInCellArrays(_info.matchCells);
        Engine.grid.lightRoads.CheckLinkWithPower(_info.matchCells);
        if (_info.complex is not { } complex || _info.matchCells.Count == 3)
        {
            EliminatePlain(GameConfig.ELIMINATE_TIME);
            for (; time < GameConfig.ELIMINATE_TIME; time += Delta)
                yield return 0;
        }
        else if (_info.color == ElementColor.MagicMirror)
            EliminateMagicMirrors(complex);
        else
        {
            DrawTogether(_info.complexFixedCell!);
            for (; time < ComplexViewTime; time += Delta)
                yield return 0;
            ShowComplex(complex);
            for (; time < ComplexTime; time += Delta)
                yield return 0;
        }
    }

    public override void Done()
    {
        if (complexParts is not null)
        {
            foreach (var part in complexParts)
                gridView?.DestroyItem(gridView.GetElement(part));
            _info.complexFixedCell!.AddElement(_info.complex!);
        }
        base.Done();
    }

    void EliminatePlain(float time)
    {
        BreakWallsBetween();
        foreach (var cell in _info.matchCells)
            Engine.Hit(cell, ElimSource.Match, time, jamSourceCell);
    }

    // The parts are hit silently: their views stay until they have melted into the special piece.
    void DrawTogether(CellModel landing)
    {
        BreakWallsBetween();
        complexParts = [];
        foreach (var cell in _info.matchCells)
        {
            var isPart = cell.obstacle is null or { isPassElim: true } && cell.element is { IsJellyOrMarkedJelly: true };
            if (isPart)
            {
                gridView?.GetElement(cell.element!)?.BecomePartOf(landing, complexParts.Count);
                complexParts.Add(cell.element!);
            }
            Engine.Hit(cell, ElimSource.Match, jam: jamSourceCell, silent: isPart);
            if (cell != landing)
                Engine.SetCellRecvDelayTime(cell, ComplexTime);
        }
        foreach (var part in complexParts)
            Merge(part, landing);
        landing.WaitToReceive();
    }

    void Merge(ElementModel part, CellModel landing)
    {
        if (gridView?.GetElement(part) is not { } view)
            return;
        view.ShowGroup();
        var piece = view.Object;
        TolmiraFiniteTimeAction shrink = new TolmiraScaleTo(MergeTime, piece.LocalScale * MergedScale);
        if (part.position != landing.pos)
            shrink = new TolmiraSpawn(new TolmiraMoveTo(MergeTime, new Vector3(landing.col, landing.row, piece.LocalPosition.Z), false), shrink);
        piece.RunActions(shrink, new TolmiraSpineFadeOut(FadeTime));
    }

    // Every mirror goes off as a special piece, with a command of its own; so this one has nothing to wait for.
    void EliminateMagicMirrors(ElementModel complex)
    {
        if (complex.type is not (ElementType.Bomb or ElementType.Fish))
        {
            TolmiraDebug.LogError($"MatchCmd: no magic mirror becomes a {complex.type}");
            return;
        }
        if (MagicMirrorSound(complex) is { } sound)
        {
            foreach (var cell in _info.matchCells)
            {
                var mirror = cell.element!;
                mirror.type = complex.type;
                if (complex.isBomb)
                    mirror.subType = (int)MagicMirrorBomb((BombType)complex.subType, cell);
                mirror.ResetProperties();
            }
            SoundManager.Instance?.PlayFireworkSound(sound);
            EliminatePlain(MagicMirrorTime);
            Engine.TriggerExplodeMagicMirror(_info);
        }
    }

    static SoundManager.FireworkSoundType? MagicMirrorSound(ElementModel complex) => (complex.type, (BombType)complex.subType) switch
    {
        (ElementType.Fish, _) or (_, BombType.Horizontal or BombType.Vertical) => SoundManager.FireworkSoundType.Explore2,
        (_, BombType.Square) => SoundManager.FireworkSoundType.Explore1,
        (_, BombType.Color or BombType.Cross) => SoundManager.FireworkSoundType.Explore3,
        _ => null,
    };

    BombType MagicMirrorBomb(BombType formed, CellModel cell)
    {
        CellModel first = _info.matchCells[0], landing = _info.complexFixedCell!;
        return formed switch
        {
            BombType.Square => first.pos.DistanceTo(cell.row, cell.col) == 1 ? BombType.Horizontal : BombType.Vertical,
            BombType.Color => first.row == _info.matchCells[1].row ? BombType.Vertical : BombType.Horizontal,
            BombType.Cross => cell == landing ? BombType.Cross : cell.row == landing.row ? BombType.Vertical : BombType.Horizontal,
            _ => formed,
        };
    }

    void BreakWallsBetween()
    {
        foreach (var wall in Engine.grid.GetRectBorders(_info.matchCells, hasOutSide: false))
            Engine.EliminateBorder(wall);
    }

    void ShowComplex(ElementModel complex)
    {
        complex.position = _info.complexFixedCell!.pos;
        if (gridView.Exists)
        {
            var view = AssetUtility.CreateElement(complex);
            gridView.AddItem(view);
            Effects?.PlayComplexBornEffect(view);
        }
        if (complex.isBomb && LevelController.Current is { PlayStep: LevelPlayStep.Playing } level)
            level.levelLog.bombCreated++;
    }
}
