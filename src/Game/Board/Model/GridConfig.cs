using System.Globalization;
using System.Numerics;

namespace Tolmira;

/// <summary>A board as a level file describes it.</summary>
public class GridConfig
{
    public const int DefaultCameraRows = 9, DefaultCameraCols = 12;

    public int id, startRow, startCol, rowSpan, colSpan;

    /// <summary>The board's collectibles: those of its own list first, then those that cells name.</summary>
    public List<CollectionConfig> collections = [];

    public readonly List<OutBubbleNozzleConfig> outBubbleNozzles = [];
    public int maxActiveBubbleNum, maxActiveFlyMobNum;
    public int cameraRowCount, cameraColCount;

    /// <summary>Read and written, but without effect: nothing limits the honey.</summary>
    public int maxHoneyNum;

    /// <summary>The camera's tour before play: point ids joined by "|"; a negative one marks a stop.</summary>
    public string cameraMoveSequenceLevelBegin = "";

    public CameraTrackType cameraTrackType;

    /// <summary>Read and written, but without effect.</summary>
    public int backLines;

    /// <summary>The cells by row and column; null where the board has none.</summary>
    public List<List<CellConfig?>> cells = [];

    /// <summary>Walls by the doubled coordinates of the point halfway between two cells, row key first.</summary>
    public readonly Dictionary<int, Dictionary<int, BorderConfig>> borders = [];

    /// <summary>Camera points by id.</summary>
    public readonly Dictionary<int, GridCameraPointConfig> gridTargets = [];

    public GridConfig()
    {
    }

    public GridConfig(TolmiraJSONObject record)
    {
        record.ForbidNulls();
        id = record.RequireInt("id");
        startRow = record.RequireInt("startRow");
        startCol = record.RequireInt("startCol");
        rowSpan = record.RequireInt("rowSpan");
        colSpan = record.RequireInt("colSpan");
        ParseCollection(record);
        maxActiveBubbleNum = record.GetInt("maxActiveBubbleNum", 0);
        maxActiveFlyMobNum = record.GetInt("maxActiveFlyMobNum", 0);
        cameraRowCount = record.GetInt("cameraRowCount", DefaultCameraRows);
        cameraColCount = record.GetInt("cameraColCount", DefaultCameraCols);
        maxHoneyNum = record.GetInt("maxHoneyNum", 0);
        cameraMoveSequenceLevelBegin = record.GetString("cameraMoveSequenceLevelBegin", "");
        cameraTrackType = (CameraTrackType)record.GetInt("cameraTrackType", 0);
        backLines = record.GetInt("backLines", 0);
        ReadBorders(record);
        ReadCells(record.RequireList("cells"));
        if (gridTargets.Count == 0)
            gridTargets[0] = CentrePoint();
    }

    public void ParseCollection(TolmiraJSONObject record)
    {
        foreach (var collection in record.GetList("collections"))
            collections.Add(Records.In("\"collections\"", () => new CollectionConfig(collection, -1, -1)));
    }

    /// <summary>Adds a nozzle beside a cell, on the side with the given number. It faces the cell.</summary>
    public void AddOutBubbleNozzle(int row, int col, int position)
    {
        var side = position <= (int)Direction.Right ? DirectionUtil.intToV2(position) : Vector2.Zero;
        outBubbleNozzles.Add(new(row + (int)side.Y, col + (int)side.X, -DirectionUtil.intToV2(position)));
    }

    public CellConfig GetCell(int row, int col) =>
        row < rowSpan && col < colSpan && row < cells.Count && col < cells[row].Count && cells[row][col] is { } cell ? cell : new();

    public void ChangeSize(int rows, int cols)
    {
        if (rows < rowSpan || cols < colSpan)
            collections.RemoveAll(collection => collection.row >= rows || collection.col >= cols);
        cells = [.. Enumerable.Range(0, rows).Select(row => Enumerable.Range(0, cols).Select(col => (CellConfig?)GetCell(row, col)).ToList())];
        rowSpan = rows;
        colSpan = cols;
    }

    public TolmiraJSONObject GetJsonData()
    {
        var record = TolmiraJSONObject.CreateDict();
        record.Add("id", id);
        record.Add("startRow", startRow);
        record.Add("startCol", startCol);
        record.Add("rowSpan", rowSpan);
        record.Add("colSpan", colSpan);
        record.AddAboveZero("maxActiveBubbleNum", maxActiveBubbleNum);
        if (cameraMoveSequenceLevelBegin != "")
            record.Add("cameraMoveSequenceLevelBegin", cameraMoveSequenceLevelBegin);
        record.AddAboveZero("cameraTrackType", (int)cameraTrackType);
        record.AddAboveZero("backLines", backLines);
        record.AddAboveZero("maxActiveFlyMobNum", maxActiveFlyMobNum);
        if (cameraRowCount != DefaultCameraRows)
            record.AddAboveZero("cameraRowCount", cameraRowCount);
        if (cameraColCount != DefaultCameraCols)
            record.AddAboveZero("cameraColCount", cameraColCount);
        record.AddAboveZero("maxHoneyNum", maxHoneyNum);
        record.Add("collections", collections.Select(collection => collection.GetJsonData()).ToJsonList());
        record.Add("items", TolmiraJSONObject.CreateList());
        if (borders.Values.Any(line => line.Count > 0))
            record.Add("borders", WriteBorders());
        record.Add("cells", cells.SelectMany(row => row).Select(WriteCell).ToJsonList());
        return record;
    }

    void ReadBorders(TolmiraJSONObject record)
    {
        if (!record.TryGet("borders", out var lines))
            return;
        foreach (var (rowKey, line) in Members(lines))
        {
            var walls = borders[Key(rowKey)] = [];
            foreach (var (colKey, wall) in Members(line))
                (walls[Key(colKey)] = new()).Deserialize(wall);
        }

        static IEnumerable<KeyValuePair<string, TolmiraJSONObject>> Members(TolmiraJSONObject map) =>
            map.dict?.Select(member => KeyValuePair.Create(member.Key, member.Value!))
                ?? throw new RecordException("\"borders\" holds something else than walls by row and column");

        static int Key(string text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var key)
            ? key
            : throw new RecordException($"\"borders\": \"{text}\" is no wall key");
    }

    void ReadCells(List<TolmiraJSONObject?> records)
    {
        if (records.Count < rowSpan * colSpan)
            throw new RecordException($"\"cells\" has {records.Count} entries for {rowSpan} × {colSpan} cells");
        for (var row = 0; row < rowSpan; row++)
        {
            cells.Add([]);
            for (var col = 0; col < colSpan; col++)
                cells[row].Add(records[row * colSpan + col] is { } record ? Records.In($"cell ({row}, {col})", () => ReadCell(record, row, col)) : null);
        }
    }

    CellConfig ReadCell(TolmiraJSONObject record, int row, int col)
    {
        if (record.TryGet("collection", out var collection))
            collections.Add(Records.In("\"collection\"", () => new CollectionConfig(collection, row, col)));
        var cell = new CellConfig(record);
        if (cell.nozzle.notNull)
            AddOutBubbleNozzle(row, col, cell.nozzle.position);
        if (cell.cameraTarget > 0
            && !gridTargets.TryAdd(cell.cameraTarget, new(cell.cameraTarget, row, col, cell.cameraTargetOffset, cell.cameraWaterLevel)))
            TolmiraDebug.LogError("there is more than one cell have the same IdForCamera value:" + cell.cameraTarget);
        return cell;
    }

    /// <summary>
    /// Makes the only camera point of a board whose cells name none, in the board's middle; an even span has its centre between cells.
    /// </summary>
    GridCameraPointConfig CentrePoint()
    {
        var offset = (rowSpan % 2 == 0, colSpan % 2 == 0) switch
        {
            (true, true) => Direction.RightUp,
            (true, false) => Direction.Up,
            (false, true) => Direction.Right,
            _ => Direction.None,
        };
        return new(0, startRow + (rowSpan - 1) / 2, startCol + (colSpan - 1) / 2, (int)offset, 0);
    }

    TolmiraJSONObject WriteBorders()
    {
        var lines = TolmiraJSONObject.CreateDict();
        foreach (var (rowKey, walls) in borders.Where(line => line.Value.Count > 0))
        {
            var line = TolmiraJSONObject.CreateDict();
            foreach (var (colKey, wall) in walls)
            {
                var record = TolmiraJSONObject.CreateDict();
                wall.Serialize(record);
                line.Add(colKey.ToString(CultureInfo.InvariantCulture), record);
            }
            lines.Add(rowKey.ToString(CultureInfo.InvariantCulture), line);
        }
        return lines;
    }

    /// <summary>The record of a cell; null for a hole, because an empty record would read back as a cell.</summary>
    static TolmiraJSONObject? WriteCell(CellConfig? cell) =>
        cell is null or { enable: false, cameraTarget: < 1 } ? null : cell.GetJsonData();
}
