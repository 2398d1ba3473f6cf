namespace Tolmira.Bake;

/// <summary>
/// A thing that sounds when it is struck, plucked or blown: some tones over its pitch, each dying away in its own time, and some air.
/// <c>content/sound/instruments.txt</c> describes them all.
/// </summary>
sealed class Instrument
{
    const float MiddlePitch = 523;              // decay times are meant for this pitch; smaller, higher bars ring shorter

    /// <summary>Decay: seconds until a thousandth is left; 0 for a tone that holds as long as the note.</summary>
    readonly record struct Tone(float Ratio, float Level, float Decay);
    /// <summary>Rushing at a fixed pitch, or at a multiple of the note's.</summary>
    readonly record struct Air(float Hertz, float Ratio, float Width, float Level, float Attack, float Decay);

    readonly List<Tone> tones = [];
    readonly List<Air> airs = [];
    readonly float attack, release, bend, bendTime, vibrato, vibratoRate;

    /// <summary>Cents between a left and a right voice; makes held chords wide.</summary>
    public float Wide { get; }

    public Instrument(Recipe recipe)
    {
        var head = recipe.Head;
        attack = head.Number("attack", 0.002f);
        release = head.Number("release");           // 0: rings on after the note
        bend = head.Number("bend");                 // half steps beside the pitch at the start
        bendTime = head.Number("bend-time", 0.05f);
        vibrato = head.Number("vibrato");           // cents
        vibratoRate = head.Number("vibrato-rate", 5);
        Wide = head.Number("wide");
        head.End();
        foreach (var line in recipe.Lines)
        {
            if (line.Words is ["tone", var ratio]) tones.Add(new(line.Parse(ratio), line.Number("level", 1), line.Number("decay")));
            else if (line.Words is ["air"]) airs.Add(new(line.Number("hertz"), line.Number("ratio"), line.Number("width", 1), line.Number("level", 1), line.Number("attack"), line.Number("decay")));
            else throw line.Fault("an instrument has lines \"tone RATIO\" and \"air\".");
            line.End();
        }
    }

    /// <summary>One note, gliding to another pitch when the two differ.</summary>
    public float[] Play(float hertz, float toHertz, float seconds)
    {
        var held = (int)(seconds * Sound.Rate);
        var ring = MathF.Sqrt(MiddlePitch / hertz);
        var longest = Math.Max(tones.Select(t => t.Decay * ring).DefaultIfEmpty().Max(), airs.Select(a => a.Attack + a.Decay).DefaultIfEmpty().Max());
        var holds = tones.Any(t => t.Decay == 0) || airs.Any(a => a.Decay == 0);
        var end = release > 0 || holds ? held + (int)(Math.Max(release, 0.01f) * Sound.Rate) : (int)(longest * Sound.Rate);
        if (!holds) end = Math.Min(end, (int)(longest * Sound.Rate));
        var sound = new float[Math.Max(end, 1)];

        var steps = bend != 0 || vibrato != 0 || toHertz != hertz ? PitchSteps(hertz, toHertz, held, sound.Length) : null;
        foreach (var tone in tones)
        {
            if (hertz * tone.Ratio > Sound.Rate * 0.42f) continue;
            var fade = tone.Decay == 0 ? 1 : Math.Pow(0.001, 1 / (tone.Decay * ring * Sound.Rate));
            if (steps == null) AddSteady(sound, tone, Math.Tau * hertz * tone.Ratio / Sound.Rate, fade);
            else AddMoving(sound, tone, steps, fade);
        }
        foreach (var air in airs) AddAir(sound, air, hertz, toHertz, held);
        Shape(sound, held);
        return sound;
    }

    /// <summary>A damped sine is one complex number turned and shrunk at each sample.</summary>
    static void AddSteady(float[] sound, Tone tone, double step, double fade)
    {
        double sine = 0, cosine = tone.Level, turnSine = Math.Sin(step) * fade, turnCosine = Math.Cos(step) * fade;
        for (var i = 0; i < sound.Length; i++)
        {
            sound[i] += (float)sine;
            (sine, cosine) = (sine * turnCosine + cosine * turnSine, cosine * turnCosine - sine * turnSine);
        }
    }

    static void AddMoving(float[] sound, Tone tone, float[] steps, double fade)
    {
        double phase = 0, level = tone.Level;
        for (var i = 0; i < sound.Length; i++)
        {
            sound[i] += (float)(Math.Sin(phase) * level);
            phase += steps[i] * tone.Ratio;
            level *= fade;
        }
    }

    /// <summary>How far the phase of the lowest tone moves at each sample.</summary>
    float[] PitchSteps(float hertz, float toHertz, int held, int length)
    {
        var steps = new float[length];
        for (var i = 0; i < length; i++)
        {
            var time = (float)i / Sound.Rate;
            var glide = Math.Clamp((float)i / Math.Max(held, 1), 0, 1);
            var away = bend * MathF.Exp(-4 * time / bendTime) + vibrato / 100 * Math.Clamp((time - 0.2f) * 3, 0, 1) * MathF.Sin(MathF.Tau * vibratoRate * time);
            steps[i] = MathF.Tau * hertz * MathF.Pow(toHertz / hertz, glide) * MathF.Pow(2, away / 12) / Sound.Rate;
        }
        return steps;
    }

    /// <summary>Noise through a resonant filter that follows the pitch.</summary>
    static void AddAir(float[] sound, Air air, float hertz, float toHertz, int held)
    {
        var dice = new Dice((uint)sound.Length);
        float low = 0, band = 0;
        var level = air.Level / MathF.Sqrt(air.Width);
        var fade = air.Decay == 0 ? 1 : MathF.Pow(0.001f, 1 / (air.Decay * Sound.Rate));
        var rise = (int)(air.Attack * Sound.Rate);
        float g = 0, damping = 0;
        for (var i = 0; i < sound.Length; i++)
        {
            if (i % 32 == 0)
            {
                var glide = Math.Clamp((float)i / Math.Max(held, 1), 0, 1);
                var centre = air.Hertz > 0 ? air.Hertz : air.Ratio * hertz * MathF.Pow(toHertz / hertz, glide);
                g = MathF.Tan(MathF.PI * Math.Min(centre / Sound.Rate, 0.45f));
                damping = air.Width;
            }
            var high = (dice.Next() - (damping + g) * band - low) / (1 + g * (g + damping));
            var middle = g * high + band;
            band = g * high + middle;
            var under = g * middle + low;
            low = g * middle + under;
            sound[i] += middle * damping * level * (i < rise ? (float)i / rise : 1);
            if (i >= rise) level *= fade;
        }
    }

    void Shape(float[] sound, int held)
    {
        var rise = Math.Min((int)(attack * Sound.Rate), sound.Length);
        for (var i = 0; i < rise; i++) sound[i] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / rise);
        // Whatever still sounds at the end is led to silence: an edge there would click.
        var from = Math.Clamp(release > 0 ? held : sound.Length - Sound.Rate / 100, 0, sound.Length);
        for (var i = from; i < sound.Length; i++) sound[i] *= 0.5f + 0.5f * MathF.Cos(MathF.PI * (i - from) / (sound.Length - from));
    }
}
