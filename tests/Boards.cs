using System.Text.Json.Nodes;

namespace Tolmira.Tests;

/// <summary>
/// Boards for tests, drawn with the marks of <c>content/levels</c>: "r r b r" is a row of jellies, "/" or a new line
/// begins the row below. They run without views, sound or a level scene.
/// </summary>
static class Boards
{
    /// <summary>What a phrase of the legend begins with if it sets a number of the whole board: "board.maxActiveFlyMobNum 2".</summary>
    const string Setting = "board.";

    /// <summary>A stage for one test, with what random choices, the log and the game's own statics need.</summary>
    public static RunningStage Stage(int seed = 1) => new(new() { Strict = true, Seed = seed });

    /// <summary>A board as it is drawn. The legend explains marks that maps do not know by themselves: "W Waffle hp 3; K Key Red".</summary>
    public static GridModel Of(string drawn, string legend = "", params (string key, JsonNode value)[] settings)
    {
        var board = GridModel.Create(Config(drawn, legend, settings));
        board.ResetCellCollections();
        return board;
    }

    public static GridConfig Config(string drawn, string legend = "", params (string key, JsonNode value)[] settings)
    {
        var record = Record(drawn, legend);
        foreach (var (key, value) in settings)
            record[key] = value;
        return new(Json(record));
    }

    /// <summary>
    /// A whole level on the drawn board. Its generators, where the board is drawn with any, drop the given pieces in order
    /// and then jellies of the first four colours.
    /// </summary>
    public static LevelModel Level(string drawn, string legend = "", int moves = 20, string drops = "", params TargetConfig[] targets) =>
        new(LevelConfig(drawn, legend, moves, drops, targets), 0);

    public static LevelConfig LevelConfig(string drawn, string legend, int moves, string drops, params TargetConfig[] targets)
    {
        var marks = Marks(legend);
        var queue = new JsonArray([.. drops.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(marks.ReadElement)]);
        var seed = new JsonObject
        {
            ["grids"] = new JsonArray(Record(drawn, legend)),
            ["itemGeneratorManager"] = new JsonObject
            {
                ["UseNewMethod"] = true,
                ["weightedItems"] = new JsonArray([.. "rbgy".Select(mark => new JsonObject { ["element"] = marks.ReadElement(mark.ToString()), ["weight"] = 1000 })]),
                ["itemGenerators"] = new JsonArray(new JsonObject
                {
                    ["generatorID"] = 1,
                    ["geneConditionDefault"] = new JsonArray(),
                    ["geneConditionPresetQueue"] = new JsonObject { ["presetQueue"] = queue, ["cycleTimes"] = queue.Count > 0 ? 1 : 0 },
                }),
            },
        };
        var conf = new LevelConfig { id = 1, moves = moves };
        conf.targets.AddRange(targets);
        conf.seeds = [new(Json(seed))];
        return conf;
    }

    public static TolmiraJSONObject Json(JsonNode node) => TolmiraJSON.Deserialize(node.ToJsonString(), false)!;

    /// <summary>The board as it is now, in the marks it was drawn with; "?" for what none of them says.</summary>
    public static string Text(GridModel board, string legend = "")
    {
        var marks = Marks(legend).All.Where(mark => mark.layers.Length == 1).ToList();
        return string.Join('\n', board.cells.AsEnumerable().Reverse().Select(row => string.Join(' ', row.Select(Draw))));

        string Draw(CellModel? cell) => cell switch
        {
            null => MapMarks.Hole,
            { isEmpty: true } => "_" + Find("addition", cell.addition),
            _ => Find("element", cell.element) + Find("obstacle", cell.obstacle) + Find("addition", cell.addition),
        };

        string Find(string layer, ItemModel? item) => item == null ? "" : marks
            .Where(mark => mark.layers[0].Key == layer && Describes(mark.layers[0].Value!, item))
            .Select(mark => mark.mark)
            .FirstOrDefault("?");
    }

    /// <summary>Rewrites a drawn board so that it can be compared as text, whatever its line breaks and spaces.</summary>
    public static string Tidy(string drawn) =>
        string.Join('\n', Lines(drawn).Select(row => string.Join(' ', row.text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))));

    static JsonObject Record(string drawn, string legend)
    {
        var record = MapBoard.Read(Lines(drawn), Marks(legend));
        record["id"] = 1;
        record["startRow"] = 0;
        record["startCol"] = 0;
        foreach (var setting in Phrases(legend).Where(IsSetting))
            record[setting[Setting.Length..setting.IndexOf(' ')]] = int.Parse(setting[setting.IndexOf(' ')..]);
        return record;
    }

    static string[] Phrases(string legend) => legend.Split(';', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    static bool IsSetting(string phrase) => phrase.StartsWith(Setting);

    static MapMarks Marks(string legend)
    {
        var marks = new MapMarks();
        foreach (var line in Phrases(legend).Where(static phrase => !IsSetting(phrase)))
            marks.Define(line[..line.IndexOf(' ')], line[line.IndexOf(' ')..]);
        return marks;
    }

    static List<(int line, string text)> Lines(string drawn) =>
        [.. drawn.Split('\n', '/').Select((text, index) => (index + 1, text)).Where(row => !string.IsNullOrWhiteSpace(row.text))];

    /// <summary>Whether a piece made from the record would look like this one.</summary>
    static bool Describes(JsonNode record, ItemModel item)
    {
        var json = Json(record);
        ItemModel? drawn = item switch
        {
            ElementModel => new ElementModel(new ElementConfig(json)),
            ObstacleModel => new ObstacleModel(new ObstacleConfig(json)),
            _ => AdditionModel.Factory.Create(new AdditionConfig(json)),
        };
        return drawn != null && drawn.name == item.name && drawn.hp == item.hp && (drawn as ElementModel)?.subType == (item as ElementModel)?.subType;
    }
}
