using System.Numerics;

namespace Tolmira;

/// <summary>How a piece of a room changes: never, by being uncovered, by going away, or by making way for a new one.</summary>
public enum Makeover { None, Uncovers, Goes, Renews }

/// <summary>Its pictures lie in the folder of its room, with "-before" and "-after" behind the name, or nothing for what never changes. The place is that of their pivots.</summary>
public record Piece(string Name, float X, float Y, Makeover Makeover = Makeover.Renews);

/// <summary>A room is 1920 × 1080 pixels, counted from the upper left; later pieces stand in front.</summary>
public record Room(string Name, Vector2 Stand, Piece[] Pieces)
{
    /// <summary>
    /// What tasks can change. Players' files hold the places in this list: new pieces go behind the old ones,
    /// or finished furniture would change its owner.
    /// </summary>
    public readonly Piece[] Objects = [.. Pieces.Where(piece => piece.Makeover != Makeover.None)];

    public int IndexOf(string thing) => Array.FindIndex(Objects, piece => piece.Name == thing) is >= 0 and var index ? index : throw new LevelFileException($"the {Name} has no \"{thing}\"");
}

/// <summary>What stands where in the house.</summary>
public static class House
{
    public static readonly Room[] Rooms =
    [
        new("living", new(692, 859),
        [
            new("wall", 960, 710, Makeover.Uncovers),
            new("floor", 960, 1080, Makeover.Uncovers),
            new("cobweb", 0, 34, Makeover.Goes),
            new("window", 415, 510),
            new("pictures", 1196, 376),
            new("bookcase", 1692, 722),
            new("rug", 1150, 890),
            new("sunlight", 845, 950, Makeover.None),
            new("sofa", 1166, 806),
            new("lamp", 1504, 800),
            new("table", 1130, 984),
            new("armchair", 400, 848),
            new("boxes", 112, 846, Makeover.Goes),
        ]),
        new("kitchen", new(640, 880),
        [
            new("wall", 960, 710, Makeover.Uncovers),
            new("floor", 960, 1080, Makeover.Uncovers),
            new("window", 560, 520),
            new("shelf", 920, 300),
            new("fridge", 250, 840),
            new("sink", 1000, 840),
            new("stove", 1450, 840),
            new("rug", 1010, 930),
            new("table", 1010, 1010),
            new("lamp", 1228, 130),
        ]),
        new("bedroom", new(860, 930),
        [
            new("wall", 960, 710, Makeover.Uncovers),
            new("floor", 960, 1080, Makeover.Uncovers),
            new("window", 740, 510),
            new("garland", 1240, 200),
            new("wardrobe", 300, 830),
            new("nightstand", 740, 830),
            new("rug", 1060, 950),
            new("bed", 1240, 850),
            new("plant", 1760, 800),
        ]),
    ];

    public static int IndexOf(string room) => Array.FindIndex(Rooms, one => one.Name == room) is >= 0 and var index ? index : throw new LevelFileException($"the house has no room \"{room}\"");
}
