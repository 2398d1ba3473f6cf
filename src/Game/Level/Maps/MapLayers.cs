using System.Text.Json.Nodes;
using TolmiraKit.Utils;

namespace Tolmira;

/// <summary>
/// Turns the phrases of a legend into records of the level file. Pieces, obstacles, additions and collectibles go by the
/// names of their kinds; what else a cell can have has a word of its own, such as "wall" or "camera".
/// </summary>
static class MapLayers
{
    static readonly Dictionary<string, Func<MapWords, MapLayer[]>> Others = new(StringComparer.OrdinalIgnoreCase)
    {
        ["generator"] = words => [new("generatorId", words.NextInt("an id"))],
        ["teleporter"] = words => [new("teleId", words.NextInt("an id"))],
        ["shaft"] = _ => [new("isShaft", true)],
        ["exit"] = _ => [new("isExit", true)],
        ["water"] = _ => [new("isFill", true)],
        ["jam"] = _ => [new("Jam", true)],
        ["disabled"] = _ => [new("enable", false)],
        ["flow"] = words => [new("direction", Code(words))],
        ["rug"] = words => [new("dyeRug", (int)words.Next<ElementColor>("a colour"))],
        ["curtain"] = words => [new("curtain", new JsonObject { ["isOpen"] = IsOpen(words) })],
        ["conveyor"] = ReadConveyor,
        ["road"] = words => [new("roadNode", new JsonObject { ["entrySide"] = Side(words), ["exitSide"] = Side(words) })],
        ["nozzle"] = ReadNozzle,
        ["camera"] = ReadCamera,
        ["cameraMoveTo"] = words => [new("cameraMoveToId", words.NextInt("an id"))],
        ["wall"] = ReadWall,
    };

    public static MapLayer[] Read(string phrase)
    {
        var words = new MapWords(phrase);
        var layers = ReadKind(words) ?? (Others.TryGetValue(words.Next("a name"), out var read)
            ? read(words)
            : throw new MapFault($"\"{phrase}\" begins with nothing that a cell can hold"));
        words.End();
        return layers;
    }

    static MapLayer[]? ReadKind(MapWords words)
    {
        if (words.TakeFirst<ElementType>() is { } element)
            return [new("element", ReadElement(element, words))];
        if (words.TakeFirst<ObstacleType>() is { } obstacle)
            return [new("obstacle", ReadObstacle(obstacle, words))];
        if (words.TakeFirst<AdditionType>() is { } addition)
            return [new("addition", ReadAddition(addition, words))];
        if (words.TakeFirst<CollectionType>() is { } collection)
            return [new("collection", ReadCollection(collection, words))];
        return null;
    }

    static JsonObject ReadElement(ElementType type, MapWords words)
    {
        var record = new JsonObject { ["type"] = (int)type };
        if (type is ElementType.Bomb or ElementType.Fish && words.Take<BombType>() is { } bomb)
            record["subType"] = (int)bomb;
        if (words.TakeValue("targetColor") is { } target)
            record["targetColor"] = (int)MapWords.ToEnum<ElementColor>(target);
        if (words.TakeValue("direction") is { } direction)
            record["direction"] = (int)MapWords.ToEnum<Direction>(direction);
        if (words.Take<ElementColor>() is { } color)
            record["color"] = (int)color;
        words.TakeSize(record);
        words.TakeInts(record, "subType", "hp", "targetNum", "colorGroupId");
        return record;
    }

    static JsonObject ReadObstacle(ObstacleType type, MapWords words)
    {
        var record = new JsonObject { ["type"] = (int)type };
        if (words.Take<ElementColor>() is { } color)
            record["color"] = (int)color;
        words.TakeInts(record, "hp");
        return record;
    }

    static JsonObject ReadAddition(AdditionType type, MapWords words)
    {
        var record = new JsonObject { ["type"] = (int)type };
        words.TakeSize(record);
        words.TakeInts(record, "hp");
        return record;
    }

    /// <summary>
    /// Reads a hidden thing. Unless the phrase says otherwise it covers one cell, stands upright and is up for the random choice. Letters are drawn
    /// upright: a wide one lies on its side.
    /// </summary>
    static JsonObject ReadCollection(CollectionType type, MapWords words)
    {
        var said = words.Take<Direction>();
        var record = new JsonObject
        {
            ["type"] = (int)type,
            ["direction"] = (int)(said ?? Direction.Up),
            ["rowSpan"] = 1,
            ["colSpan"] = 1,
            ["occurrence"] = (int)(words.Take<OccurrenceType>() ?? OccurrenceType.Possible),
        };
        words.TakeSize(record);
        if (said == null && type == CollectionType.ToyUnicorn && (int)record["colSpan"]! > (int)record["rowSpan"]!)
            record["direction"] = (int)Direction.Right;
        return record;
    }

    static MapLayer[] ReadConveyor(MapWords words)
    {
        var record = new JsonObject { ["inDirection"] = Code(words), ["outDirection"] = Code(words) };
        words.TakeInts(record, "teleInId", "teleOutId");
        return [new("conveyor", record)];
    }

    static MapLayer[] ReadNozzle(MapWords words)
    {
        var record = new JsonObject { ["position"] = Code(words) };
        if (!words.IsEmpty)
            record["direction"] = Code(words);
        return [new("nozzle", record)];
    }

    static MapLayer[] ReadCamera(MapWords words)
    {
        var layers = new List<MapLayer> { new("cameraTarget", words.NextInt("an id")) };
        if (words.TakeValue("water") is { } water)
            layers.Add(new("cameraWaterLevel", MapWords.ToInt(water)));
        if (words.Take<Direction>() is { } offset)
            layers.Add(new("cameraTargetOffset", (int)offset));
        return [.. layers];
    }

    /// <summary>Reads a wall, which can be broken if it has hit points, unless the phrase says that it is steady.</summary>
    static MapLayer[] ReadWall(MapWords words)
    {
        var side = words.Next<Direction>("a side");
        var record = new JsonObject();
        words.TakeInts(record, "hp");
        if (!words.Take("steady") && record.Count > 0)
            record["isSteady"] = false;
        return [new(MapMarks.Wall + side, record)];
    }

    static bool IsOpen(MapWords words) => words.Take("open") || (words.Take("closed") ? false : throw new MapFault("a curtain is either open or closed"));

    static int Code(MapWords words) => (int)words.Next<Direction>("a direction");

    /// <summary>Reads a side of a road, which the level file gives as a bit.</summary>
    static int Side(MapWords words) => words.Next<Direction>("a side") switch
    {
        Direction.None => 0,
        var side and (Direction.Up or Direction.Down or Direction.Left or Direction.Right) => 1 << (int)side,
        var side => throw new MapFault($"a road has no side {side}"),
    };
}
