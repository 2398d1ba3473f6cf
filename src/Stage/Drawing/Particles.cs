using System.Numerics;

namespace Tolmira.Stage;

/// <summary>
/// Many small pictures that are born, fly and fade. Lengths are local units, angles degrees, <see cref="Size"/> is a particle's width.
/// They draw random numbers of their own, so that looks never change a game.
/// </summary>
public sealed class Particles : Renderer, IDrifting
{
    struct Particle { public Vector2 At, Speed; public float Age, Life, Size, Angle, Spin; public Color Start; }

    Particle[] live = [];
    int count;
    Random? chance;
    float time, owed;                   // seconds since the round began; the part of the next particle that is due already
    bool playing;

    public Sprite? Sprite { get; set; }
    /// <summary>Whether the particles start by themselves whenever their object becomes active.</summary>
    public bool PlaysAtOnce { get; set; } = true;
    public bool Loops { get; set; }
    /// <summary>Whether live particles stay behind when the object moves.</summary>
    public bool InWorld { get; set; }

    /// <summary>For how many seconds new particles come: a <see cref="Burst"/> at the beginning, and <see cref="PerSecond"/>.</summary>
    public float Duration { get; set; } = 1;
    public float PerSecond { get; set; }
    public int Burst { get; set; }
    /// <summary>How far from the object particles may be born.</summary>
    public float Radius { get; set; }
    /// <summary>How far to either side, upwards and downwards particles may be born, on top of <see cref="Radius"/>.</summary>
    public Vector2 Area { get; set; }

    public Between Life { get; set; } = new(1, 1);
    public Between Size { get; set; } = new(1, 1);
    public Between Speed { get; set; }
    /// <summary>The directions in which particles fly: 0 to the right, 90 upwards.</summary>
    public Between Angle { get; set; } = new(0, 360);
    /// <summary>How fast particles turn, in degrees a second. Those that spin begin at any angle, the others upright.</summary>
    public Between Spin { get; set; }
    /// <summary>Whether particles that spin begin upright, too.</summary>
    public bool Upright { get; set; }
    /// <summary>The speed that each particle gains in a second: (0, −10) lets it fall.</summary>
    public Vector2 Pull { get; set; }
    /// <summary>The colour with which particles are born.</summary>
    public Color Start { get; set; } = new(1, 1, 1);

    /// <summary>A particle's size during its life, whose time goes from 0 to 1, as a share of the size that it was born with.</summary>
    public Curve? SizeOverLife { get; set; }
    public Curve? AlphaOverLife { get; set; }

    /// <summary>Whether no particle flies any more, and no new one comes.</summary>
    public bool Finished => !playing && count == 0;

    /// <summary>Starts from the beginning; particles that still fly are gone.</summary>
    public void Play()
    {
        count = 0;
        owed = 0;
        playing = true;
        Round();
    }

    /// <summary>Lets no new particles come; the others live on.</summary>
    public void Stop() => playing = false;

    internal override void WhenShown()
    {
        if (PlaysAtOnce) Play();
    }

    internal override void WhenHidden()
    {
        playing = false;
        count = 0;
    }

    void IDrifting.Drift(float seconds)
    {
        if (!Enabled || seconds <= 0) return;
        Move(seconds);
        if (!playing) return;
        time += seconds;
        owed += PerSecond * Math.Min(seconds, Math.Max(0, Duration - time + seconds));
        for (; owed >= 1; owed--) Bear();
        if (time < Duration) return;
        if (Loops) Round(); else playing = false;
    }

    void Round()
    {
        time = 0;                   // owed is kept: where a round brings less than one particle, none would ever come otherwise
        for (var i = 0; i < Burst; i++) Bear();
    }

    void Move(float seconds)
    {
        var pull = InWorld ? Pull * ScaleOf(Object.Axes) : Pull;
        for (var i = 0; i < count; i++)
        {
            ref var one = ref live[i];
            one.Age += seconds;
            if (one.Age >= one.Life)
            {
                live[i--] = live[--count];
                continue;
            }
            one.At += one.Speed * seconds + pull * (seconds * seconds / 2);
            one.Speed += pull * seconds;
            one.Angle += one.Spin * seconds;
        }
    }

    void Bear()
    {
        if (count == live.Length) Array.Resize(ref live, Math.Max(16, count * 2));
        chance ??= new((int)Serial);
        var direction = Unit(Draw(Angle));
        ref var one = ref live[count++];
        one = new()
        {
            At = Unit(Draw(new(0, 360))) * (Radius * MathF.Sqrt(chance.NextSingle())),
            Speed = direction * Draw(Speed),
            Life = Draw(Life),
            Size = Draw(Size),
            Spin = Draw(Spin),
            Start = Start,
        };
        if (one.Spin != 0 && !Upright) one.Angle = Draw(new(0, 360));
        if (Area != default) one.At += new Vector2(Draw(new(-Area.X, Area.X)), Draw(new(-Area.Y, Area.Y)));
        if (!InWorld) return;
        var axes = Object.Axes;
        one.At = Vector2.Transform(one.At, axes);
        one.Speed = Vector2.TransformNormal(one.Speed, axes);
        one.Size *= ScaleOf(axes);
    }

    float Draw(Between range) => range.Min + (range.Max - range.Min) * chance!.NextSingle();

    static Vector2 Unit(float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(cos, sin);
    }

    static float ScaleOf(Matrix3x2 axes) => MathF.Sqrt(MathF.Abs(axes.GetDeterminant()));

    internal override bool Shows => count > 0 && Sprite != null && Tint.A > 0;

    internal override Rect BoundsIn(Matrix3x2 axes)
    {
        Rect? bounds = null;
        foreach (ref readonly var one in live.AsSpan(0, count))
            bounds = Rect.Round(bounds, new(one.At.X - one.Size / 2, one.At.Y - one.Size / 2, one.Size, one.Size));
        return bounds is not { } around ? new(axes.M31, axes.M32, 0, 0) : InWorld ? around : around.In(axes);
    }

    internal override void Draw(Brush brush)
    {
        var sprite = Sprite!;
        var axes = InWorld ? brush.View : brush.Axes;
        foreach (ref readonly var one in live.AsSpan(0, count))
        {
            var share = one.Age / one.Life;
            var size = one.Size * (SizeOverLife?.At(share) ?? 1) / sprite.Frame.Width;
            if (size == 0) continue;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(one.Angle));
            var place = new Matrix3x2(cos * size, sin * size, -sin * size, cos * size, one.At.X, one.At.Y);
            brush.Draw(sprite, place * axes, one.Start * Tint with { A = one.Start.A * Tint.A * (AlphaOverLife?.At(share) ?? 1) });
        }
    }
}
