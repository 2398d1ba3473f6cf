namespace Tolmira;

/// <summary>A swap of two neighbouring cells: what kind it is, the matches it makes, and how strong a move it is.</summary>
public class SwapablePair
{
    public readonly SwapType type;
    public readonly CellModel activeCell, passiveCell;
    public MatchInfo? activeMatchInfo, passiveMatchInfo;
    /// <summary>How strong a move the swap is; the hint shows the heaviest.</summary>
    public readonly int weight;

    public SwapablePair(SwapType type, CellModel activeCell, CellModel passiveCell, MatchInfo? active, MatchInfo? passive)
    {
        this.type = type;
        this.activeCell = activeCell;
        this.passiveCell = passiveCell;
        activeMatchInfo = active;
        passiveMatchInfo = passive;
        weight = CalculateWeight();
    }

    public static SwapType GetSwapType(CellModel? activeCell, CellModel? passiveCell)
    {
        if (activeCell is not { swapable: true, element: { } active } || passiveCell is not { swapable: true, element: { } passive })
            return SwapType.None;
        return (active.isBomb, passive.isBomb) switch
        {
            _ when active.isFish && TypeOfCloverWith(passive) is { } type => type,
            _ when passive.isFish && TypeOfCloverWith(active) is { } type => type,
            (true, true) => TypeOfTwoBombs(active, passive),
            (true, false) when GameConfig.JOV_TYPE == 0 => TypeOfBombWith(active, passive),
            (false, true) when GameConfig.JOV_TYPE == 0 => TypeOfBombWith(passive, active),
            _ => TypeByCombo(active, passive),
        };
    }

    /// <summary>The kind of a clover's swap with another special piece; null when the clover counts as a plain piece.</summary>
    static SwapType? TypeOfCloverWith(ElementModel other) => other switch
    {
        { isFish: true } => SwapType.Fish_Fish,
        { isStripedBomb: true } => SwapType.Striped_Fish,
        { isSquareBomb: true } => SwapType.Square_Fish,
        _ => null,
    };

    static SwapType TypeOfTwoBombs(ElementModel one, ElementModel other) => (KindOf(one), KindOf(other)) switch
    {
        (BombType.Cross, BombType.Cross) => SwapType.Cross_Cross,
        (BombType.Cross, BombType.Square) or (BombType.Square, BombType.Cross) => SwapType.Cross_Square,
        (BombType.Cross, BombType.Horizontal) or (BombType.Horizontal, BombType.Cross) => SwapType.Cross_Striped,
        (BombType.Cross, BombType.Color) or (BombType.Color, BombType.Cross) => SwapType.Color_Cross,
        (BombType.Color, BombType.Color) => SwapType.Color_Color,
        (BombType.Color, BombType.Horizontal) or (BombType.Horizontal, BombType.Color) => SwapType.Color_Striped,
        (BombType.Color, BombType.Square) or (BombType.Square, BombType.Color) => SwapType.Color_Square,
        (BombType.Horizontal, BombType.Horizontal) => SwapType.Striped_Striped,
        (BombType.Square, BombType.Square) => SwapType.Square_Square,
        (BombType.Square, BombType.Horizontal) or (BombType.Horizontal, BombType.Square) => SwapType.Square_Striped,
        _ => TypeByCombo(one, other),
    };

    // Both stripes count as one kind.
    static BombType KindOf(ElementModel bomb) => bomb.isStripedBomb ? BombType.Horizontal : (BombType)bomb.subType;

    static SwapType TypeOfBombWith(ElementModel bomb, ElementModel other) => bomb switch
    {
        { isSquareBomb: true } => SwapType.Square_Normal,
        { isCrossBomb: true } => SwapType.Cross_Normal,
        { isStripedBomb: true } => SwapType.Striped_Normal,
        { isColorBomb: true } when other.isSwappableWithColorBomb() => SwapType.Color,
        _ => TypeByCombo(bomb, other),
    };

    static SwapType TypeByCombo(ElementModel one, ElementModel other)
    {
        var low = Math.Min((int)one.combo, (int)other.combo);
        var high = Math.Max((int)one.combo, (int)other.combo);
        return low switch
        {
            (int)ElementCombo.None => SwapType.None,
            (int)ElementCombo.Invalid => high < (int)ElementCombo.Color ? SwapType.Normal : SwapType.None,
            (int)ElementCombo.Normal when high < (int)ElementCombo.Color => SwapType.Normal,
            _ => (SwapType)(low + 2 * high),
        };
    }

    int CalculateWeight()
    {
        if (type != SwapType.Normal)
            return (int)type * 10000;
        var bothMatch = activeMatchInfo is not null && passiveMatchInfo is not null ? 1000 : 0;
        return 50000 + bothMatch + WeightOf(activeMatchInfo) + WeightOf(passiveMatchInfo);
    }

    static int WeightOf(MatchInfo? match) =>
        match is null ? 0 : match.matchCells.Count + (match.complex is { } special ? 100 * (int)special.combo : 0);

    public override string ToString() =>
        $"[SwapablePair: type={type}, [{activeCell.element?.color}->{passiveCell.element?.color}], "
        + $"aEliminator={activeMatchInfo?.ToString() ?? "null"}, pEliminator={passiveMatchInfo?.ToString() ?? "null"}";
}
