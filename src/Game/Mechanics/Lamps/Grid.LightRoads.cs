namespace Tolmira;

/// <summary>
/// Power runs under the floor. What is cleared beside a supply, or beside a cell that carries power already, carries it on; a bulb that it
/// reaches lights up and counts.
/// </summary>
public partial class Grid
{
    const int Blocked = 0, Carries = 1, JustCleared = 2;
    const int FewestCells = 3;

    readonly List<ElementModel> _powerSupplyList = [], _lampeList = [];

    /// <summary>By row and column.</summary>
    readonly List<List<int>> _lightRoadMap = [];
    readonly Dictionary<GridPosition, SceneObject> _lightRoads = [];

    bool _hasLampe => _powerSupplyList.Count + _lampeList.Count > 0;

    void InitLampeRoads()
    {
        ForEachCell(cell =>
        {
            if (cell is { available: true, element: { type: ElementType.PowerSupply } supply })
                _powerSupplyList.Add(supply);
            else if (cell is { available: true, element: { type: ElementType.Lampe } bulb })
                _lampeList.Add(bulb);
        });
        if (!_hasLampe)
            return;
        for (var row = 0; row < model.rowSpan; row++)
            _lightRoadMap.Add([.. Enumerable.Range(0, model.colSpan).Select(col => model.GetCellAt(row, col)?.element is { type: ElementType.PowerSupply } ? Carries : Blocked)]);
        foreach (var tile in GetHolder(GridHolderType.Tiles))
        {
            GridPosition place = new((int)tile.LocalPosition.Y, (int)tile.LocalPosition.X);
            if (model.GetCellAt(place)?.element is not { type: not (ElementType.PowerSupply or ElementType.Lampe) })
                continue;
            var marker = AssetUtility.CreateLightRoad();
            tile.Add(marker);
            (marker.LocalPosition, marker.LocalScale, marker.Active) = (new(0, 0, -0.1f), new(0.5f, 0.5f, 1), false);
            _lightRoads[place] = marker;
        }
    }

    /// <summary>Whether cells that are cleared together touch the power. They carry it from the end of the round on.</summary>
    public bool CheckLinkWithPower(List<CellModel>? cells)
    {
        if (!_hasLampe || cells is not { Count: >= FewestCells } || !cells.Exists(cell => !cell.HasObstacle && CheckLinkWithPower(cell.row, cell.col)))
            return false;
        foreach (var cell in cells)
            if (!cell.HasObstacle)
                LightRoad(cell.row, cell.col, true, JustCleared);
        return true;
    }

    public bool CheckLinkWithPower(int row, int col) =>
        _powerSupplyList.Exists(supply => IsFree(supply) && new PathFind().AStarSearch(_lightRoadMap, row, col, supply.row, supply.col));

    /// <summary>The board has come to rest.</summary>
    public void CheckLightRoadLinked()
    {
        if (!_hasLampe)
            return;
        CheckRoadLight();
        foreach (var bulb in _lampeList)
        {
            if (GetElement(bulb).Living is not { } view || view.anim?.Skin == Bulb.Lit || !IsFree(bulb) || !CheckLinkWithPower(bulb.row, bulb.col))
                continue;
            view.SetAnimSkin(Bulb.Lit, null, false, 0);
            SoundManager.Instance?.LightRoad();
            LevelController.Current.Living?.level.TryAddElimItemToTargets(ItemType.Element, (int)ElementType.Lampe, ElementColor.None)?.Arrive();
        }
    }

    /// <summary>What was cleared belongs to the road now; what has lost its supply goes dark.</summary>
    public void CheckRoadLight()
    {
        foreach (var row in _lightRoadMap)
            for (var col = 0; col < row.Count; col++)
                if (row[col] == JustCleared)
                    row[col] = Carries;
        for (var row = 0; row < _lightRoadMap.Count; row++)
            for (var col = 0; col < _lightRoadMap[row].Count; col++)
                if (_lightRoadMap[row][col] == Carries)
                    LightRoad(row, col, CheckLinkWithPower(row, col), Carries);
    }

    /// <summary>Only cells of the road change: supplies always carry power.</summary>
    public void LightRoad(int row, int col, bool light, int value)
    {
        if (!_lightRoads.TryGetValue(new(row, col), out var marker))
            return;
        if (value == Carries)
            marker.Active = light;
        _lightRoadMap[row][col] = light ? value : Blocked;
    }

    bool IsFree(ElementModel piece) => model.GetCellAt(piece.position) is { HasObstacle: false };
}
