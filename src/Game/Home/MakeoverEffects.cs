using System.Numerics;

namespace Tolmira;

/// <summary>Dust, light and paint round whatever is done up. Made once, moved to where they are needed.</summary>
public class MakeoverEffects : Component
{
    const float GleamSeconds = 0.55f, GleamWidth = 0.16f;

    Particles dust = null!, sparkles = null!;
    readonly WorldImage[] gleam = new WorldImage[3];
    PaintBand paint = null!;

    public static SceneObject Create(out MakeoverEffects effects)
    {
        effects = new()
        {
            dust = new()
            {
                Sprite = Assets.Sprite("effects/dust"), PlaysAtOnce = false, Life = new(0.45f, 0.85f), Speed = new(0.4f, 2.2f), Angle = new(20, 160),
                Spin = new(-60, 60), SizeOverLife = Curve.Line((0, 0.5f), (0.3f, 1), (1, 1.25f)), AlphaOverLife = Curve.Line((0, 0.95f), (0.4f, 0.85f), (1, 0)), Order = Furniture.Effects,
            },
            sparkles = new()
            {
                Sprite = Assets.Sprite("effects/sparkle"), PlaysAtOnce = false, Duration = 1.1f, Life = new(0.5f, 0.9f), Size = new(0.5f, 1.5f),
                Speed = new(0, 0.8f), Spin = new(-80, 80), SizeOverLife = Curve.Line((0, 0), (0.3f, 1), (1, 0)), Order = Furniture.Effects + 2,
            },
        };
        var shine = new SceneObject("Gleam") { LocalScale = new(Furniture.Scale, Furniture.Scale, 1) };
        for (var i = 0; i < effects.gleam.Length; i++)
            shine.Add(effects.gleam[i] = new() { Visible = false, Material = EveningLight.Shines, Order = Furniture.Effects + 1, Color = new(1, 1, 1, 0.2f) });
        return new SceneObject("Effects").With(new("Dust") { effects.dust }, new("Sparkles") { effects.sparkles }, shine, PaintBand.Create(out effects.paint)).With(effects);
    }

    /// <summary>As wide as the piece; what ducks vanishes in it, what lands only throws some up round its feet.</summary>
    public void Dust(MapObjectConfig thing, bool lands = false)
    {
        const float dense = 5, thin = 2.5f;
        var size = thing.Size;
        var (middle, high) = lands ? (-0.46f, 0.04f) : (-0.14f, 0.34f);
        dust.Object.Position = thing.Middle + new Vector3(0, size.Y * middle, 0);
        dust.Area = new(size.X * 0.5f, size.Y * high);
        var puff = Math.Clamp(MathF.Min(size.X, size.Y) * 0.6f, 1.2f, 3.6f) * (lands ? 0.5f : 1);
        dust.Size = new(puff * 0.6f, puff);
        dust.Burst = (int)Math.Clamp(size.X / puff * (lands ? thin : size.Y / puff * dense), 10, 90);
        dust.Play();
    }

    /// <summary>Light runs over the new piece, and it sparkles all over.</summary>
    public void Shine(MapObjectConfig thing)
    {
        sparkles.Object.Position = thing.Middle;
        sparkles.Area = thing.Size * 0.45f;
        sparkles.PerSecond = Math.Clamp(thing.Size.X * thing.Size.Y * 1.2f, 18, 90);
        sparkles.Play();
        if (thing.sprite is null || !thing.Stands || thing.piece.Makeover == Makeover.Goes)
            return;
        gleam[0].Object.Position = thing.Object.Position;
        foreach (var strip in gleam)
            (strip.Sprite, strip.Visible) = (thing.sprite, true);
        Tween.StopAll(gleam[0].Object);
        Tween.Run(gleam[0].Object, GleamSeconds, GleamAt).With(Ease.Linear).Then(() => GleamAt(2));
    }

    /// <summary>The wet band passes over a wall or a floor, and takes the old one with it.</summary>
    public void Paint(MapObjectConfig thing, AreaConfig room) => paint.Sweep(thing, room);

    /// <summary>The piece itself lights up in three strips, the inner ones brighter: so the gleam has its shape.</summary>
    void GleamAt(float share)
    {
        var middle = share * (1 + 2 * GleamWidth) - GleamWidth;
        for (var i = 0; i < gleam.Length; i++)
        {
            var half = GleamWidth * (i + 1) / gleam.Length;
            var (from, to) = (Math.Clamp(middle - half, 0, 1), Math.Clamp(middle + half, 0, 1));
            gleam[i].Visible = to > from;
            gleam[i].Part = new(from, 0, to - from, 1);
        }
    }
}

/// <summary>What a lamp adds to the picture: little by day, a lot when dusk falls.</summary>
public class EveningLight : Component
{
    const float ByDay = 0.16f, ByNight = 0.85f, Size = 2.6f;

    public static readonly Material Shines = new("Light") { Blend = Blend.Add };

    readonly WorldImage halo = new() { Sprite = Assets.Sprite("effects/glow"), Material = Shines, Color = Kit.Hex(0xffc060, ByDay), Order = Furniture.Lights };

    public static SceneObject Create(Vector2 at)
    {
        var light = new EveningLight();
        return new SceneObject("Light", new(at, 0)) { LocalScale = new(Size, Size, 1) }.With(light.halo).With(light);
    }

    public void Turn(bool up, float seconds)
    {
        Tween.StopAll(Object);
        halo.FadeTo(up ? ByNight : ByDay, seconds);
    }
}

/// <summary>A wide band of wet paint, or of foam on a floor, that sweeps from left to right. Behind it all is new.</summary>
public class PaintBand : Component
{
    const float Seconds = 0.5f;

    WorldImage paint = null!, foam = null!;

    public static SceneObject Create(out PaintBand band)
    {
        band = new()
        {
            paint = new() { Sprite = Assets.Sprite("home/paint"), Visible = false },
            foam = new() { Sprite = Assets.Sprite("home/foam"), Visible = false },
        };
        return new SceneObject("Paint") { band.paint, band.foam, band };
    }

    /// <summary>What the band has passed is gone already; the rest only fades at the very end.</summary>
    public static float Late(float share) => MathF.Pow(share, 8);

    public void Sweep(MapObjectConfig thing, AreaConfig room)
    {
        if (thing.activeObject?.GetBelow<WorldImage>(inactive: true) is not { } old)
            return;
        var band = thing.piece.Name == "floor" ? foam : paint;
        var (left, wide) = (thing.Middle.X - thing.Size.X / 2, thing.Size.X);
        band.Order = old.Order;
        band.Visible = true;
        Object.LocalScale = new(Furniture.Scale, Furniture.Scale, 1);
        Tween.Run(Object, Seconds, share =>
        {
            Object.Position = new(left + wide * (share * 1.16f - 0.08f), thing.Middle.Y, -2 * Furniture.Covering * Furniture.Scale);
            var passed = Math.Clamp(share * 1.16f - 0.08f, 0, 1);
            old.Part = new(passed, 0, 1 - passed, 1);
        }).With(Ease.Linear).Then(() => band.Visible = false);
        foreach (var other in room.mapObjects)
            other.Hop(Math.Clamp((other.Middle.X - left) / wide, 0, 1) * Seconds, pixels: 14);
    }
}
