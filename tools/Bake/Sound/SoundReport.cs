namespace Tolmira.Bake;

/// <summary>Measures the clips, for people who can't listen just now, and to find the one of a hundred that sticks out.</summary>
static class SoundReport
{
    /// <summary>
    /// Prints the measures of all clips, or of those whose path holds one of the words. Returns 1 when something is out of line, else 0.
    /// </summary>
    public static int Print(string content, string[] words)
    {
        var plans = ClipBaker.Plans(Path.Combine(content, "sound")).Where(p => words.Length == 0 || words.Any(w => p.Path.Contains(w, StringComparison.OrdinalIgnoreCase))).ToArray();
        var rows = SourceFaults.Gather(plans, plan => Measure(plan, plan.Play()));
        Console.WriteLine($"{"clip",-46} seconds  heard  peak  loud  attack  brightness  sharp");
        foreach (var (row, _) in rows) Console.WriteLine(row);
        if (plans is [{ File: var file }] && file.EndsWith(".score", StringComparison.Ordinal)) PrintMix(content, file);
        return rows.Any(r => r.OutOfLine) ? 1 : 0;
    }

    /// <summary>Prints how loud each part of a piece of music is, played alone.</summary>
    static void PrintMix(string content, string file)
    {
        var score = new Score(Recipe.ReadAll(file));
        foreach (var part in score.Parts)
        {
            var alone = score.Play(Band.Read(Path.Combine(content, "sound", "instruments.txt")), part);
            Console.WriteLine($"    {part,-12} {Loudness.Of(alone, music: true),6:0.0}   {BrightnessOf(alone.Left),5:0} Hz");
        }
    }

    static (string Row, bool OutOfLine) Measure(ClipBaker.Plan plan, Sound sound)
    {
        var music = plan.IsMusic;
        var samples = sound.Left.Zip(sound.Right, (l, r) => (l + r) / 2).ToArray();
        var peak = Math.Max(sound.Left.Max(MathF.Abs), sound.Right.Max(MathF.Abs));
        var loudness = Loudness.Of(sound, music);
        var attack = AttackOf(samples);
        var brightness = BrightnessOf(samples);
        // The step from the end to the beginning must be no larger than the steps in between; silence on both sides is the simplest such case.
        var seam = MathF.Abs(samples[0] - samples[^1]);
        var usual = samples.Zip(samples.Skip(1), (a, b) => MathF.Abs(a - b)).Max();
        string[] faults =
        [
            .. peak > 0.9f ? ["clips"] : Array.Empty<string>(),
            .. seam > usual ? ["clicks at its ends"] : Array.Empty<string>(),
            .. MathF.Abs(samples.Average()) > 0.003f ? ["isn't centred"] : Array.Empty<string>(),
            .. brightness > 4200 ? ["is sharp"] : Array.Empty<string>(),
            .. !music && attack - plan.Due > 0.35f ? ["comes late"] : Array.Empty<string>(),
            .. !music && sound.Seconds > 4 ? ["is long"] : Array.Empty<string>(),
        ];
        return ($"{plan.Path,-46} {sound.Seconds,7:0.00} {HeardFor(samples),6:0.00} {20 * MathF.Log10(peak),5:0.0} {loudness,5:0.0} {attack * 1000,5:0} ms {brightness,6:0} Hz {SharpnessOf(samples),6:0.0} %  {string.Join(", ", faults)}", faults.Length > 0);
    }

    /// <summary>Seconds until a sound has reached half its strength.</summary>
    static float AttackOf(float[] samples)
    {
        const int Window = Sound.Rate / 200;
        var strengths = samples.Chunk(Window).Select(c => c.Sum(s => s * s)).ToArray();
        return (float)Array.FindIndex(strengths, s => s >= strengths.Max() / 4) * Window / Sound.Rate;
    }

    /// <summary>Seconds until a tenth of a sound's greatest strength is left.</summary>
    static float HeardFor(float[] samples)
    {
        const int Window = Sound.Rate / 100;
        var strengths = samples.Chunk(Window).Select(c => c.Sum(s => s * s)).ToArray();
        return (float)(Array.FindLastIndex(strengths, s => s >= strengths.Max() / 100) + 1) * Window / Sound.Rate;
    }

    /// <summary>Percent of a sound's energy above 2,500 Hertz: what is heard hundreds of times in an hour should have next to none.</summary>
    static float SharpnessOf(float[] samples)
    {
        var (low, lower, sharp, all) = (0f, 0f, 0d, 0d);
        var pull = 1 - MathF.Exp(-MathF.Tau * 2500 / Sound.Rate);
        foreach (var sample in samples)
        {
            low += pull * (sample - low);
            lower += pull * (low - lower);
            sharp += Math.Pow(sample - 2 * low + lower, 2);
            all += sample * sample;
        }
        return (float)(100 * sharp / Math.Max(all, 1e-12));
    }

    /// <summary>The mean frequency of a sound's energy: how much the sound changes against how strong it is.</summary>
    static float BrightnessOf(float[] samples)
    {
        double strength = 0, change = 0;
        for (var i = 1; i < samples.Length; i++)
        {
            strength += samples[i] * samples[i];
            change += Math.Pow(samples[i] - samples[i - 1], 2);
        }
        return (float)(Math.Sqrt(change / Math.Max(strength, 1e-12)) * Sound.Rate / Math.Tau);
    }
}
