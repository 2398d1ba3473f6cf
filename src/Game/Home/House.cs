using System.Numerics;

namespace Tolmira;

/// <summary>How a piece of a room changes: never, by being uncovered, by going away, or by making way for a new one.</summary>
public enum Makeover { None, Uncovers, Goes, Renews }

/// <summary>A group of a piece's picture, and how it moves if it does.</summary>
public record Part(string Name, Life? Moves = null)
{
    /// <summary>Where it is held and how large, when it is borrowed from another picture.</summary>
    public string? Picture { get; init; }
    public Vector2 At { get; init; }
    public float Size { get; init; } = 1;

    /// <summary>The part that carries it; it is held seen from there.</summary>
    public string? On { get; init; }

    /// <summary>It is seen only while its piece is alive.</summary>
    public bool IsFleeting { get; init; }

    public static implicit operator Part(string name) => new(name);
}

/// <summary>
/// Its pictures lie in the folder of its room, with "-before" and "-after" behind the name, or nothing for what never changes. The
/// place is that of their pivots.
/// </summary>
public record Piece(string Name, float X, float Y, Makeover Makeover = Makeover.Renews)
{
    const float WallFoot = 710;

    /// <summary>From the left, where the decorator stands for it; null for beside it, wherever there is more room.</summary>
    public float? Stand { get; init; }

    /// <summary>It only comes with that piece, once that one is finished.</summary>
    public string? Since { get; init; }

    /// <summary>It moves on when that piece of a later room is finished, named like "hall/clock".</summary>
    public string? Until { get; init; }

    /// <summary>Nobody can touch it.</summary>
    public bool IsLight { get; init; }

    /// <summary>The piece that carries it.</summary>
    public string? On { get; init; }

    /// <summary>When it is drawn for another room, or for all.</summary>
    public string? Picture { get; init; }

    /// <summary>The groups that its finished picture is put together from, back to front; none when it is one whole.</summary>
    public Part[] Parts { get; init; } = [];

    /// <summary>How all of it moves.</summary>
    public Life? Moves { get; init; }

    /// <summary>Motions of its own, for whoever moves it.</summary>
    public Motion[] Plays { get; init; } = [];

    /// <summary>Makes whoever decides what it does, if it has a mind of its own; what a task does up has it from then on.</summary>
    public Func<Component>? Mind { get; init; }

    /// <summary>Where its lamps are, in pixels from where the piece stands, upwards.</summary>
    public Vector2[] Lights { get; init; } = [];

    /// <summary>It hangs there, or is set into it: nothing drops to the floor.</summary>
    public bool IsOnWall => Y < WallFoot;

    public bool IsAlive => Moves is not null || Array.Exists(Parts, static part => part.Moves is not null);

    /// <summary>It never rests, like a clock or a fire; everything else only moves now and then.</summary>
    public bool IsRestless { get; init; }
}

/// <summary>A room is 1920 × 1080 pixels, counted from the upper left; later pieces stand in front.</summary>
public record Room(string Name, Vector2 Stand, Piece[] Pieces)
{
    /// <summary>What players read.</summary>
    public string Title { get; init; } = char.ToUpperInvariant(Name[0]) + Name[1..];

    /// <summary>
    /// What tasks can change. Players' files hold the places in this list: new pieces go behind the old ones,
    /// or finished furniture would change its owner.
    /// </summary>
    public readonly Piece[] Objects = [.. Pieces.Where(piece => piece.Makeover != Makeover.None)];

    public int IndexOf(string thing) =>
        Array.FindIndex(Objects, piece => piece.Name == thing) is >= 0 and var index
            ? index : throw new RecordException($"the {Name} has no \"{thing}\"");
}

/// <summary>What stands where in the house, floor by floor. Each room has a file of its own.</summary>
public static partial class House
{
    /// <summary>Stored with the player's tasks. A house whose days are others gets the next number, and a way to move in.</summary>
    public const int Edition = 2;

    public static readonly Room[] Rooms = [Living, Kitchen, Bedroom, Hall, Garden, Bathroom, Library, Playroom, Attic, Terrace];

    /// <summary>A window whose curtains stir in the draught.</summary>
    static Part[] Curtained => ["back", new("left", Lives.Opens(0.93f)), new("right", Lives.Opens(0.95f)), "front"];

    public static int IndexOf(string room) =>
        Array.FindIndex(Rooms, one => one.Name == room) is >= 0 and var index
            ? index : throw new RecordException($"the house has no room \"{room}\"");

    /// <summary>Whether a sheet of pictures belongs to a room in which no work is done: ten rooms at once would fill the graphics card.</summary>
    public static bool IsElsewhere(string sheet)
    {
        const string rooms = "home-";
        return sheet.StartsWith(rooms, StringComparison.Ordinal)
            && !(UserConfig.Instance.RoomAtWork is { } room && sheet.AsSpan(rooms.Length).StartsWith(room.Name))
            || sheet.EndsWith("-before", StringComparison.Ordinal) && UserConfig.Instance.curDayTask >= ScriptableObjectTask.Current.DayTaskInfo.Length;
    }
}
