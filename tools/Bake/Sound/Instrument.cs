using System.Runtime.Intrinsics;

namespace Tolmira.Bake;

/// <summary>What an instrument is asked to play. Each of the four takes of a note differs a little, because no player hits twice alike.</summary>
readonly record struct Note(float Hertz, float ToHertz, float Seconds, float Strength, int Take);

/// <summary>
/// A thing that sounds when it is struck, plucked or blown: some tones over its pitch, each dying away in its own time, some air,
/// and a body that rings along. <c>content/sound/instruments.txt</c> describes them all.
/// </summary>
sealed class Instrument
{
    const float MiddlePitch = 523;              // decay times are meant for this pitch; smaller, higher bars ring shorter
    const int Block = 64;                       // samples in which pitch and strength change evenly
    const float Silence = 1e-4f;

    /// <summary>
    /// One tone of an instrument. Decay: seconds until a thousandth is left; 0 for a tone that holds as long as the note. Beat: a weaker twin, so
    /// many Hertz beside the tone.
    /// </summary>
    readonly record struct Tone(float Ratio, float Level, float Decay, float Beat, float Rise);
    /// <summary>
    /// The air in an instrument's sound: a rushing at a fixed pitch, or at a multiple of the note's, which may fall to a share of it.
    /// </summary>
    readonly record struct Air(float Hertz, float Ratio, float Width, float Level, float Attack, float Decay, float Fall);
    /// <summary>The body of an instrument: wood that rings along around one pitch.</summary>
    readonly record struct Body(float Hertz, float Width, float Level);
    /// <summary>
    /// The lowest tone in one block of samples: its turns before the block, its turns in a sample, and half of what these grow by from sample to
    /// sample.
    /// </summary>
    readonly record struct Course(double Start, float Speed, float Growth);

    readonly List<Tone> tones = [];
    readonly List<Air> airs = [];
    readonly List<Body> bodies = [];
    readonly float attack, release, bend, bendTime, vibrato, vibratoRate, wide, sway, drive;

    public Instrument(Recipe recipe)
    {
        var head = recipe.Head;
        attack = head.Number("attack", 0.002f);
        release = head.Number("release");           // 0: rings on after the note
        bend = head.Number("bend");                 // half steps beside the pitch at the start
        bendTime = head.Number("bend-time", 0.05f);
        vibrato = head.Number("vibrato");           // cents
        vibratoRate = head.Number("vibrato-rate", 5);
        wide = head.Number("wide");                 // cents between four players
        sway = head.Number("sway");                 // how far the tones of a held note come and go
        drive = head.Number("drive");
        head.End();
        foreach (var line in recipe.Lines)
        {
            if (line.Words is ["tone", var ratio]) tones.Add(new(line.Parse(ratio), line.Number("level", 1), line.Number("decay"), line.Number("beat"), line.Number("rise")));
            else if (line.Words is ["air"]) airs.Add(new(line.Number("hertz"), line.Number("ratio"), line.Number("width", 1), line.Number("level", 1), line.Number("attack"), line.Number("decay"), line.Number("fall", 1)));
            else if (line.Words is ["body"]) bodies.Add(new(line.Number("hertz", 300), line.Number("width", 0.5f), line.Number("level", 1)));
            else throw line.Fault("an instrument has lines \"tone RATIO\", \"air\" and \"body\".");
            line.End();
        }
    }

    /// <summary>Whether the instrument's notes take their own time, however short they are written.</summary>
    public bool RingsOn => release == 0 && tones.All(t => t.Decay > 0) && airs.All(a => a.Decay > 0);

    /// <summary>
    /// Plays a note, which glides when its two pitches differ. Right is null when both sides are alike; where several play, each side hears them
    /// differently.
    /// </summary>
    public (float[] Left, float[]? Right) Play(Note note)
    {
        var dice = new Dice((uint)(note.Hertz * 8 + note.Take * 7919 + note.Seconds * 1000));
        if (wide == 0) return (PlayOne(note, 0, ref dice), null);
        // One leads, the others colour: equals would cancel each other again and again, as would even distances.
        float[] lead = PlayOne(note, 0, ref dice), left = PlayOne(note, wide, ref dice), right = PlayOne(note, -0.8f * wide, ref dice), far = PlayOne(note, 0.45f * wide, ref dice);
        for (var i = 0; i < lead.Length; i++)
            (left[i], right[i]) = (0.8f * lead[i] + 0.4f * left[i] + 0.2f * far[i], 0.8f * lead[i] + 0.4f * right[i] - 0.2f * far[i]);
        return (left, right);
    }

    float[] PlayOne(Note note, float cents, ref Dice dice)
    {
        var held = (int)(note.Seconds * Sound.Rate);
        var ring = MathF.Sqrt(MiddlePitch / note.Hertz);
        var longest = (int)(Sound.Rate * Math.Max(tones.Select(t => t.Decay * ring).DefaultIfEmpty().Max(), airs.Select(a => a.Attack + a.Decay).DefaultIfEmpty().Max()));
        var holds = tones.Any(t => t.Decay == 0) || airs.Any(a => a.Decay == 0);
        var end = RingsOn ? longest : held + (int)(Math.Max(release, 0.01f) * Sound.Rate);
        if (!holds) end = Math.Min(end, longest);
        var sound = new float[(end / Block + 1) * Block];

        var courses = Courses(note, cents, held, sound.Length / Block, ref dice);
        foreach (var tone in tones)
        {
            if (note.Hertz * tone.Ratio > Sound.Rate * 0.42f) continue;
            // Struck softly, the upper tones stay away; and no two strokes meet quite the same spot.
            var level = tone.Level * MathF.Pow(note.Strength, 0.7f * MathF.Log2(Math.Max(tone.Ratio, 1))) * (1 + 0.06f * dice.Next());
            var share = tone.Beat > 0 ? 0.7f : 1;
            AddTone(sound, courses, tone, level * share, ring, 0, ref dice);
            if (tone.Beat > 0) AddTone(sound, courses, tone, level * (1 - share), ring, tone.Beat * (1 + 0.15f * dice.Next()), ref dice);
        }
        foreach (var air in airs) AddAir(sound, air, note, held, ref dice);
        if (bodies.Count > 0) AddBodies(sound);
        if (drive > 0) Drive(sound);
        Shape(sound, held);
        return sound;
    }

    /// <summary>Joins glide, bend and vibrato into one line through the note.</summary>
    Course[] Courses(Note note, float cents, int held, int blocks, ref Dice dice)
    {
        var courses = new Course[blocks];
        double turns = 0;
        var late = 0.2f + 0.05f * dice.Next();
        var rate = vibratoRate * (1 + 0.06f * dice.Next());
        var speed = SpeedAt(0);
        for (var i = 0; i < blocks; i++)
        {
            var next = SpeedAt(i + 1);
            courses[i] = new(turns, speed, (next - speed) / (2 * Block));
            turns += (double)(speed + next) / 2 * Block;
            speed = next;
        }
        return courses;

        float SpeedAt(int block)
        {
            var time = (float)block * Block / Sound.Rate;
            var glide = note.ToHertz == note.Hertz ? 1 : MathF.Pow(note.ToHertz / note.Hertz, Math.Clamp((float)block * Block / Math.Max(held, 1), 0, 1));
            var away = cents / 100 + bend * MathF.Exp(-4 * time / bendTime) + vibrato / 100 * Math.Clamp((time - late) * 3, 0, 1) * MathF.Sin(MathF.Tau * rate * time);
            return note.Hertz * glide * MathF.Pow(2, away / 12) / Sound.Rate;
        }
    }

    void AddTone(float[] sound, Course[] courses, Tone tone, float level, float ring, float beside, ref Dice dice)
    {
        var lanes = Vector256<float>.Indices;
        var fade = tone.Decay == 0 ? 1 : Math.Pow(0.001, 1 / (tone.Decay * ring * Sound.Rate));
        var gain = Vector256.Create(Enumerable.Range(0, 8).Select(i => level * (float)Math.Pow(fade, i)).ToArray());
        var fadeOfEight = (float)Math.Pow(fade, 8);
        // A held note lives by its tones coming and going, each at its own pace.
        float slow = 0.8f + 0.5f * dice.Next(), slower = 0.35f + 0.2f * dice.Next(), from = dice.Next(), other = dice.Next();
        var start = tone.Decay == 0 ? dice.Next() : 0;
        var now = Swell(0);
        for (var block = 0; block < courses.Length && gain[0] > Silence; block++)
        {
            var course = courses[block];
            var turn = course.Start * tone.Ratio + (double)beside * block * Block / Sound.Rate + start;
            var first = (float)(turn - Math.Floor(turn));
            float speed = course.Speed * tone.Ratio + beside / Sound.Rate, growth = course.Growth * tone.Ratio;
            var next = Swell(block + 1);
            var step = (next - now) / Block;
            for (var i = 0; i < Block; i += 8)
            {
                var at = lanes + Vector256.Create((float)i);
                var turns = Vector256.Create(first) + at * (Vector256.Create(speed) + at * growth);
                var place = sound.AsSpan(block * Block + i, 8);
                (Vector256.Create<float>(place) + Sine(turns) * gain * (Vector256.Create(now) + at * step)).CopyTo(place);
                gain *= fadeOfEight;
            }
            now = next;
        }

        float Swell(int block)
        {
            var time = (float)block * Block / Sound.Rate;
            var joined = tone.Rise > 0 ? Math.Min(time / tone.Rise, 1) : 1;
            return sway == 0 || tone.Decay > 0 ? joined : joined * (1 + 0.6f * sway * (MathF.Sin(MathF.Tau * (slow * time + from)) + MathF.Sin(MathF.Tau * (slower * time + other))));
        }
    }

    /// <summary>The sine of angles given in turns, only as exact as 16 bits need, because making a note spends most of its time here.</summary>
    static Vector256<float> Sine(Vector256<float> turns)
    {
        turns -= Vector256.Round(turns);
        var away = Vector256.Abs(turns);
        var x = Vector256.CopySign(Vector256.Min(away, Vector256.Create(0.5f) - away), turns);
        var square = x * x;
        return x * (Vector256.Create(6.2831853f) + square * (Vector256.Create(-41.341702f) + square * (Vector256.Create(81.605249f) + square * (Vector256.Create(-76.705860f) + square * 42.058694f))));
    }

    /// <summary>Adds noise through two filters in a row that follow the pitch, because one alone would hiss.</summary>
    static void AddAir(float[] sound, Air air, Note note, int held, ref Dice dice)
    {
        Resonance first = new(), second = new();
        var level = 1.25f * air.Level / MathF.Sqrt(air.Width) * MathF.Pow(note.Strength, 0.5f);
        var fade = air.Decay == 0 ? 1 : MathF.Pow(0.001f, 1 / (air.Decay * Sound.Rate));
        var rise = (int)(air.Attack * Sound.Rate);
        for (var i = 0; i < sound.Length && level > Silence; i++)
        {
            if (i % 32 == 0)
            {
                var glide = Math.Clamp((float)i / Math.Max(held, 1), 0, 1);
                var centre = air.Hertz > 0 ? air.Hertz : air.Ratio * note.Hertz * MathF.Pow(note.ToHertz / note.Hertz, glide);
                if (air.Fall != 1) centre *= air.Fall + (1 - air.Fall) * MathF.Exp(-4 * i / (Math.Max(air.Decay, 0.05f) * Sound.Rate));
                first.Tune(centre, air.Width);
                second.Tune(centre, air.Width);
            }
            sound[i] += second.Pass(first.Pass(dice.Next())) * level * (i < rise ? (float)i / rise : 1);
            if (i >= rise) level *= fade;
        }
    }

    /// <summary>Lets up to four bodies ring along, each in a lane of its own.</summary>
    void AddBodies(float[] sound)
    {
        var pull = Lanes(static body => MathF.Tan(MathF.PI * body.Hertz / Sound.Rate));
        var width = Lanes(static body => body.Width);
        var level = Lanes(static body => body.Level * body.Width);
        var share = Vector128<float>.One / (Vector128<float>.One + pull * (pull + width));
        var resistance = width + pull;
        Vector128<float> low = default, band = default;
        for (var i = 0; i < sound.Length; i++)
        {
            var middle = pull * share * (Vector128.Create(sound[i] + Sound.Still) - resistance * band - low) + band;
            band = middle + middle - band;
            low += 2 * pull * middle;
            sound[i] += Vector128.Dot(middle, level);
        }

        Vector128<float> Lanes(Func<Body, float> of) => Vector128.Create(bodies.Select(of).Concat(new float[4]).Take(4).ToArray());
    }

    /// <summary>Rounds the peaks off: fuller, and no louder at its loudest.</summary>
    void Drive(float[] sound)
    {
        var peak = Math.Max(sound.Max(MathF.Abs), Silence);
        var most = peak / MathF.Tanh(drive);
        for (var i = 0; i < sound.Length; i++) sound[i] = most * MathF.Tanh(drive * sound[i] / peak);
    }

    void Shape(float[] sound, int held)
    {
        var rise = Math.Min((int)(attack * Sound.Rate), sound.Length);
        for (var i = 0; i < rise; i++) sound[i] *= 0.5f - 0.5f * MathF.Cos(MathF.PI * i / rise);
        // Whatever still sounds at the end is led to silence: an edge there would click.
        var from = Math.Clamp(release > 0 ? held : sound.Length - Sound.Rate / 100, 0, sound.Length);
        for (var i = from; i < sound.Length; i++) sound[i] *= 0.5f + 0.5f * MathF.Cos(MathF.PI * (i - from) / (sound.Length - from));
    }

    /// <summary>Lets through what lies around one pitch.</summary>
    struct Resonance
    {
        float low, band, pull, width, share;

        public void Tune(float hertz, float width)
        {
            pull = MathF.Tan(MathF.PI * Math.Min(hertz / Sound.Rate, 0.45f));
            this.width = width;
            share = 1 / (1 + pull * (pull + width));
        }

        public float Pass(float sample)
        {
            var high = (sample + Sound.Still - (width + pull) * band - low) * share;
            var middle = pull * high + band;
            band = pull * high + middle;
            var under = pull * middle + low;
            low = pull * middle + under;
            return middle * width;
        }
    }
}
