namespace Tolmira;

/// <summary>
/// Power runs under the floor. What is cleared beside a supply, or beside a cell that carries power already, carries it on; a bulb that it
/// reaches lights up and counts.
/// </summary>
public class LightRoads
{
    public const int Carries = 1;
    const int Blocked = 0, JustCleared = 2;
    const int FewestCells = 3;

    readonly GridModel _board;
    readonly List<ElementModel> powerSupplyList = [], lampeList = [];

    /// <summary>Whether each cell carries power, or will when the board has come to rest; by row and column.</summary>
    readonly List<List<int>> lightRoadMap = [];

    public LightRoads(GridModel board)
    {
        _board = board;
        foreach (var cell in board.AllCells())
            if (cell is { available: true, element: { } piece })
                (piece.type switch { ElementType.PowerSupply => powerSupplyList, ElementType.Lampe => lampeList, _ => null })?.Add(piece);
        if (!IsUsed)
            return;
        for (var row = 0; row < board.rowSpan; row++)
            lightRoadMap.Add([.. Enumerable.Repeat(Blocked, board.colSpan)]);
        foreach (var supply in powerSupplyList)
            lightRoadMap[supply.row][supply.col] = Carries;
    }

    public bool IsUsed => powerSupplyList.Count + lampeList.Count > 0;

    public bool IsLit(GridPosition place) => lightRoadMap[place.row][place.col] == Carries;

    /// <summary>Notes cells that were cleared together: if one of them touches the power, all carry it from the end of the round on.</summary>
    public bool CheckLinkWithPower(List<CellModel>? cells)
    {
        if (!IsUsed || cells is not { Count: >= FewestCells } || !cells.Exists(cell => !cell.HasObstacle && CheckLinkWithPower(cell.row, cell.col)))
            return false;
        foreach (var cell in cells)
            if (!cell.HasObstacle)
                LightRoad(cell.row, cell.col, true, JustCleared);
        return true;
    }

    public bool CheckLinkWithPower(int row, int col) =>
        powerSupplyList.Exists(supply => IsFree(supply) && new PathFind().AStarSearch(lightRoadMap, row, col, supply.row, supply.col));

    /// <summary>Brings the roads up to date when the board has come to rest, and answers the bulbs that light up.</summary>
    public List<ElementModel> CheckLightRoadLinked()
    {
        CheckRoadLight();
        return lampeList.FindAll(bulb => !Bulb.IsLit(bulb) && IsFree(bulb) && CheckLinkWithPower(bulb.row, bulb.col));
    }

    /// <summary>Adds what was cleared to the road, and darkens what has lost its supply.</summary>
    public void CheckRoadLight()
    {
        foreach (var row in lightRoadMap)
            for (var col = 0; col < row.Count; col++)
                if (row[col] == JustCleared)
                    row[col] = Carries;
        UnLightAllUnlinkedRoad();
    }

    void UnLightAllUnlinkedRoad()
    {
        for (var row = 0; row < lightRoadMap.Count; row++)
            for (var col = 0; col < lightRoadMap[row].Count; col++)
                if (lightRoadMap[row][col] == Carries && !CheckLinkWithPower(row, col))
                    LightRoad(row, col, false, Carries);
    }

    /// <summary>Switches the road under a cell on or off, except under a supply or a bulb.</summary>
    /// <param name="value">What the map then says of a lit cell.</param>
    public void LightRoad(int row, int col, bool light, int value)
    {
        if (IsUsed && _board.GetCellAt(row, col) is { } cell && !IsPartOfNet(cell))
            lightRoadMap[row][col] = light ? value : Blocked;
    }

    /// <summary>Whether the cell holds a supply, which always carries power, or a bulb, which never passes it on.</summary>
    static bool IsPartOfNet(CellModel cell) => cell.element is { type: ElementType.PowerSupply or ElementType.Lampe };

    bool IsFree(ElementModel piece) => _board.GetCellAt(piece.position) is { HasObstacle: false };
}
