using System.Globalization;
using System.Text.Json.Nodes;
using TolmiraKit.Utils;

namespace Tolmira;

/// <summary>
/// Turns a drawn board into the board's record in the level file. It is drawn as it is seen, the top row first. A line of
/// "v" above the rows shows the columns into which new pieces drop. So that people can name a cell, a row may begin with
/// its number ("4: r r b"), and the numbers of the columns may stand below (their last digits will do); both are checked.
/// </summary>
public static class MapBoard
{
    public static JsonObject Read(IReadOnlyList<(int line, string text)> drawn, MapMarks marks)
    {
        var rows = drawn.Select(row => (row.line, cells: row.text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))).ToList();
        var rain = rows.Count > 0 && rows[0].cells.All(IsRain) ? rows[0] : default;
        if (rain.cells != null)
            rows.RemoveAt(0);
        var ruler = rows.Count > 1 && IsRuler(rows[^1].cells) ? rows[^1] : default;
        if (ruler.cells != null)
            rows.RemoveAt(rows.Count - 1);
        if (rows.Count == 0)
            throw new MapFault("the board has no rows", drawn.Count > 0 ? drawn[0].line : 0);
        rows.Reverse();
        for (var row = 0; row < rows.Count; row++)
            rows[row] = (rows[row].line, WithoutNumber(rows[row].cells, row, rows[row].line));

        if (ruler.cells != null && ruler.cells.Length != rows[0].cells.Length)
            throw new MapFault($"{ruler.cells.Length} column numbers below {rows[0].cells.Length} columns", ruler.line);

        var board = new Drawing(rows.Count, rows[0].cells.Length);
        for (var row = 0; row < rows.Count; row++)
            board.AddRow(row, rows[row].cells, marks, rows[row].line);
        if (rain.cells != null)
            board.AddRain(rain.cells, marks, rain.line);
        return board.ToRecord();
    }

    static bool IsRain(string cell) => cell == MapMarks.Hole || cell[0] == MapMarks.Generator[0] && cell[1..].All(char.IsAsciiDigit);

    static bool IsRuler(string[] cells) =>
        cells.Length > 1 && cells.Index().All(cell =>
            int.TryParse(cell.Item, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number % 10 == cell.Index % 10);

    static string[] WithoutNumber(string[] cells, int row, int line)
    {
        if (cells.Length == 0 || !cells[0].EndsWith(':') || !int.TryParse(cells[0][..^1], NumberStyles.None, CultureInfo.InvariantCulture, out var number))
            return cells;
        return number == row ? cells[1..] : throw new MapFault($"this is row {row}, not {number}", line);
    }

    sealed class Drawing(int rowSpan, int colSpan)
    {
        readonly JsonObject?[,] cells = new JsonObject?[rowSpan, colSpan];
        readonly SortedDictionary<int, SortedDictionary<int, JsonNode>> walls = [];

        public void AddRow(int row, string[] drawn, MapMarks marks, int line)
        {
            if (drawn.Length != colSpan)
                throw new MapFault($"row {row} has {drawn.Length} cells, the bottom row {colSpan}", line);
            for (var col = 0; col < colSpan; col++)
            {
                if (drawn[col] == MapMarks.Hole)
                    continue;
                cells[row, col] = [];
                Draw(row, col, drawn[col], marks, line);
            }
        }

        /// <summary>Lets new pieces come in at the topmost cell of each marked column.</summary>
        public void AddRain(string[] drawn, MapMarks marks, int line)
        {
            if (drawn.Length != colSpan)
                throw new MapFault($"{drawn.Length} columns of drops above {colSpan} columns of cells", line);
            for (var col = 0; col < colSpan; col++)
            {
                if (drawn[col] == MapMarks.Hole)
                    continue;
                var row = rowSpan - 1;
                while (row >= 0 && (cells[row, col] is not { } cell || cell.ContainsKey("isShaft") || cell.ContainsKey("enable")))
                    row--;
                if (row < 0)
                    throw new MapFault($"pieces drop into column {col}, which has no cell", line);
                Draw(row, col, drawn[col], marks, line);
            }
        }

        public JsonObject ToRecord()
        {
            var record = new JsonObject { ["rowSpan"] = rowSpan, ["colSpan"] = colSpan };
            if (walls.Count > 0)
                record["borders"] = new JsonObject(walls.Select(line => KeyValuePair.Create<string, JsonNode?>(
                    ToText(line.Key), new JsonObject(line.Value.Select(wall => KeyValuePair.Create<string, JsonNode?>(ToText(wall.Key), wall.Value))))));
            record["cells"] = new JsonArray([.. cells.Cast<JsonNode?>()]);
            return record;
        }

        void Draw(int row, int col, string drawn, MapMarks marks, int line)
        {
            try
            {
                foreach (var layer in marks.Read(drawn))
                    if (layer.Key.StartsWith(MapMarks.Wall))
                        AddWall(row, col, Enum.Parse<Direction>(layer.Key[MapMarks.Wall.Length..]), layer.Value!);
                    else if (!cells[row, col]!.TryAdd(layer.Key, layer.Value?.DeepClone()))
                        throw new MapFault($"\"{drawn}\" has two of \"{layer.Key}\"");
            }
            catch (MapFault fault)
            {
                throw new MapFault($"cell ({row}, {col}): {fault.reason}", line);
            }
        }

        /// <summary>Puts a wall on one side of a cell. Its place counts half cells, because it stands halfway to the next one.</summary>
        void AddWall(int row, int col, Direction side, JsonNode wall)
        {
            var (rowKey, colKey) = side switch
            {
                Direction.Up => (2 * row + 1, 2 * col),
                Direction.Down => (2 * row - 1, 2 * col),
                Direction.Left => (2 * row, 2 * col - 1),
                Direction.Right => (2 * row, 2 * col + 1),
                _ => throw new MapFault($"a cell has no side {side}"),
            };
            if (!walls.TryGetValue(rowKey, out var line))
                walls[rowKey] = line = [];
            line[colKey] = wall.DeepClone();
        }

        static string ToText(int key) => key.ToString(CultureInfo.InvariantCulture);
    }
}
