using System.Numerics;

namespace Tolmira;

/// <summary>
/// What a kind of board item looks like and how it moves. Every kind has the same bones and slots, so that shared motions serve all of
/// them: <c>place</c> travels, <c>body</c> squashes and turns, <c>halo</c> pulses, <c>wheel</c> spins.
/// </summary>
public sealed class FigureKind
{
    readonly Lazy<FigureData> data;

    public FigureKind() => data = new(Build);

    /// <summary>
    /// The scale at which the board's views show the figure: pictures and ways are drawn larger by as much, so that a cell stays a cell.
    /// </summary>
    public float ShownAt { get; init; } = 0.5f;

    /// <summary>The figure's skins; it wears the first one until told otherwise.</summary>
    public required IReadOnlyList<Look> Looks { get; init; }

    public IReadOnlyList<IEnumerable<Motion>> Moves { get; init; } = [];

    /// <summary>Pictures that motions put on the body later, each named by its path.</summary>
    public IEnumerable<string> Later { init => Shared = [.. value.Select(picture => ("body", picture, picture))]; }

    /// <summary>Pieces that every skin can show: slot, name and picture.</summary>
    public IReadOnlyList<(string Slot, string Piece, string Picture)> Shared { get; init; } = [];

    internal IEnumerable<string> Pictures =>
        Looks.SelectMany(look => look.Pictures).Select(piece => piece.Picture).Concat(Shared.Select(piece => piece.Picture));

    /// <summary>How many cells the figure covers to the right and upwards, its own included.</summary>
    public Vector2 Cells { get; init; } = Vector2.One;

    /// <summary>Further bones, for the few kinds that have more parts than the usual ones.</summary>
    public IReadOnlyList<Bone> Bones { get; init; } = [];
    public IReadOnlyList<Slot> Slots { get; init; } = [];

    /// <summary>Adds what the kind's template has besides the figure.</summary>
    public Action<SceneObject>? With { get; init; }

    public FigureData Data => data.Value;

    /// <summary>Joins kinds that share a template into one; of motions with the same name it keeps the first.</summary>
    public static FigureKind Joined(IReadOnlyList<FigureKind> kinds) => kinds is [var only] ? only : new()
    {
        ShownAt = kinds[0].ShownAt,
        Cells = kinds[0].Cells,
        Looks = [.. kinds.SelectMany(static kind => kind.Looks)],
        Moves = [.. kinds.SelectMany(static kind => kind.Moves)],
        Shared = [.. kinds.SelectMany(static kind => kind.Shared).Distinct()],
        Bones = [.. kinds.SelectMany(static kind => kind.Bones)],
        Slots = [.. kinds.SelectMany(static kind => kind.Slots)],
        With = kinds.Select(static kind => kind.With).FirstOrDefault(static with => with is not null),
    };

    /// <summary>The skin that a motion belongs to by its prefix, or the first one.</summary>
    public string LookFor(string motion) =>
        Looks.FirstOrDefault(
            look => motion.Contains('_') && look.Name.StartsWith(motion[..(motion.IndexOf('_') + 1)], StringComparison.Ordinal), Looks[0]).Name;

    public SceneObject Make(string name)
    {
        var made = MakeBare(name);
        With?.Invoke(made);
        return made;
    }

    /// <summary>The figure alone, for pictures of the kind.</summary>
    public SceneObject MakeBare(string name) => new(name) { new Figure { Data = Data, FirstSkin = Looks[0].Name } };

    Skin[] Skins()
    {
        var skins = Looks.Select(look => look.Skin()).ToArray();
        if (Shared.Count == 0) return skins;
        var shared = skins.FirstOrDefault(skin => skin.Name == "default") ?? new("default");
        foreach (var (slot, piece, picture) in Shared) shared.Put(slot, piece, picture);
        return [.. skins.Where(skin => skin != shared), shared];
    }

    FigureData Build() => new(
        [
            new("cell", At: (Cells - Vector2.One) / 2 / ShownAt) { Scale = new(1 / ShownAt) }, new("place", "cell"), new("body", "place"),
            new("halo", "body") { Scale = new(1.22f, 1.22f) }, new("wheel", "body"), .. Bones,
        ],
        [new("halo", "halo", "halo"), new("body", "body", "body"), new("wheel", "wheel", "wheel"), new("front", "body", "front"), .. Slots],
        Skins(),
        [.. Moves.SelectMany(family => family).DistinctBy(motion => motion.Name)]);
}

/// <summary>A skin: its name, and the picture in each slot. Most have one picture, which is the body.</summary>
public sealed record Look(string Name, params (string Slot, string Picture)[] Pictures)
{
    public Look(string name, string picture) : this(name, ("body", picture)) { }

    public float Size { get; init; } = 1;
    public Vector2 At { get; init; }

    public Skin Skin() => Pictures.Aggregate(new Skin(Name), (skin, piece) => skin.Put(piece.Slot, piece.Slot, piece.Picture, At, scale: Size));

    /// <summary>One look for each jelly colour: {0} in the name is its number, in the picture its word.</summary>
    public static IEnumerable<Look> Colours(string name, string picture) =>
        ColourWords.Select((colour, index) => new Look(string.Format(name, index + 1), string.Format(picture, colour)));

    /// <summary>One look for each number from <paramref name="from"/> to <paramref name="to"/>, which takes the place of {0} in both names.</summary>
    public static IEnumerable<Look> States(string name, string picture, int from, int to) =>
        Enumerable.Range(from, to - from + 1).Select(state => new Look(string.Format(name, state), string.Format(picture, state)));

    /// <summary>The jelly colours in the order of their numbers, as pictures name them.</summary>
    public static readonly string[] ColourWords = ["red", "blue", "green", "yellow", "purple", "brown", "pink"];
}
