using System.Numerics;

namespace Tolmira;

/// <summary>How a piece of a room changes: never, by being uncovered, by going away, or by making way for a new one.</summary>
public enum Makeover { None, Uncovers, Goes, Renews }

/// <summary>A group of a piece's picture, and how it moves if it does.</summary>
public record Part(string Name, Life? Moves = null)
{
    /// <summary>A picture that is borrowed from elsewhere; At and Size then say where it is held and how large.</summary>
    public string? Picture { get; init; }
    public Vector2 At { get; init; }
    public float Size { get; init; } = 1;

    /// <summary>The part that carries this one, and from which this one's place is counted.</summary>
    public string? On { get; init; }

    /// <summary>Whether the part is seen only while its piece moves.</summary>
    public bool IsFleeting { get; init; }

    public static implicit operator Part(string name) => new(name);
}

/// <summary>
/// One piece of a room, at the place of its pictures' pivots. The pictures lie in the folder of the room, with "-before" and "-after" behind the
/// name, or nothing for what has only one look.
/// </summary>
public record Piece(string Name, float X, float Y, Makeover Makeover = Makeover.Renews)
{
    const float WallFoot = 710;

    /// <summary>Where the decorator stands for the piece, in pixels from the left; null for beside it, wherever there is more room.</summary>
    public float? Stand { get; init; }

    /// <summary>The piece whose makeover takes this one away: it belongs to the old look.</summary>
    public string? GoesWith { get; init; }

    /// <summary>The piece with which this one comes, once that is finished.</summary>
    public string? Since { get; init; }

    /// <summary>The piece of a later room, named like "hall/clock", that makes this one move away once it is finished.</summary>
    public string? Until { get; init; }

    /// <summary>Whether taps go through the piece, as through a ray of light or a cobweb.</summary>
    public bool IsLight { get; init; }

    /// <summary>The piece on which this one stands.</summary>
    public string? On { get; init; }

    /// <summary>The path of the piece's pictures, if they were drawn for another room or for all.</summary>
    public string? Picture { get; init; }

    /// <summary>The groups that the finished piece's picture is put together from, back to front; none when it is one whole.</summary>
    public Part[] Parts { get; init; } = [];

    /// <summary>How the piece moves as a whole.</summary>
    public Life? Moves { get; init; }

    /// <summary>
    /// The other looks of the piece. Their pictures have the name of the look behind a dash, and only the parts that look otherwise.
    /// </summary>
    public string[] Skins { get; init; } = [];

    /// <summary>Further motions, for the component that decides what the piece does.</summary>
    public Motion[] Plays { get; init; } = [];

    /// <summary>
    /// Makes the component that decides what the piece does, if the piece has a mind of its own. A piece that a task does up gets it only with its
    /// new look.
    /// </summary>
    public Func<Component>? Mind { get; init; }

    /// <summary>Where the piece's lamps are, in pixels from the piece's own place; y counts upwards.</summary>
    public Vector2[] Lights { get; init; } = [];

    /// <summary>Whether the piece hangs on the wall or is set into it, and so doesn't drop to the floor.</summary>
    public bool IsOnWall => Y < WallFoot;

    public bool IsAlive => Moves is not null || Array.Exists(Parts, static part => part.Moves is not null);

    /// <summary>Whether the piece never rests, like a clock or a fire; all others only move now and then.</summary>
    public bool IsRestless { get; init; }
}

/// <summary>A room of the house: 1920 × 1080 pixels, counted from the upper left; later pieces stand in front.</summary>
/// <param name="Stand">Where the decorator stands, unless a piece wants her beside it.</param>
public record Room(string Name, Vector2 Stand, Piece[] Pieces)
{
    /// <summary>The room's name as players read it.</summary>
    public string Title { get; init; } = char.ToUpperInvariant(Name[0]) + Name[1..];

    /// <summary>
    /// The pieces that tasks can change. Players' files hold the places in this list: new pieces go behind the old ones, or finished furniture would
    /// change its owner.
    /// </summary>
    public readonly Piece[] Objects = [.. Pieces.Where(piece => piece.Makeover != Makeover.None)];

    public int IndexOf(string thing) =>
        Array.FindIndex(Objects, piece => piece.Name == thing) is >= 0 and var index
            ? index : throw new RecordException($"the {Name} has no \"{thing}\"");
}

/// <summary>What stands where in the house, floor by floor. Each room has a file of its own.</summary>
public static partial class House
{
    /// <summary>
    /// The version of the house, stored with the player's tasks. Whoever changes the days gives it the next number, and old players a way to move in.
    /// </summary>
    public const int Edition = 2;

    public static readonly Room[] Rooms = [Living, Kitchen, Bedroom, Hall, Garden, Bathroom, Library, Playroom, Attic, Terrace];

    /// <summary>A window whose curtains stir in the draught.</summary>
    static Part[] Curtained => ["back", new("left", Lives.Opens(0.93f)), new("right", Lives.Opens(0.95f)), "front"];

    public static int IndexOf(string room) =>
        Array.FindIndex(Rooms, one => one.Name == room) is >= 0 and var index
            ? index : throw new RecordException($"the house has no room \"{room}\"");

    /// <summary>
    /// Whether a sheet of the house is only read when one of its pictures is shown: ten rooms at once would fill the graphics card. The room at work
    /// is read ahead, but for its old looks once the house is done.
    /// </summary>
    public static bool IsElsewhere(string sheet)
    {
        const string rooms = "home-";
        return sheet.StartsWith(rooms, StringComparison.Ordinal)
            && !(UserConfig.Instance.RoomAtWork is { } room && sheet.AsSpan(rooms.Length).StartsWith(room.Name))
            || sheet.EndsWith("-before", StringComparison.Ordinal) && UserConfig.Instance.IsHouseDone;
    }
}
