namespace Tolmira;

/// <summary>What a <see cref="FloatingEmoji"/> shows.</summary>
static class Moods
{
    public const string Template = "Effects/Spine/Emoji";

    /// <summary>The moods, in the order of <see cref="FloatEmojiType"/>.</summary>
    static readonly FigureKind[] kinds =
    [
        Kind("happy", Motions.Sways("animation", 7, 0.06f, 0.9f)), Kind("angry", Motions.Trembles("animation")),
        Kind("sleeping", Motions.Sways("animation", 3, 0.04f)), Kind("surprise", Motions.Jumps("animation")),
    ];

    public static SceneObject Create()
    {
        var moods = Array.ConvertAll(kinds, static kind => kind.Make("Mood"));
        var emoji = new SceneObject("Emoji") { new FloatingEmoji { animations = Array.ConvertAll(moods, static mood => mood.Get<Figure>()!) } };
        foreach (var mood in moods) emoji.Add(mood);
        return emoji;
    }

    static FigureKind Kind(string face, Motion motion) =>
        new() { ShownAt = 1, Looks = [new(face, ("body", "effects/emoji/bubble"), ("front", "effects/emoji/" + face))], Moves = [[motion]] };
}
