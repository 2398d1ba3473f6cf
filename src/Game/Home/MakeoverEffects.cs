using System.Numerics;

namespace Tolmira;

/// <summary>The dust, light and paint round whatever is done up, made once and moved to where they are needed.</summary>
public class MakeoverEffects : Component
{
    const float GleamSeconds = 0.55f, GleamWidth = 0.16f, GleamAlpha = 0.6f;

    Particles cloud = null!, puffs = null!, sparkles = null!;
    readonly WorldImage[] gleam = new WorldImage[12];
    PaintBand paint = null!;

    public static SceneObject Create(out MakeoverEffects effects)
    {
        effects = new()
        {
            cloud = new()
            {
                Sprite = Assets.Sprite("effects/dust"), PlaysAtOnce = false, Duration = PieceFigure.Ducked,
                Life = new(0.45f, 0.7f), Speed = new(0.2f, 1.2f), Angle = new(40, 140),
                Spin = new(-70, 70), SizeOverLife = Curve.Line((0, 0.3f), (0.25f, 1), (1, 1.3f)),
                AlphaOverLife = Curve.Line((0, 0.6f), (0.15f, 1), (0.6f, 0.95f), (1, 0)), Order = Furniture.Effects,
            },
            puffs = new()
            {
                Sprite = Assets.Sprite("effects/dust"), PlaysAtOnce = false, Life = new(0.35f, 0.7f), Speed = new(0.6f, 2.4f), Angle = new(20, 160),
                Spin = new(-60, 60), SizeOverLife = Curve.Line((0, 0.5f), (0.3f, 1), (1, 1.25f)),
                AlphaOverLife = Curve.Line((0, 0.95f), (0.4f, 0.85f), (1, 0)), Order = Furniture.Effects,
            },
            sparkles = new()
            {
                Sprite = Assets.Sprite("effects/sparkle"), PlaysAtOnce = false, Duration = 1.1f, Life = new(0.5f, 0.9f), Size = new(0.5f, 1.5f),
                Speed = new(0, 0.8f), Spin = new(-80, 80), SizeOverLife = Curve.Line((0, 0), (0.3f, 1), (1, 0)), Order = Furniture.Effects + 2,
            },
        };
        var shine = new SceneObject("Gleam") { LocalScale = new(Furniture.Scale, Furniture.Scale, 1) };
        for (var i = 0; i < effects.gleam.Length; i++)
            shine.Add(effects.gleam[i] = new()
            {
                Visible = false, Material = EveningLight.Shines, Order = Furniture.Effects + 1, Color = new(1, 1, 1, GleamAlpha / effects.gleam.Length),
            });
        return new SceneObject("Effects")
            .With(
                new("Cloud") { effects.cloud },
                new("Puffs") { effects.puffs },
                new("Sparkles") { effects.sparkles },
                shine,
                PaintBand.Create(out effects.paint))
            .With(effects);
    }

    /// <summary>
    /// Raises a cloud of dust as large as the piece. It gathers while the old piece ducks, and is thickest when the new one takes its place.
    /// </summary>
    public void Dust(MapObjectConfig thing)
    {
        const float beginning = 0.25f, dense = 7;
        var puff = Fill(cloud, thing, middle: -0.06f, high: 0.36f, size: 0.6f);
        var all = Math.Clamp(thing.Size.X * thing.Size.Y / (puff * puff) * dense, 12, 110);
        cloud.Burst = (int)(all * beginning);
        cloud.PerSecond = all * (1 - beginning) / cloud.Duration;
        cloud.Play();
    }

    /// <summary>Throws up dust round the feet of a piece that lands.</summary>
    public void Puff(MapObjectConfig thing)
    {
        const float dense = 2.5f;
        var puff = Fill(puffs, thing, middle: -0.46f, high: 0.04f, size: 0.3f);
        puffs.Burst = (int)Math.Clamp(thing.Size.X / puff * dense, 10, 60);
        puffs.Play();
    }

    /// <returns>The size of the largest puffs.</returns>
    static float Fill(Particles dust, MapObjectConfig thing, float middle, float high, float size)
    {
        var puff = Math.Clamp(MathF.Min(thing.Size.X, thing.Size.Y), 2, 6) * size;
        dust.Object.Position = thing.Middle + new Vector3(0, thing.Size.Y * middle, 0);
        dust.Area = new(Math.Max(thing.Size.X / 2 - puff * 0.2f, 0.2f), thing.Size.Y * high);
        dust.Size = new(puff * 0.6f, puff);
        return puff;
    }

    /// <summary>Lets a gleam run over the new piece, which sparkles all over.</summary>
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
            strip.Sprite = thing.sprite;
        Tween.StopAll(gleam[0].Object);
        GleamAt(0);
        Tween.Run(gleam[0].Object, GleamSeconds, GleamAt).With(Ease.Linear).Then(() => GleamAt(2));
    }

    /// <summary>Lets a band of paint or foam pass over a wall or a floor, and take the old one with it.</summary>
    public void Paint(MapObjectConfig thing, AreaConfig room) => paint.Sweep(thing, room);

    /// <summary>Lights up the new piece in strips that lie on each other, each wider than the one before: so the gleam has soft edges.</summary>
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

/// <summary>The light that a lamp adds to the picture: little by day, a lot when dusk falls. The lamps of a chain share their light.</summary>
public class EveningLight : Component
{
    const float HaloSize = 2.6f, PoolSize = 9;

    public static readonly Material Shines = new("Light") { Blend = Blend.Add };

    readonly WorldImage halo = Shine(0xffc060), pool = Shine(0xff9a50);
    float share;

    public static SceneObject Create(Vector2 at, int among)
    {
        var light = new EveningLight { share = 1 / MathF.Sqrt(among) };
        light.Turn(up: false, seconds: 0);
        return new SceneObject("Light", new(at, 0))
        {
            new SceneObject("Halo") { LocalScale = new(HaloSize, HaloSize, 1) }.With(light.halo),
            new SceneObject("Pool") { LocalScale = new(PoolSize, PoolSize, 1) }.With(light.pool),
        }.With(light);
    }

    static WorldImage Shine(int colour) =>
        new() { Sprite = Assets.Sprite("effects/glow"), Material = Shines, Color = Kit.Hex(colour), Order = Furniture.Lights };

    public void Turn(bool up, float seconds)
    {
        Fade(halo, up ? 0.85f : 0.16f);
        Fade(pool, up ? 0.3f : 0);

        void Fade(WorldImage light, float alpha)
        {
            if (seconds <= 0)
            {
                light.Color = light.Color with { A = alpha * share };
                return;
            }
            Tween.StopAll(light.Object);
            light.FadeTo(alpha * share, seconds);
        }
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

    /// <summary>Holds back the fading of an old wall until the very end: what the band has passed is gone already.</summary>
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
