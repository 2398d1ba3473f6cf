namespace Tolmira;

/// <summary>Pictures that belong together, by their names; of two with one name the later counts.</summary>
public sealed class SpriteCollection
{
    public SpriteCollection(IEnumerable<(string Name, Sprite Sprite)> _sprites)
    {
        foreach (var (name, sprite) in _sprites)
            Sprites[name] = sprite;
    }

    public Dictionary<string, Sprite> Sprites { get; } = [];
}

/// <summary>Heads cut out of the game's figures, to stand for players: "Avata0" and on.</summary>
public static class Avatars
{
    /// <summary>A square of a picture, in its pixels from the upper left; without a size all of it.</summary>
    static readonly (string Picture, int Left, int Top, int Size)[] heads =
    [
        ("home/decorator", 48, 18, 240), ("home/people/jip", 46, 6, 214), ("home/people/plumley", 40, 8, 222), ("home/people/dimmet", 36, 38, 210),
        ("home/cat", 2, 8, 106), ("board/fairy", 48, 14, 150), ("board/mouse", 55, 18, 150), ("board/moth-red", 52, 46, 150), ("board/duck", 70, 75, 380),
        ("board/jelly-red", 0, 0, 0), ("board/jelly-blue", 0, 0, 0), ("board/jelly-green", 0, 0, 0), ("board/jelly-yellow", 0, 0, 0),
        ("board/jelly-purple", 0, 0, 0), ("board/jelly-brown", 0, 0, 0), ("board/jelly-pink", 0, 0, 0),
    ];

    static readonly StageLocal<SpriteCollection> all = new(static () =>
        new(heads.Zip(Names, static (head, name) => (name, Cut(head.Picture, head.Left, head.Top, head.Size)))));

    public static IEnumerable<string> Names => Enumerable.Range(0, heads.Length).Select(static number => $"Avata{number}");

    public static Sprite Of(string name) => all.Value.Sprites[name];

    static Sprite Cut(string picture, int left, int top, int size)
    {
        var whole = Assets.Sprite(picture)!;
        return size == 0 ? whole : new(whole.Texture, new(left, whole.Pixels.Height - top - size, size, size), new(0.5f, 0.5f), whole.PixelsPerUnit);
    }
}
