using System.Numerics;

namespace Tolmira;

/// <summary>
/// A colour bomb goes off: trails reach every piece of its colour one after another, and then all of them go. A special piece or
/// a clover that was swapped with the bomb is copied onto them first, and then they go off one by one.
/// </summary>
public partial class ElimColorCmd : BlastCmd
{
    internal const float PropAppearTime = 0.65f;
    const float TrailInterval = GameConfig.COLOR_START_TRAIL_INTERVAL, OneByOneInterval = GameConfig.COLOR_TRIGGER_INTERVAL;
    const ElimSource HitSource = ElimSource.Bomb | ElimSource.ColorBomb;

    static readonly StageLocal<List<ElementColor>> ExceptColors = new(() => []);
    static readonly StageLocal<int> RunningCount = new();

    readonly CellModel? colorCell;
    readonly ElementModel? _otherElem;
    readonly ElementModel effectElem;
    readonly GridPosition position;
    readonly bool _isColorProp;
    readonly List<MatchInfo>? _bombsGen;
    readonly List<(CellModel, SideElimData)> _beside = [];
    readonly List<ElementModel> lockedTargetElems = [];
    readonly List<CellModel> lockCells = [];
    readonly List<(int target, float left)> flights = [];
    List<ElementModel> targetElems = [];
    ElementColor targetColor;
    int targetIndex;

    /// <summary>Colours that a colour bomb avoids when it chooses one: another bomb has claimed them, or the level collects them.</summary>
    public static List<ElementColor> exceptColors => ExceptColors.Value;
    public static int ColorBombRunningCount { get => RunningCount.Value; private set => RunningCount.Value = value; }

    public static void Reset()
    {
        exceptColors.Clear();
        ColorBombRunningCount = 0;
    }

    /// <summary>A colour bomb used as a booster, or swapped so that matches were made as well.</summary>
    /// <param name="bombsGen">The matches of the swap; their special pieces appear when the bomb takes the pieces that made them.</param>
    public ElimColorCmd(int row, int col, ElementColor color, bool isColorProp, List<MatchInfo>? bombsGen)
    {
        gridView = Shown;
        position = new(row, col);
        _isColorProp = isColorProp;
        _bombsGen = bombsGen;
        effectElem = ElementModel.CreateBomb(BombType.Color, ElementColor.None);
        effectElem.position = position;
        colorCell = _gridModel.GetCellAt(position);
        colorCell?.AddOneDropLocker();
        colorView = gridView?.GetElement(colorCell?.element);
        targetColor = color == ElementColor.None ? colorCell?.showedColor ?? ElementColor.None : color;
        ShowEffectPiece();
        AwaitSpecialPieces();
    }

    /// <summary>A colour bomb that was hit. Until it bursts, a stand-in holds its cell.</summary>
    public ElimColorCmd(ElementModel colorElem) : this(colorElem.row, colorElem.col, ElementColor.None, false, null)
    {
        TakeColorView(colorElem);
        effectElem.elimLocker = effectElem;
        colorCell?.AddElement(effectElem);
    }

    /// <summary>A bomb swapped with a piece; both have been taken off the board already.</summary>
    /// <param name="beside">What stands beside the two, and waits for the blast.</param>
    public ElimColorCmd(ElementModel colorElem, ElementModel otherElem, List<(CellModel, SideElimData)> beside)
        : this(colorElem.row, colorElem.col, otherElem.color, false, null)
    {
        TakeColorView(colorElem);
        _otherElem = otherElem;
        _beside = beside;
        otherView = gridView?.GetElement(otherElem);
    }

    bool IsOtherElemComplex => _otherElem is { isBomb: true } bomb
        && (BombType)bomb.subType is BombType.Horizontal or BombType.Vertical or BombType.Square or BombType.Cross;

    bool ConvertsTargets => _otherElem is { isComplex: true };

    protected override IEnumerator<float> Play()
    {
        startTrailZ = -++ColorBombRunningCount;
        FindTargets();
        Sounds?.RainbowBombBoomStep("Combine");
        if (_isColorProp)
        {
            yield return PropAppearTime;
            FadeEffectPieceIn();
        }
        ShowCombining();

        if (targetElems.Count > 0)
        {
            for (float time = 0; targetIndex < targetElems.Count || flights.Count > 0;)
            {
                yield return 0;
                LandTrails();
                for (time += Delta; targetIndex < targetElems.Count && time > TrailInterval; time -= TrailInterval)
                {
                    SendNextTrail();
                    // New pieces of the colour may have come in; those on the list are locked and not found again.
                    if (targetIndex == targetElems.Count)
                        Engine.GetColorBombTargets(targetColor, targetElems, IsOtherElemComplex);
                }
            }
            exceptColors.Remove(targetColor);
            ShowColorExplosion();
        }
        yield return GameConfig.COLOR_DELAY_TIME;

        DestroyEffects();
        Sounds?.RainbowBombBoomStep("StartEliminate");
        EliminateSelf();
        foreach (var target in targetElems)
            if (target.elimLocker == effectElem)
                target.elimLocker = null;
        if (ConvertsTargets)
            EliminateNext();
        else if (targetElems.Count > 0)
            EliminateAll();
        for (float time = 0, sinceLast = 0; time < GameConfig.ELIMINATE_TIME || targetElems.Count > 0; time += Delta)
        {
            yield return 0;
            for (sinceLast += Delta; targetElems.Count > 0 && sinceLast > OneByOneInterval; sinceLast -= OneByOneInterval)
                EliminateNext();
        }

        ColorBombRunningCount--;
        CountBombs(1);
        foreach (var cell in lockCells)
            cell.RemoveOneDropLocker();
        colorCell?.RemoveOneDropLocker();
    }

    void FindTargets()
    {
        if (targetColor == ElementColor.None)
            targetColor = ChooseColor();
        targetElems = Engine.GetColorBombTargets(targetColor, null, IsOtherElemComplex);
        if (_otherElem is not null && !IsOtherElemComplex)
            targetElems.Insert(0, _otherElem);
        if (_isColorProp && colorCell?.element is { } pressed && !targetElems.Contains(pressed))
            targetElems.Insert(0, pressed);             // a moth, which colour bombs leave alone otherwise
        if (targetElems.Count == 0)
            exceptColors.Remove(targetColor);
    }

    void AwaitSpecialPieces()
    {
        if (_bombsGen is null)
            return;
        if (targetColor == ElementColor.MagicMirror)
        {
            if (_bombsGen.Count > 1)
                TolmiraDebug.LogError("ElimColorCmd: a colour bomb swapped with a magic mirror made more than one match.");
            return;
        }
        foreach (var match in _bombsGen)
            if (match is { complex: { } complex, complexFixedCell.element: { } element })
                Engine.AddDelayBornElement(element, complex);
    }

    // If possible, neither a colour that the player has to collect nor one that another colour bomb is about to take.
    ElementColor ChooseColor()
    {
        foreach (var target in LevelController.Current?.level?.targets ?? [])
            if (target is { type: ItemType.Element, color: not ElementColor.None })
                exceptColors.Add(target.color);
        var color = Engine.GetMajorColor(exceptColors, IsOtherElemComplex);
        if (color == ElementColor.None)
            return Engine.GetMajorColor(null, IsOtherElemComplex);
        exceptColors.Add(color);
        return color;
    }

    void SendNextTrail()
    {
        while (targetIndex < targetElems.Count)
        {
            var index = targetIndex++;
            var target = targetElems[index];
            if (target.isDead || target.isElimLocked)
                continue;
            target.elimLocker = effectElem;
            lockedTargetElems.Add(target);
            Vector2 offset = new(target.col - position.col, target.row - position.row);
            flights.Add((index, RainbowLaser.ReachTime(offset)));
            ShowTrail(target, offset);
            if (_otherElem is { isBomb: true })
                CollectBeforeConversion(target);
            if (_gridModel.GetCellAt(target.position) is { } cell)
            {
                cell.AddOneDropLocker();
                lockCells.Add(cell);
            }
            Sounds?.RainbowBombBoomStep("StartTrail");
            return;
        }
    }

    // The piece will go off as something else, so it counts for the level now.
    void CollectBeforeConversion(ElementModel target)
    {
        Engine.CountForTargets(target);
        Engine.AddCollectJellyForLawnmoverCmd(target);
    }

    void LandTrails()
    {
        for (var i = 0; i < flights.Count;)
        {
            (var target, var left) = flights[i];
            left -= Delta;
            if (left > 0)
            {
                flights[i++] = (target, left);
                continue;
            }
            flights.RemoveAt(i);
            OnTrailFlyEnd(target);
        }
    }

    void OnTrailFlyEnd(int index)
    {
        var target = targetElems[index];
        if (ConvertsTargets && (target.isJelly || (target.isMarkedJelly && _otherElem!.isBomb)))        // a clover would not count the tag
        {
            var converted = CopyOfPartner();
            Engine.ReplaceElement(target, converted, true, true);
            targetElems[index] = converted;
        }
        ShowTrailEnd(targetElems[index]);
    }

    ElementModel CopyOfPartner()
    {
        if (_otherElem!.isFish)
            return ElementModel.CreateFish(targetColor);
        var kind = (BombType)_otherElem.subType;
        if (_otherElem.isStripedBomb)
            kind = Chance.Float() < 0.5f ? BombType.Horizontal : BombType.Vertical;
        var bomb = ElementModel.CreateBomb(kind, ElementColor.None);
        bomb.isMadeByRainbow = true;
        return bomb;
    }

    void EliminateAll()
    {
        var mirrorMatch = targetColor == ElementColor.MagicMirror && _bombsGen is [{ complex: not null } only] ? only : null;
        foreach (var target in lockedTargetElems)
            if (_gridModel.GetCellAt(target.position) is { } cell && mirrorMatch?.matchCells.Contains(cell) != true)
                EliminateTarget(cell, target);
        if (mirrorMatch is not null)
            Engine.EliminateMatches(_bombsGen!);
        targetElems.Clear();
    }

    void EliminateTarget(CellModel cell, ElementModel target)
    {
        Engine.TryAddSideShake(cell.pos, null, 0.1f);
        Hit(cell);
        if (Engine.GetDelayBornElement(target) is not { } born)
            return;
        born.position = target.position;
        cell.AddElement(born);
        if (gridView.Exists)
            gridView.AddItem(AssetUtility.CreateElement(born));
    }

    void Hit(CellModel cell) => Engine.Hit(cell, HitSource, jam: colorCell);

    void EliminateNext()
    {
        while (targetElems.Count > 0)
        {
            var target = targetElems[^1];
            targetElems.RemoveLast();
            if (target.isDead || target.isElimLocked || _gridModel.GetCellAt(target.position) is not { } cell)
                continue;
            Hit(cell);
            return;
        }
    }

    void EliminateSelf()
    {
        RemoveView(effectElem);
        if (_otherElem is not null)
        {
            Engine.HitHeldNeighbours(_beside);
            if (_gridModel.GetCellAt(_otherElem.position) is { } otherCell)
                Engine.SetCellRecvDelayTime(otherCell, GameConfig.ELIMINATE_TIME);
            DisposeOf(_otherElem);
        }
        else
        {
            effectElem.elimLocker = null;
            effectElem.hp = 0;
            if (!_isColorProp && colorCell?.element is { } used)         // what lies under the prop is hit like all of its colour
            {
                used.hp = 0;
                colorCell.element = null;
            }
        }
        if (colorCell is not null)
            Engine.SetCellRecvDelayTime(colorCell, GameConfig.ELIMINATE_TIME);
        if (!_isColorProp)
            gridView?.DestroyItem(colorView);
    }

    // A key still flies to its door and a ticket to its train.
    void DisposeOf(ElementModel partner)
    {
        if (partner.type == ElementType.Key)
            Engine.ElimElementKey(partner);
        else if (partner.type == ElementType.TrainTicket)
            Engine.ElimTrainTicket(partner);
        else
            gridView?.DestroyItem(otherView);
    }
}
