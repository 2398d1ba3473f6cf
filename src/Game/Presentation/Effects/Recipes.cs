namespace Tolmira;

/// <summary>The few things that effects are mixed from. Lengths are cells, times seconds.</summary>
public static class Recipes
{
    /// <summary>A material that is added to what lies behind it, as light is.</summary>
    public static readonly Material Light = new("light") { Blend = Blend.Add };

    static readonly Color warm = new(0.7f, 0.62f, 0.48f), gold = new(1, 0.86f, 0.42f), cream = new(1, 0.95f, 0.82f);
    static readonly Curve stays = Curve.Line((0, 1), (0.6f, 1), (1, 0)), fades = Curve.Line((0, 1), (1, 0));
    static readonly Curve blinks = Motions.Smooth((0, 0), (0.35f, 1), (1, 0));
    static readonly Curve leaps = Motions.Smooth((0, 0.6f), (0.2f, 1), (0.55f, 1), (1, 0.4f));
    static readonly Curve opens = new(new(0, 0.25f, 0, 2.4f), new(1, 1, 0, 0)), grows = new(new(0, 0.5f, 0, 1.5f), new(1, 1, 0, 0));

    /// <summary>An effect of several parts that begin together.</summary>
    public static SceneObject Effect(params SceneObject[] parts)
    {
        var effect = new SceneObject("Effect");
        foreach (var part in parts) effect.Add(part);
        return effect;
    }

    /// <summary>An effect of bits that fly out, turn and fall.</summary>
    public static SceneObject Burst(
        string picture, int count, float size = 0.26f, float speed = 3.4f, float fall = 9, float life = 0.6f, float radius = 0.18f) => Of(new()
        {
            Sprite = Assets.Sprite(picture),
            Burst = count,
            Size = new(size * 0.6f, size * 1.2f),
            Speed = new(speed * 0.45f, speed * 1.15f),
            Life = new(life * 0.7f, life * 1.1f),
            Pull = new(0, -fall),
            Spin = new(-260, 260),
            Radius = radius,
            SizeOverLife = stays,
        });

    /// <summary>
    /// A ring that runs outwards, golden unless told otherwise. It is painted over the board, not added to it as light: that would turn blue tiles
    /// white, and many rings at once into a white sheet.
    /// </summary>
    public static SceneObject Ring(float size, float seconds = 0.35f, string picture = "effects/ring", Color? colour = null) => Of(new()
    {
        Sprite = Assets.Sprite(picture),
        Burst = 1,
        Size = new(size, size),
        Life = new(seconds, seconds),
        Start = colour ?? gold,
        SizeOverLife = opens,
        AlphaOverLife = fades,
    });

    /// <summary>A flash: light that is there at once, and fades.</summary>
    public static SceneObject Flash(float size, float seconds = 0.3f, Color? colour = null) => Of(new()
    {
        Sprite = Assets.Sprite("effects/glow"),
        Material = Light,
        Burst = 1,
        Size = new(size, size),
        Life = new(seconds, seconds),
        Start = colour ?? warm,
        SizeOverLife = grows,
        AlphaOverLife = fades,
    });

    /// <summary>The fire of a blast. It is painted, as rings are: added light would be grey on blue tiles, and flicker where many burn.</summary>
    public static SceneObject Fire(float size) => Of(new()
    {
        Sprite = Assets.Sprite("effects/blast"),
        Burst = 1,
        Size = new(size, size),
        Life = new(0.3f, 0.3f),
        Spin = new(-90, 90),
        SizeOverLife = leaps,
        AlphaOverLife = stays,
    });

    /// <summary>An effect of stars that twinkle here and there.</summary>
    public static SceneObject Sparkles(int count, float radius = 0.5f, float size = 0.3f, float seconds = 0.4f) => Of(new()
    {
        Sprite = Assets.Sprite("effects/sparkle"),
        Material = Light,
        PerSecond = count / seconds,
        Duration = seconds,
        Radius = radius,
        Size = new(size * 0.5f, size),
        Life = new(0.3f, 0.55f),
        SizeOverLife = blinks,
    });

    /// <summary>Soft clouds that spread and thin out.</summary>
    public static SceneObject Puff(string picture, int count, float size = 0.7f, float speed = 0.8f, float seconds = 0.6f, float alpha = 1) => Of(new()
    {
        Sprite = Assets.Sprite(picture),
        Burst = count,
        Start = cream with { A = alpha },
        Size = new(size * 0.6f, size),
        Speed = new(speed * 0.4f, speed),
        Life = new(seconds * 0.7f, seconds),
        Radius = 0.15f,
        Spin = new(-40, 40),
        SizeOverLife = grows,
        AlphaOverLife = fades,
    });

    /// <summary>Particles that a flying object leaves behind for as long as it flies.</summary>
    public static SceneObject Trail(string picture, float size = 0.25f, float perSecond = 40, float seconds = 0.4f, bool light = false) => Of(new()
    {
        Sprite = Assets.Sprite(picture),
        Material = light ? Light : null,
        InWorld = true,
        Loops = true,
        PerSecond = perSecond,
        Size = new(size * 0.5f, size),
        Speed = new(0.1f, 0.5f),
        Life = new(seconds * 0.6f, seconds),
        Radius = 0.08f,
        Spin = new(-120, 120),
        SizeOverLife = fades,
        AlphaOverLife = stays,
    });

    /// <summary>A figure that plays by itself when the effect begins.</summary>
    public static SceneObject Plays(FigureKind kind, string motion, bool loops = false)
    {
        var figure = kind.Make(motion);
        figure.Add(new PlaysAtOnce { motion = motion, loops = loops });
        return figure;
    }

    /// <summary>An effect of several parts that begins only after some seconds.</summary>
    public static SceneObject After(float seconds, params SceneObject[] parts)
    {
        var later = Effect(parts);
        later.Name = "Later";
        return new("After") { later, new BeginsLater { seconds = seconds } };
    }

    public static SceneObject[] Confetti(int each, float speed) =>
        [.. Enumerable.Range(1, 4).Select(kind => Burst($"effects/confetti-{kind}", each, 0.24f, speed, 6, 0.9f))];

    /// <summary>
    /// One effect for each jelly colour: {0} in the name stands for the colour's number, and the recipe is given the colour's word.
    /// </summary>
    public static Dictionary<string, Func<SceneObject>> EachColour(string name, Func<string, SceneObject> make) =>
        Look.ColourWords.Index().ToDictionary(colour => string.Format(name, colour.Index + 1), colour => (Func<SceneObject>)(() => make(colour.Item)));

    /// <summary>The effect of something that crumbles: bits of one or two sorts.</summary>
    public static SceneObject Bits(string first, int firsts, string? second = null, int seconds = 0) => second == null
        ? Effect(Flash(1.2f, 0.2f), Burst("effects/" + first, firsts))
        : Effect(Flash(1.2f, 0.2f), Burst("effects/" + first, firsts), Burst("effects/" + second, seconds, 0.22f, 2.8f));

    /// <summary>What is left of a piece that breaks: the two parts of its picture above this height, and the two below it, fall apart.</summary>
    public static SceneObject Shards(string picture, float cut = 0.46f)
    {
        var whole = Assets.Texture(picture)!;
        return Effect(Shard(0, cut, 0.58f, 1 - cut, 125), Shard(0.58f, cut, 0.42f, 1 - cut, 50), Shard(0, 0, 0.4f, cut, 205), Shard(0.4f, 0, 0.6f, cut, -30));

        SceneObject Shard(float left, float low, float width, float height, float way)
        {
            var shard = Of(new()
            {
                Sprite = new(whole, new(left * whole.Width, low * whole.Width, width * whole.Width, height * whole.Width), new(0.5f, 0.5f)),
                Burst = 1,
                Size = new(width, width),
                Speed = new(1.7f, 2.2f),
                Angle = new(way, way),
                Life = new(0.46f, 0.55f),
                Pull = new(0, -12),
                Spin = new(80, 200),
                Upright = true,
                SizeOverLife = fades,
            });
            shard.LocalPosition = new(left + width / 2 - 0.5f, low + height / 2 - 0.5f, 0);
            return shard;
        }
    }

    /// <summary>The effect of wood that breaks.</summary>
    public static SceneObject Planks() => Effect(Puff("effects/dust", 4, 0.5f, 1), Burst("effects/wood-1", 5, 0.36f), Burst("effects/wood-2", 5, 0.26f));

    /// <summary>An effect in the middle of an item over four cells, which is shown at the lower left one.</summary>
    public static SceneObject Large(params SceneObject[] parts)
    {
        var large = Effect(parts);
        large.LocalPosition = new(0.5f, 0.5f, 0);
        return Effect(large);
    }

    static SceneObject Of(Particles particles) => new("Particles") { particles };
}

/// <summary>Plays a motion from its beginning whenever the object is shown, and so also when it comes back from a pool.</summary>
public sealed class PlaysAtOnce : Component
{
    public string motion = "still";
    public bool loops = true;

    protected override void WhenEnabled()
    {
        if (Object.Get<Figure>() is not { } figure) return;
        figure.Rest();
        figure.Play(motion, loops);
    }
}

/// <summary>Keeps its first child hidden for a while.</summary>
public sealed class BeginsLater : Component
{
    public float seconds;

    protected override void WhenEnabled()
    {
        var later = Object.Child(0);
        later.Active = false;
        CallAfter(seconds, () => later.Active = true);
    }
}
