using System.Numerics;

namespace Tolmira;

/// <summary>
/// Hits: whatever removes or damages something on the board, one cell at a time. The kind of the hit decides which layer of the cell takes it; a
/// piece that goes counts for the level, is handed to the command that plays its end, and may hit its neighbours from the side.
/// </summary>
public partial class Engine
{
    const float MatchShake = 0.1f;

    const ElimSource Blasts = ElimSource.Bomb | ElimSource.FireWork | ElimSource.Umbrella;

    readonly HashSet<CellModel> currCheckMatchCells = [];
    readonly List<(CellModel cell, SideElimData data)> sideHits = [];
    bool hasHit;

    /// <summary>Eliminates every match on the board; true when there was one.</summary>
    bool CheckCollapseable(GridModel board)
    {
        if (matcher.GetCollapseMatchInfos(board, board.activeRange) is not { } matches)
            return false;
        round.collapseTimes++;
        EliminateMatches(matches);
        return true;
    }

    public void EliminateMatches(List<MatchInfo> matchInfos)
    {
        foreach (var match in matchInfos)
        {
            Log.Write(LogKind.Info, "EliminateMatches");
            matchCount++;
            PlayMatchSound(match);
            foreach (var cell in match.matchCells)
            {
                currCheckMatchCells.Add(cell);
                TryAddSideShake(cell.pos, null, MatchShake);
            }
            Begin(new MatchCmd(match));      // starts now, while its cells can't hit each other from the side
            currCheckMatchCells.Clear();
        }
        FinishHits();
    }

    void PlayMatchSound(MatchInfo match)
    {
        if (SoundManager.Instance is not { } sound)
            return;
        if (matchCount > 1)
            sound.ElimElement(Math.Min(matchCount, 9));
        else if (match.containClock)
            sound.PlayClockSound(SoundManager.ClockSoundType.Match);
        else if (match.matchCells[0].element is { isMiceHolder: true })
            sound.ElimMiceBox();
        else
            sound.ElimElement(1);
    }

    /// <summary>Hits the neighbours of the cells that were hit, and starts the shakes around them.</summary>
    internal void FinishHits()
    {
        StartSideEliminate();
        StartSideShake();
    }

    /// <summary>
    /// Hits the cells next to what was just eliminated: right after matches, else when all commands have had their step. What such a hit eliminates
    /// may add cells of its own, which are hit in the same pass.
    /// </summary>
    void StartSideEliminate()
    {
        if (!hasHit)
            return;
        try
        {
            ModelBinder.OnPropChanged(GenerateConditionElim.ON_START_SIDE_ELIM, sideHits, 0);
            for (var i = 0; i < sideHits.Count; i++)
                Hit(sideHits[i].cell, ElimSource.Side, side: sideHits[i].data);
        }
        finally
        {
            sideHits.Clear();
            hasHit = false;
        }
    }

    /// <summary>Holds back the side hits that are due; the blast that gets them hands them in again when it bursts.</summary>
    List<(CellModel, SideElimData)> HoldNeighboursBack()
    {
        List<(CellModel, SideElimData)> held = [.. sideHits];
        sideHits.Clear();
        return held;
    }

    internal void HitHeldNeighbours(List<(CellModel, SideElimData)> held)
    {
        sideHits.AddRange(held);
        hasHit = true;                  // the blast itself may find nothing to hit
    }

    /// <summary>
    /// Hits a cell, as every match, blast and booster must. The neighbours are hit from the side later: right after matches, else when all commands
    /// have had their step. Until the board next comes to rest, matches and bombs hit a thing only once, a large one once on each of its cells.
    /// </summary>
    /// <param name="closed">Seconds for which the cell takes no falling pieces if the hit empties it, so that the elimination can be seen.</param>
    /// <param name="jam">Where jam spreads from with this hit.</param>
    /// <param name="silent">The hit counts, but its caller plays the end of the piece, and opens the cell.</param>
    /// <param name="side">For a hit from the side: the piece that was eliminated beside the cell.</param>
    public void Hit(
        CellModel? cell, ElimSource source, float closed = GameConfig.ELIMINATE_TIME, CellModel? jam = null, bool silent = false, SideElimData? side = null)
    {
        if (cell is null)
            return;
        hasHit = true;
        currGridView?.ShakeCurtain(cell);
        if (source.Has(ElimSource.Match) && jam is { hasJam: true })
            SprawlJam(cell, 0);
        if (!IsShielded(cell, source, out var spares))
            HitPiece(cell, source, jam, silent, side, spares);
        if (!silent)
            SetCellRecvDelayTime(cell, closed);
    }

    /// <summary>
    /// Hits the cell's obstacle, if it has one, and answers whether that shields what lies below: it does so even from the hit that breaks it.
    /// </summary>
    /// <param name="spares">True when the piece below goes off, but stays.</param>
    bool IsShielded(CellModel cell, ElimSource source, out bool spares)
    {
        spares = false;
        if (cell.obstacle is not { } obstacle)
            return false;
        if (CanBreakObstacle(source, obstacle) && elimChecker.PassMultipleHit(source, obstacle, cell.pos))
        {
            Log.Write(LogKind.Info, "EliminateCell");
            BreakObstacle(obstacle);
        }
        if (obstacle.isPassElim || (source.Has(ElimSource.ColorBomb) && cell.HasComplexElement()))
            return false;
        spares = source.Has(ElimSource.Match) && cell.element is { isComplex: true, color: ElementColor.MagicMirror };
        return !spares;
    }

    void HitPiece(CellModel cell, ElimSource source, CellModel? jam, bool silent, SideElimData? side, bool spares)
    {
        if (cell.element is not { } element || (source.Has(ElimSource.Lawnmower) && (element.type == ElementType.MusicNote || element.isColorBomb)))
        {
            if (cell.addition is { } addition && (addition.isElimByBomb || !source.Has(ElimSource.Side | ElimSource.Bomb | ElimSource.Umbrella)))
                CrushAddition(addition);
        }
        else if (element.isElimLocked)
            return;
        else if (!CanEliminateElement(source, element, side))
        {
            if (!source.Has(ElimSource.Side))
                currGridView?.GetElement(element)?.PlayAffectedAni();
        }
        else if (source.Has(ElimSource.Side) && element.Kind.Answers is { } answers)
            Begin(answers(cell, side!));
        else if (elimChecker.PassMultipleHit(source, element, cell.pos))
        {
            element.notElim |= spares;
            EliminateElement(cell, element, jam, silent, source, side);
        }
    }

    public bool CanBreakObstacle(ElimSource source, ObstacleModel obstacleModel)
    {
        if (source.Has(ElimSource.Match) && !obstacleModel.isElimByMatchElimDown)
            return false;
        if (source.Has(Blasts) && !obstacleModel.isElimByBomb)
            return false;
        return !source.Has(ElimSource.Side) || obstacleModel.isSideElimByMatch;
    }

    public bool CanEliminateElement(ElimSource source, ElementModel model, SideElimData? data)
    {
        if (source.Has(ElimSource.FireWork) && model.isElimByFireWork)
            return true;
        if (source.Has(Blasts) && !model.isElimByBomb)
            return false;
        if (!source.Has(ElimSource.Side))
            return true;
        return model.isSideElimByMatch && model.Kind.TakesSideHit?.Invoke(model, data) != false;
    }

    void EliminateElement(CellModel cellmodel, ElementModel element, CellModel? jamSourceCell, bool elimSilently, ElimSource source, SideElimData? sideElimInfo)
    {
        if (element.isDead)
            return;
        if (!element.notElim)
        {
            element.Eliminate();
            element.OpenByHit();
        }
        // A square bomb is gone at its first hit, even where it keeps a hit point for a second blast.
        var gone = element.isDead || element.isSquareBomb;
        if (!source.Has(ElimSource.Match) || (gone && element.isFlyMob))
            Log.Write(LogKind.Info, "EliminateElement");
        var byTool = source.Has(ElimSource.Lawnmower | ElimSource.Spoon);

        var onRoad = false;
        List<AdditionModel>? additions = null;
        var range = element.range;
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
            {
                if (grid.GetCellAt(row, col) is not { } cell || cell.element != element)
                    continue;
                cell.OnEliminateElement();
                onRoad |= cell.HasRoadNode;
                if (cell.addition is { } addition && (byTool ? cell == cellmodel : gone))
                    (additions ??= []).Add(addition);
                if (gone && jamSourceCell is { hasJam: true } && element.isMatchElement)
                    SprawlJam(cell, 0);
                if (cell is { HasMice: true, collectionModel: { } mouse })
                    miceHelper.MouseTouched(new MouseModel(mouse, cell), source.Has(ElimSource.Spoon));
            }

        var target = IsCounted(element, gone) ? CountForTargets(element) : null;
        if (!elimSilently)
            PlayEnd(element, target, source, sideElimInfo);
        if (additions is not null && (byTool || element.isMatchElement || element.isBomb))
            foreach (var addition in additions)
                if (addition.isElimOnUpDead)
                {
                    Log.Write(LogKind.Info, "EliminateElement");
                    CrushAddition(addition);
                }
        if (element.isMatchElement || element.isColorBomb)
            QueueSideHits(element, source);
        if (gone)
            ApplyDeath(element, onRoad);
    }

    /// <summary>Whether a hit on a piece counts for the level's targets: by the piece's kind every hit does, only the last, or none.</summary>
    static bool IsCounted(ElementModel element, bool gone) => element.Kind.Counts switch { Counted.EveryHit => true, Counted.LastHit => gone, _ => false };

    /// <summary>Counts a piece for the level's targets, and answers which target it counted for. The jelly under a tag counts by itself.</summary>
    internal TargetModel? CountForTargets(ElementModel element)
    {
        var view = currGridView?.GetElement(element);
        if (element.isMarkedJelly)
            _level?.Collect(
                (int)ElementType.Jelly, element.color,
                target => (view as ElementMarkedJelly)?.ShowCollectAnimOriginal(target) == true);
        var counted = _level?.Collect(
            (int)element.type, element.color, target => element.Kind.FliesLater || view?.ShowCollectAnim(target) == true);
        if (element.isMarkedJelly && counted is null)
            EffectController.Current?.Show("brick_eliminate/PillowTags_eliminate", element.row, element.col, 2);
        return counted;
    }

    void PlayEnd(ElementModel element, TargetModel? target, ElimSource source, SideElimData? side)
    {
        if (element.isBomb)
            round.isAnyBombExploded = true;
        Begin(element.Kind.Command(new(element, target, source, side)));
    }

    internal BaseCommand? CreateBlast(ElementModel bomb)
    {
        if (bomb.color == ElementColor.MagicMirror)
            return new ElimStripedCmd(bomb);
        switch ((BombType)bomb.subType)
        {
            case BombType.Horizontal or BombType.Vertical:
                return new ElimStripedCmd(bomb);
            case BombType.Square:
                return CreateSquareBlast(bomb);
            case BombType.Color:
                return new ElimColorCmd(bomb);
            case BombType.Cross:
                return new ElimSquareNoColorCmd(bomb, 2);
            case BombType.BigBomb2x2 when bomb.isDead:
                return new ElimColorColorCmd(bomb);
            case BombType.BigBomb2x2:
                currGridView?.GetElement(bomb)?.UpdateView();
                return null;
            default:
                return null;
        }
    }

    /// <summary>Makes the blast of a square bomb, which goes off once or twice as the rule variant says.</summary>
    static BaseCommand? CreateSquareBlast(ElementModel bomb) => GameConfig.JOV_TYPE switch
    {
        0 => new ElimSquareNoColorCmd(bomb, 1),
        1 => new ElimSquareCmd(bomb, 1),
        _ => null,
    };

    /// <summary>Sets off a line blast without a bomb.</summary>
    public void TriggerBarExplode(CellModel cell, BombType type, CellModel? jamSource) =>
        Begin(new ElimStripedCmd(cell.row, cell.col, type, ElementColor.None, jamSource));

    /// <summary>Sets off what matched mirrors would have formed, when that is more than a line bomb; the mirrors go off besides.</summary>
    public void TriggerExplodeMagicMirror(MatchInfo info) => Begin((info.complex is { isBomb: true } formed ? (BombType)formed.subType : BombType.None) switch
    {
        BombType.Square => new ElimSquareMagicMirrorCmd(info),
        BombType.Cross => new ElimSquareStripedCmd(info.complexFixedCell!.row, info.complexFixedCell.col),
        BombType.Color => new ElimColorColorCmd(info),
        _ => null,
    });

    /// <summary>Sets off an area blast without a bomb; it reaches as many cells to each side as its power.</summary>
    public void TriggerSquareExplode(CellModel cell, int power = 1)
    {
        var bomb = ElementModel.CreateBomb(BombType.Square, ElementColor.None);
        bomb.SetPosition(cell.row, cell.col);
        Begin(new ElimSquareNoColorCmd(bomb, power));
    }

    void QueueSideHits(ElementModel element, ElimSource source)
    {
        SideElimData? data = null;
        var byMatch = source.Has(ElimSource.Match | ElimSource.ColorBomb);
        var range = element.range;
        for (var row = range.minRow; row <= range.maxRow; row++)
            for (var col = range.minCol; col <= range.maxCol; col++)
                foreach (var side in SIDE_DIRECTIONS)
                {
                    int sideRow = row + (int)side.Y, sideCol = col + (int)side.X;
                    if (range.Contains(sideRow, sideCol) || grid.GetActiveCellAt(sideRow, sideCol) is not { } cell)
                        continue;
                    if (!(byMatch ? cell.isSideElimByMatch : cell.isSideElimByPoint) || currCheckMatchCells.Contains(cell))
                        continue;
                    if (cell.element is { allowMultiSideElim: true } || !IsHitFromSide(cell))
                        sideHits.Add((cell, data ??= new(element.color, element.position)));
                }
    }

    /// <summary>Whether the cell has a side hit coming that it takes: one of another colour must not keep a lock's own from it.</summary>
    bool IsHitFromSide(CellModel cell)
    {
        foreach (var (known, data) in sideHits)
            if (known == cell && (cell.HasObstacle || cell.element?.Kind.TakesSideHit?.Invoke(cell.element, data) != false))
                return true;
        return false;
    }

    /// <summary>Starts what the end of a piece sets off beside its own command.</summary>
    void ApplyDeath(ElementModel element, bool onRoad)
    {
        if (element.isBomb && PlayStep == LevelPlayStep.JammingTime)
        {
            var reward = LevelSetConfig.Current.GetBombReward(element.subType);
            Begin(new FlyingCashCmd(reward, new Vector2(element.col, element.row) * LevelScene.CellSize));
            return;
        }
        element.Kind.Gone?.Invoke(this, element);
        if (onRoad && element.Kind.BarsRoads)
            CheckFairy();
    }
}
