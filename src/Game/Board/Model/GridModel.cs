using System.Numerics;

namespace Tolmira;

/// <summary>
/// One board: its cells and the walls between them. Row 0 is the bottom row, column 0 the leftmost one; a direction
/// (x, y) is x columns and y rows. The fall paths, the registries of special pieces and the random collections have
/// files of their own.
/// </summary>
public partial class GridModel
{
    GridConfig conf = new();

    public int id { get; set; }

    /// <summary>The whole board.</summary>
    public GridRange range { get; set; }

    /// <summary>The part of the board that is in play: what the camera window shows.</summary>
    public GridRange activeRange { get; set; }

    /// <summary>The cells by row and column, both from 0; null where the board has none.</summary>
    public List<List<CellModel?>> cells { get; set; } = [];

    public List<CellModel> generators { get; set; } = [];
    public List<CellModel> exits { get; set; } = [];
    public List<CellModel> climbers { get; set; } = [];
    public List<OutBubbleNozzleModel> outBubbleNozzles { get; set; } = [];

    /// <summary>The fairy, on boards that have one.</summary>
    public ElementModel? ship { get; set; }

    public ToyTrainModel trainModel { get; set; } = null!;

    public LightRoads lightRoads { get; private set; } = null!;

    /// <summary>The foam on cell corners, on boards with cotton candy.</summary>
    public CornerItemGridModel? cornerModel { get; set; }

    public CameraTrackPath cameraInfo { get; set; } = new();

    public int rowSpan => range.rowSpan;
    public int colSpan => range.colSpan;
    public int maxActiveBubbleNum => conf.maxActiveBubbleNum;
    public int maxActiveFlyMobNum => conf.maxActiveFlyMobNum;
    public int cameraRowCount => conf.cameraRowCount;
    public int cameraColCount => conf.cameraColCount;
    public Dictionary<int, GridCameraPointConfig> cameraTargets => conf.gridTargets;
    public int[]? cameraSequenceLevelBegin => cameraInfo.cameraSequenceLevelBegin;

    public static GridModel Create(GridConfig conf)
    {
        var board = new GridModel();
        board.Init(conf);
        return board;
    }

    public void Init(GridConfig conf)
    {
        this.conf = conf;
        id = conf.id;
        range = new(conf.startRow, conf.startCol, conf.rowSpan, conf.colSpan);
        cameraInfo = new();
        cameraInfo.InitPoints(this);
        cameraInfo.InitCameraSequenceLevelBegin(conf.cameraMoveSequenceLevelBegin);
        activeRange = cameraInfo.GetFirstSegment().cellRangeBelongToThisPoint;
        InitBorders();
        InitCells();
        cameraInfo.InitWaterInfo(this);
        InitConveyorBelts();
        // A copy of each record: the level's records live on for the next play, and collections move about.
        collections = [.. conf.collections.Select(collection => CollectionModel.Create(collection.Copy(), cells))];
        outBubbleNozzles = [.. conf.outBubbleNozzles.Select(nozzle => new OutBubbleNozzleModel(nozzle))];
        ResetStreams(range);
        hasWater = AllCells().Any(static cell => cell.element is { type: ElementType.WaterPot });
        if (hasWater)
            UpdateWater();
    }

    public CellModel? this[int row, int col] => GetCellAt(row, col);

    /// <summary>Moves play on to the part of the board that is seen from a camera point.</summary>
    public void GoOnAt(GridCameraPointConfig point)
    {
        cameraInfo.curCameraTarget = point.predefinedId;
        activeRange = point.cellRangeBelongToThisPoint;
        OnCameraMoveFinished();
    }

    /// <summary>The cell at a place; null outside the board and where the board has no cell.</summary>
    public CellModel? GetCellAt(int row, int col) =>
        range.Contains(row, col) && row >= 0 && row < cells.Count && col >= 0 && col < cells[row].Count ? cells[row][col] : null;

    public CellModel? GetCellAt(GridPosition pos) => GetCellAt(pos.row, pos.col);

    public CellModel? GetActiveCellAt(int row, int col) => activeRange.Contains(row, col) ? GetCellAt(row, col) : null;

    public bool IsActiveCell(int row, int col) => range.Contains(row, col) && activeRange.Contains(row, col);

    public bool IsActiveCell(CellModel? cell) => cell != null && IsActiveCell(cell.row, cell.col);

    public bool IsValidCell(int row, int col) => range.Contains(row, col);

    public CellModel? GetCellByDirection(int row, int col, Vector2 direction) =>
        GetCellAt(row + (int)direction.Y, col + (int)direction.X);

    public CellModel? GetActiveCellByDirection(int row, int col, Vector2 direction) =>
        GetActiveCellAt(row + (int)direction.Y, col + (int)direction.X);

    /// <summary>The first cell in the direction, the given one included, that is no shaft.</summary>
    public CellModel? GetCellThroughShafts(CellModel? cell, Vector2 direction)
    {
        while (cell is { enable: true, isShaft: true } && direction != Vector2.Zero)
            cell = GetCellByDirection(cell.row, cell.col, direction);
        return cell;
    }

    public bool IsVisibleAt(int row, int col) => GetCellAt(row, col) is { enable: true, isShaft: false };

    /// <summary>Whether the neighbours of a cell towards a direction can be seen; a diagonal has two of them.</summary>
    public bool IsVisibleAt(int row, int col, Vector2 direction)
    {
        var (x, y) = ((int)direction.X, (int)direction.Y);
        if (x == 0 && y == 0)
            return IsVisibleAt(row, col);
        return (y == 0 || IsVisibleAt(row + y, col)) && (x == 0 || IsVisibleAt(row, col + x));
    }

    /// <summary>Whether both neighbours beside one of a cell's corners can be seen.</summary>
    public bool HasVisibleAngle(int row, int col) =>
        Array.Exists(DirectionUtil.diagonals, diagonal => IsVisibleAt(row, col, diagonal));

    void InitCells()
    {
        cells = [];
        generators = [];
        exits = [];
        climbers = [];
        portals.Clear();
        var large = new List<ElementModel>();
        var curtains = new List<CellModel>();
        for (var row = 0; row < rowSpan; row++)
        {
            cells.Add([]);
            for (var col = 0; col < colSpan; col++)
            {
                var cell = conf.cells[row][col] is { enable: true } record ? new CellModel(row, col, record) : null;
                cells[row].Add(cell);
                if (cell == null)
                    continue;
                Register(cell);
                if (cell.element is { isRanged: true })
                    large.Add(cell.element);
                if (cell.HasCurtain)
                    curtains.Add(cell);
            }
        }
        large.ForEach(Spread);
        curtains.ForEach(SpreadCurtain);
        StartTelephones();
        trainModel = new(this);
        lightRoads = new(this);
        Chains.CountLocks(this);
    }

    void Register(CellModel cell)
    {
        if (cell.element is { } element)
        {
            TryAddDoorToList(element);
            TryAddTelephoneToList(element);
            TryAddLawnmowerToList(element);
            if (element.type == ElementType.Fairy)
                ship = element;
            else if (element.type == ElementType.Climber)
                climbers.Add(cell);
            else if (element.type is ElementType.CottonCandy or ElementType.CottonCandyCreator)
                cornerModel ??= new(new FoamCornerItemChecker(this));
        }
        else
            cell.hasSoundFlag = true;
        if (cell.HasGenerator)
            generators.Add(cell);
        if (cell.isExit)
            exits.Add(cell);
        InitPortal(cell);
        InitConveyorPortal(cell);
    }

    /// <summary>Puts a large piece on all of its cells, which then take no falling ones.</summary>
    void Spread(ElementModel element)
    {
        for (var row = element.row; row < element.row + element.rowSpan; row++)
            for (var col = element.col; col < element.col + element.colSpan; col++)
            {
                if (StoredCell(row, col) is not { } cell)
                {
                    TolmiraDebug.LogError($"[GridModel InitCells] {element} reaches ({row}, {col}), where there is no cell.");
                    continue;
                }
                if (cell.element is { } replaced && replaced != element)
                    TolmiraDebug.LogError($"[GridModel InitCells] largeElement = {element}, replaceElement = {replaced}");
                cell.element = element;
                cell.ForbidToReceive();
            }
    }

    void SpreadCurtain(CellModel anchor)
    {
        for (var row = anchor.row; row < anchor.row + 3; row++)
            for (var col = anchor.col; col < anchor.col + 3; col++)
            {
                if (row == anchor.row && col == anchor.col)
                    continue;
                if (StoredCell(row, col) is not { } cell)
                {
                    TolmiraDebug.LogError($"[GridModel InitCells] the curtain at {anchor.pos} reaches ({row}, {col}), where there is no cell.");
                    continue;
                }
                if (cell.HasCurtain)
                    TolmiraDebug.LogError("[GridModel InitCells] curtain overlap:" + cell.pos);
                cell.Curtain = anchor.Curtain;
            }
    }

    CellModel? StoredCell(int row, int col) => row < rowSpan && col < colSpan ? cells[row][col] : null;
}
