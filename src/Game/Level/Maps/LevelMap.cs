using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using TolmiraKit.Utils;

namespace Tolmira;

/// <summary>
/// A whole level as people write it: its settings, a legend, its boards as drawings. It becomes the level's entry in the
/// level list and its own file of seeds.
/// </summary>
/// <remarks>
/// <code>
/// # Ice under the sweets.                    a note
/// moves: 22
/// band: hard                                 how hard it is meant to be, for <c>./play --balance</c>; players never see it
/// targets: all IceLayer, 30 Jelly Red        "all": as many as the boards hold
/// drops: r b g y 500, c 100                  what falls in; a weight counts for the marks before it, 1000 if it is missing
/// limits: c max 2 perRound 1 total 9         how many of a kind; "afterTarget 50" leaves half once its target is met
/// W = Waffle hp 2                            a mark of this level
/// seed 0:                                    optional; what stands above holds for every seed
/// board:
///      v v v                                 new pieces come in here
///   1: r b W                                 numbers beside and below are optional, and checked
///   0: b r r
///      0 1 2
/// level.KEY: JSON                            any other key of the entry; so for seed. and board.
/// drops.KEY: JSON                            and for what falls in, in general and by a single generator:
/// generator 1.geneConditionPresetQueue: {"presetQueue": "r r W"}
/// </code>
/// In the JSON of drops and generators a text is a mark and stands for its piece.
/// </remarks>
public sealed class LevelMap
{
    /// <summary>The level's entry in the level list.</summary>
    public JsonObject entry { get; }

    /// <summary>The level's own file.</summary>
    public JsonObject seeds { get; }

    public LevelBand band { get; }

    LevelMap(JsonObject entry, JsonObject seeds, LevelBand band) => (this.entry, this.seeds, this.band) = (entry, seeds, band);

    public static LevelMap Read(int id, string text)
    {
        var reader = new Reader();
        var lines = text.Split('\n');
        for (var i = 0; i < lines.Length; i++)
            try
            {
                reader.Take(lines[i].TrimEnd(), i + 1);
            }
            catch (MapFault fault)
            {
                throw fault.At(i + 1);
            }
        return reader.ToLevel(id);
    }

    /// <summary>What a level map says about one seed, or about all seeds that follow.</summary>
    sealed class Sheet
    {
        public int id;
        public JsonArray weights = [], limits = [];
        public JsonObject others = [], drops = [];

        /// <summary>What single generators do beyond the common flow, by their ids.</summary>
        public Dictionary<int, JsonObject> generators = [];

        public readonly List<Board> boards = [];

        public Sheet Copy(int id) => new()
        {
            id = id,
            weights = Clone(weights),
            limits = Clone(limits),
            others = Clone(others),
            drops = Clone(drops),
            generators = generators.ToDictionary(one => one.Key, one => Clone(one.Value)),
        };
    }

    sealed class Board
    {
        public int line;
        public readonly List<(int line, string text)> rows = [];
        public readonly JsonObject others = [];
    }

    static T Clone<T>(T node) where T : JsonNode => (T)node.DeepClone();

    static void Merge(JsonObject record, JsonObject others)
    {
        foreach (var (key, value) in others)
            record[key] = value?.DeepClone();
    }

    sealed class Reader
    {
        readonly MapMarks marks = new();
        readonly JsonObject entry = [];
        readonly Sheet common = new();
        readonly List<Sheet> seeds = [];
        Sheet sheet;
        Board? board;
        LevelBand band;

        public Reader() => sheet = common;

        public void Take(string line, int number)
        {
            if (line.Length == 0 || line[0] == '#')
                return;
            if (char.IsWhiteSpace(line[0]))
            {
                (board ?? throw new MapFault("an indented line belongs to a board, and none has begun")).rows.Add((number, line));
                return;
            }
            if (line.IndexOf(" = ", StringComparison.Ordinal) is > 0 and var equals && !line.AsSpan(0, equals).Contains(' '))
            {
                marks.Define(line[..equals], line[(equals + 3)..]);
                return;
            }
            var colon = line.IndexOf(':');
            if (colon < 0)
                throw new MapFault($"\"{line}\" is neither a setting (\"moves: 20\") nor a mark (\"W = Waffle\")");
            Set(line[..colon].Trim(), line[(colon + 1)..].Trim(), number);
        }

        public LevelMap ToLevel(int id)
        {
            foreach (var needed in (string[])["moves", "targets"])
                if (!entry.ContainsKey(needed))
                    throw new MapFault($"there is no line \"{needed}:\"");
            if (seeds.Count == 0)
                seeds.Add(common);
            else
                entry.TryAdd("diff", string.Join(',', seeds.Select(seed => seed.id)));          // all are dealt, in a shuffled order
            entry.Insert(0, "id", id);
            return new(entry, new() { ["seeds"] = new JsonArray([.. seeds.Select(ToRecord)]) }, band);
        }

        void Set(string key, string value, int line)
        {
            switch (key)
            {
                case "moves":
                    entry["moves"] = MapWords.ToInt(value);
                    break;
                case "band":
                    band = MapWords.ToEnum<LevelBand>(value);
                    break;
                case "targets":
                    entry["targets"] = new JsonArray([.. Parts(value).Select(ReadTarget)]);
                    break;
                case "scores":
                    entry["starScores"] = new JsonArray(
                        [.. value.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(score => (JsonNode)MapWords.ToInt(score))]);
                    break;
                case "drops":
                    sheet.weights = ReadDrops(value);
                    break;
                case "limits":
                    sheet.limits = new([.. Parts(value).Select(ReadLimit)]);
                    break;
                case "board":
                    if (value.Length > 0)
                        throw new MapFault("the rows of a board stand indented below \"board:\"");
                    sheet.boards.Add(board = new() { line = line });
                    break;
                case var _ when key.StartsWith("seed ", StringComparison.Ordinal):
                    if (common.boards.Count > 0)
                        throw new MapFault("a board stands above the first seed, so it belongs to none");
                    seeds.Add(sheet = common.Copy(MapWords.ToInt(key[5..])));
                    board = null;
                    break;
                case var _ when key.StartsWith("level.", StringComparison.Ordinal):
                    entry[key[6..]] = ReadJson(value);
                    break;
                case var _ when key.StartsWith("seed.", StringComparison.Ordinal):
                    sheet.others[key[5..]] = ReadJson(value);
                    break;
                case var _ when key.StartsWith("drops.", StringComparison.Ordinal):
                    sheet.drops[key[6..]] = WithPieces(ReadJson(value));
                    break;
                case var _ when key.StartsWith("generator ", StringComparison.Ordinal):
                    if (key[10..].Split('.') is not [var id, var setting])
                        throw new MapFault($"\"{key}\" is not \"generator\", its number, a point and a key");
                    if (!sheet.generators.TryGetValue(MapWords.ToInt(id), out var generator))
                        sheet.generators[MapWords.ToInt(id)] = generator = [];
                    generator[setting] = WithPieces(ReadJson(value));
                    break;
                case var _ when key.StartsWith("board.", StringComparison.Ordinal):
                    (board ?? throw new MapFault($"\"{key}\" stands below no board")).others[key[6..]] = ReadJson(value);
                    break;
                default:
                    throw new MapFault($"there is no setting \"{key}\"");
            }
        }

        JsonObject ToRecord(Sheet seed)
        {
            if (seed.boards.Count == 0)
                throw new MapFault($"seed {seed.id} has no board");
            var record = new JsonObject
            {
                ["id"] = seed.id,
                ["grids"] = new JsonArray([.. seed.boards.Select((one, index) => ToRecord(one, index + 1))]),
                ["itemGeneratorManager"] = ToManager(seed),
            };
            Merge(record, seed.others);
            return record;
        }

        JsonObject ToManager(Sheet seed)
        {
            var generators = new JsonArray();
            for (var id = 1; id <= GeneratorCount(seed); id++)
            {
                var generator = new JsonObject { ["generatorID"] = id, ["geneConditionDefault"] = Clone(seed.limits) };
                Merge(generator, seed.generators.GetValueOrDefault(id, []));
                generators.Add(generator);
            }
            var manager = new JsonObject
            {
                ["UseNewMethod"] = true,
                ["itemGenerators"] = generators,
                ["weightedItems"] = seed.weights.Count > 0 ? seed.weights : ReadDrops("r b g y"),
            };
            Merge(manager, seed.drops);
            return manager;
        }

        JsonObject ToRecord(Board drawn, int id)
        {
            JsonObject record;
            try
            {
                record = MapBoard.Read(drawn.rows, marks);
            }
            catch (MapFault fault)
            {
                throw fault.At(drawn.line);
            }
            record["id"] = id;
            record["startRow"] = 0;
            record["startCol"] = 0;
            Merge(record, drawn.others);
            return record;
        }

        /// <summary>How many generators a seed has: all up to the highest number that a cell or a setting names.</summary>
        int GeneratorCount(Sheet seed) => seed.boards
            .SelectMany(one => MapBoard.Read(one.rows, marks)["cells"]!.AsArray())
            .Select(cell => cell?["generatorId"]?.GetValue<int>() ?? 1)
            .Concat(seed.generators.Keys)
            .Max();

        /// <summary>Reads a target such as "20 Jelly Red", or "all IceLayer" for as many as the boards hold.</summary>
        static JsonObject ReadTarget(string phrase)
        {
            var words = phrase.Split(' ', 2);
            if (words.Length < 2)
                throw new MapFault($"\"{phrase}\" lacks how many, or of what");
            var layer = MapLayers.Read(words[1])[0];
            var target = layer.Key switch
            {
                "element" or "addition" or "obstacle" or "collection" => new JsonObject
                {
                    ["type"] = (int)MapWords.ToEnum<ItemType>(layer.Key),
                    ["subType"] = layer.Value!["type"]!.DeepClone(),
                    ["color"] = layer.Value["color"]?.DeepClone() ?? 0,
                },
                "Jam" => new JsonObject { ["type"] = (int)ItemType.Jam },
                _ => throw new MapFault($"\"{words[1]}\" cannot be a target"),
            };
            if (words[0] != "all")
                target["num"] = MapWords.ToInt(words[0]);
            return target;
        }

        /// <summary>Reads what drops in, such as "r b g 800, c 100": marks, and behind them their weight.</summary>
        JsonArray ReadDrops(string value)
        {
            var weights = new JsonArray();
            foreach (var group in Parts(value))
            {
                var words = group.Split(' ', StringSplitOptions.RemoveEmptyEntries);
                var weighted = int.TryParse(words[^1], NumberStyles.None, CultureInfo.InvariantCulture, out var weight);
                foreach (var mark in weighted ? words[..^1] : words)
                    weights.Add(new JsonObject { ["element"] = marks.ReadElement(mark), ["weight"] = weighted ? weight : 1000 });
            }
            return weights;
        }

        JsonObject ReadLimit(string phrase)
        {
            var words = new MapWords(phrase);
            var limit = new JsonObject { ["element"] = marks.ReadElement(words.Next("a mark")) };
            foreach (var (word, key) in (ReadOnlySpan<(string, string)>)
                [("max", "maxLimit"), ("perRound", "maxSpawnPerRound"), ("total", "maxSpawnTotal"), ("afterTarget", "reductionRate")])
                if (words.TakeValue(word) is { } number)
                    limit[key] = MapWords.ToInt(number);
            words.End();
            return limit;
        }

        /// <summary>Puts pieces in place of their marks, wherever the JSON of a setting names any.</summary>
        JsonNode? WithPieces(JsonNode? node)
        {
            foreach (var item in (node as JsonArray)?.ToArray() ?? [])
                WithPieces(item);
            foreach (var (key, value) in (node as JsonObject)?.ToArray() ?? [])
                if (value?.GetValueKind() != JsonValueKind.String)
                    WithPieces(value);
                else if (key == "presetQueue")
                    node![key] = new JsonArray([.. value.GetValue<string>().Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(marks.ReadElement)]);
                else
                    node![key] = marks.ReadElement(value.GetValue<string>());
            return node;
        }

        static string[] Parts(string value) => value.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

        static JsonNode? ReadJson(string value)
        {
            try
            {
                var node = JsonNode.Parse(value);
                TolmiraJSON.Deserialize(value, omitError: false);           // the game takes fewer numbers: no "1e3"
                return node;
            }
            catch (Exception fault) when (fault is JsonException or FormatException or OverflowException)
            {
                throw new MapFault($"this is no JSON: {fault.Message}");
            }
        }
    }
}
