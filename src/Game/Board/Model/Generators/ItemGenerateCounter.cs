namespace Tolmira;

/// <summary>
/// Counts what has dropped and what is on the board, for the limits of a level's conditions. Board counts are those of the round's start.
/// </summary>
public class ItemGenerateCounter
{
    readonly Func<GridModel?> board;
    readonly Dictionary<ElementPrototype, int> roundGeneCount = [], totalGeneCount = [], countsOnBoard = [];

    /// <summary>What a kind needs on the board before it may drop: keys need a door, tickets a train.</summary>
    readonly Dictionary<ElementType, ElementType> reliesOn = new()
    {
        [ElementType.Key] = ElementType.Door,
        [ElementType.TrainTicket] = ElementType.TrainCarriage,
    };

    readonly Dictionary<ElementType, ElementPrototype> partners = [];

    /// <summary>How many pieces have dropped in the round.</summary>
    public int SpawnTotalThisRound { get; private set; }

    public ItemGenerateCounter(Func<GridModel?> board)
    {
        this.board = board;
        foreach (var partner in reliesOn.Values)
            AddRelyOnEP(partner);
    }

    public void AddRelyOnEP(ElementType type) => RegisterCountsOnBoard(partners[type] = new(type, ElementColor.None, 0, 1));

    public void RegisterCountsOnBoard(ElementPrototype prototype) => countsOnBoard.TryAdd(prototype, 0);

    /// <summary>Starts the counts, once all families are known: what is counted on the board is counted for its family too.</summary>
    public void RegisterAllElementPrototypes(IEnumerable<ElementPrototype> prototypes)
    {
        foreach (var counted in countsOnBoard.Keys.ToList())
            if (counted.CountedEp != null)
                RegisterCountsOnBoard(counted.CountedEp);
        foreach (var prototype in prototypes)
            roundGeneCount[prototype] = totalGeneCount[prototype] = 0;
    }

    public int RoundCount(ElementPrototype prototype) => roundGeneCount.GetValueOrDefault(prototype);

    public int TotalCount(ElementPrototype prototype) => totalGeneCount.GetValueOrDefault(prototype);

    public int BoardCount(ElementPrototype prototype) => countsOnBoard.GetValueOrDefault(prototype);

    /// <summary>Counts a piece on the board that is only about to drop.</summary>
    public void CountOnBoard(ElementPrototype prototype) => countsOnBoard[prototype] = BoardCount(prototype) + 1;

    /// <summary>How many pieces the board holds of the kind that the given one needs, as a key needs a door; −1 when it needs none.</summary>
    public int GetBoardRelyOnCounts(ElementPrototype? prototype) =>
        prototype != null && reliesOn.TryGetValue(prototype.Type, out var partner) ? countsOnBoard.GetValueOrDefault(partners[partner], -1) : -1;

    public void CountEP(ElementPrototype prototype)
    {
        SpawnTotalThisRound++;
        CountPrototype(prototype);
    }

    /// <summary>Counts a piece that drops for its kind and for the families of that kind.</summary>
    public void CountPrototype(ElementPrototype prototype)
    {
        for (var one = prototype; one != null; one = one.CountedEp)
        {
            roundGeneCount[one] = RoundCount(one) + 1;
            totalGeneCount[one] = TotalCount(one) + 1;
        }
    }

    public void Setup(bool basedOnSwap)
    {
        SpawnTotalThisRound = 0;
        CleanRoundBasedCounts();
        GetElementsCountOnBoard();
    }

    public void CleanRoundBasedCounts()
    {
        foreach (var prototype in roundGeneCount.Keys)
            roundGeneCount[prototype] = 0;
    }

    /// <summary>Counts the pieces of each kind in play; a family counts those of any colour.</summary>
    public void GetElementsCountOnBoard()
    {
        if (board() is not { } grid)
            return;
        foreach (var prototype in countsOnBoard.Keys)
            countsOnBoard[prototype] = grid.CountActive(cell =>
                cell.element?.type == prototype.Type
                && (prototype.IsNotSpawnable || prototype.Color == ElementColor.None || cell.element.color == prototype.Color));
    }
}
