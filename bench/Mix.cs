using System.Numerics;
using Tolmira.Bake;
using Tolmira.Tests;
using Sound = Tolmira.Bake.Sound;

namespace Tolmira.Bench;

/// <summary>
/// The sound of the game, judged without ears. The robot plays the first levels while everything that sounds is laid over the music;
/// then single moments are measured against each other: whatever is larger must be louder.
/// </summary>
static class Mix
{
    const float Frame = 1f / 60, Playing = 600, Moment = 0.2f;
    const float Thinking = 1.5f;                // seconds before a move: players make some 500 to 700 in an hour

    public static IEnumerable<Result> Measure() => [.. MeasurePlay(), .. MeasureMoments()];

    static IEnumerable<Result> MeasurePlay()
    {
        using var stage = new RunningStage(Game.Options with { Seed = 1 });
        while (Scenes.Current != nameof(SceneType.HomeScene) || GameManager.Instance.HasLoadingScene) stage.Step(Frame);
        GameManager.Instance.GotoLevelScene(UserConfig.Instance.LevelPlay);
        new SceneObject("Robot").Add(new LevelRobot { stepTime = Thinking, simNextLevel = true }).Play();
        var ear = new Ear(stage, Playing);
        while (!ear.IsFull) ear.Step(Frame);

        Sound music = Cut(ear.Music, ear.Seconds), effects = Cut(ear.Effects, ear.Seconds);
        double[] musicPowers = Loudness.Powers(music, Moment), effectPowers = Loudness.Powers(effects, Moment);
        var together = new Sound(ear.Seconds);
        together.Add(music, 0, false);
        together.Add(effects, 0, false);

        yield return new("swaps in an hour", 3600 / ear.Seconds * ear.Starts.Count(static start => start.Clip.Name == "Swap_Pieces"), "");
        yield return new("effects against music", Loudness.Of(effects, music: true) - Loudness.Of(music, music: true), "LU", AtLeast: 5, AtMost: 8);
        yield return new("time in which effects are above the music",
            100.0 * effectPowers.Zip(musicPowers).Count(static pair => pair.First > pair.Second) / effectPowers.Length, "%", AtLeast: 40, AtMost: 60);
        double[] landings = Clearness(ear, together, "Match_Settle"), matches = Clearness(ear, together, "Match ");
        yield return new("landings that stand out of the rest by 3 dB", 100.0 * landings.Count(static clear => clear >= 3) / landings.Length, "%", AtLeast: 75);
        yield return new("a match above the rest, in its best band", matches[matches.Length / 2], "dB", AtLeast: 15);
        yield return new("peak of the sum", Peak(together), "dB", AtMost: -1);
        yield return new("deepest hole in the music as a level begins", DeepestHole(music), "dB", AtMost: 20);
    }

    /// <summary>How deep the music drops, in decibels: a quarter of a second against the loudest one within a second before and after it.</summary>
    static double DeepestHole(Sound music)
    {
        const int Quarters = 4 * 30, Near = 4;
        double[] loud = [.. Loudness.Powers(music, 0.25f).Where(static (_, i) => i % 4 == 0).Take(Quarters)
            .Select(static power => 10 * Math.Log10(power + 1e-12))];
        return Enumerable.Range(Near, Quarters - 2 * Near).Max(i => Math.Min(loud[(i - Near)..i].Max(), loud[(i + 1)..(i + 1 + Near)].Max()) - loud[i]);
    }

    static Sound Cut(Sound sound, float seconds)
    {
        var part = new Sound(seconds);
        part.Add(sound, 0, false);
        return part;
    }

    static double Peak(Sound sound) => 20 * Math.Log10(Math.Max(sound.Left.Max(MathF.Abs), sound.Right.Max(MathF.Abs)));

    // How far a clip stands out of all else at its beginning, in the best of the bands that it lives in

    const int Window = 4096;                    // an eighth of a second

    /// <summary>
    /// How clearly each clip whose name begins with the given one stands out of everything else at its start, in decibels, the least first.
    /// </summary>
    static double[] Clearness(Ear ear, Sound together, string name) =>
        [.. ear.Starts.Where(start => start.Clip.Name.StartsWith(name, StringComparison.Ordinal) && start.At + Window < together.Left.Length)
            .Select(start => Clearness(start, together)).Order()];

    static double Clearness(Ear.Start start, Sound together)
    {
        var samples = start.Samples;
        Complex[] own = new Complex[Window], rest = new Complex[Window];
        for (var i = 0; i < Window; i++)
        {
            var fade = 0.5 + 0.5 * Math.Cos(Math.PI * i / Window);
            var mine = 2 * i + 1 < samples.Length ? start.Volume * (samples[2 * i] + samples[2 * i + 1]) : 0;
            own[i] = fade * mine;
            rest[i] = fade * (together.Left[start.At + i] + together.Right[start.At + i] - mine);
        }
        double[] ownBands = Bands(own), restBands = Bands(rest);
        var whole = ownBands.Sum();
        return Enumerable.Range(0, ownBands.Length).Where(band => ownBands[band] > whole / 10)
            .Max(band => 10 * Math.Log10(ownBands[band] / (restBands[band] + 1e-12)));
    }

    /// <summary>The power of a sound in each third of an octave, from 100 Hertz on.</summary>
    static double[] Bands(Complex[] samples)
    {
        Transform(samples);
        var bands = new double[20];
        for (var i = 1; i < Window / 2; i++)
        {
            var band = (int)Math.Floor(3 * Math.Log2((double)i * Sound.Rate / Window / 100));
            if (band >= 0 && band < bands.Length) bands[band] += samples[i].Real * samples[i].Real + samples[i].Imaginary * samples[i].Imaginary;
        }
        return bands;
    }

    static void Transform(Span<Complex> samples)
    {
        if (samples.Length == 1) return;
        var half = samples.Length / 2;
        Complex[] even = new Complex[half], odd = new Complex[half];
        for (var i = 0; i < half; i++) (even[i], odd[i]) = (samples[2 * i], samples[2 * i + 1]);
        Transform(even);
        Transform(odd);
        for (var i = 0; i < half; i++)
        {
            var turned = odd[i] * Complex.FromPolarCoordinates(1, -Math.Tau * i / samples.Length);
            (samples[i], samples[i + half]) = (even[i] + turned, even[i] - turned);
        }
    }

    // Single moments

    const string Pieces = "H Bomb Horizontal; V Bomb Vertical; S Bomb Square; C Bomb Cross; O Bomb Color";

    static IEnumerable<Result> MeasureMoments()
    {
        var match = Hear("ggg", Settle);
        yield return new("four matches at once, above one", Hear("ggg rrr ggg rrr", Settle).Loud - match.Loud, "LU", AtMost: 5);

        var last = match;
        (string, string)[] blasts =
        [
            ("a rocket", "H"), ("a square bomb", "S"), ("a cross bomb", "C"),
            ("two rockets", "HV"), ("cross bomb and rocket", "CH"), ("two cross bombs", "CC"), ("two rainbows", "OO"),
        ];
        foreach (var (what, pieces) in blasts)
        {
            var heard = Hear(pieces, pieces.Length == 2
                ? Swap
                : static level => Engine.Instance.TriggerBombByClick(level.level.currentGrid.GetCellAt(Row, Column)!));
            yield return new($"{what} above a match", heard.Loud - match.Loud, "LU", AtLeast: last.Loud - match.Loud - 0.5);
            yield return new($"{what} above a match, without bass", heard.Small - match.Small, "LU", AtLeast: last.Small - match.Small - 1);
            last = heard;
        }
        var chain = Hear("CCCCC", Swap);
        yield return new("cross bombs that set off others: peak", chain.Peak, "dB", AtMost: 0);
    }

    const int Row = 4, Column = 1;

    static void Settle(LevelController level) => Engine.Instance.Run();

    static void Swap(LevelController level)
    {
        var board = level.level.currentGrid;
        (level.swapActiveCell, level.swapPassiveCell) = (board.GetCellAt(Row, Column), board.GetCellAt(Row, Column + 1));
        level.DoSwap();
    }

    /// <summary>
    /// Plays one moment on a board of nine by nine and measures it. Nothing matches there but what <paramref name="middle"/> puts into the middle:
    /// rows of pieces with blanks between them, the upper one first.
    /// </summary>
    static (double Loud, double Small, double Peak) Hear(string middle, Action<LevelController> act)
    {
        var cells = Enumerable.Range(0, 9).Select(static row => Enumerable.Range(0, 9).Select(col => "rbgy"[(col + 2 * (row % 2)) % 4]).ToArray()).ToArray();
        var rows = middle.Split(' ');
        for (var i = 0; i < rows.Length; i++) rows[i].CopyTo(cells[8 - Row + i].AsSpan(Column));

        using var stage = new RunningStage(Game.Options with { Seed = 1, FirstScene = null });
        new SceneObject("Pools").Add(new GameObjectPoolManager());
        var level = new LevelController
        {
            level = Boards.Level(string.Join(" / ", cells.Select(static row => string.Join(' ', row))), Pieces),
            board = new("Board"), PlayStep = LevelPlayStep.Playing,
        };
        new SceneObject("Level").Add(level);
        var effects = new SceneObject("Effects");
        level.board.Add(effects);
        new SceneObject("Effect Controller").Add(new EffectController { uiEffectsHolder = new("Flights"), gridEffectsHolder = effects });
        _ = SoundManager.Build();
        SoundManager.Instance!.OnSceneSwitched(SceneType.LevelScene);
        stage.Step(Frame, 60);
        var ear = new Ear(stage, 6);
        act(level);
        while (!ear.IsFull) ear.Step(Frame);
        return (Loudness.Of(ear.Effects, music: false), Loudness.Of(WithoutBass(ear.Effects), music: false), Peak(ear.Effects));
    }

    /// <summary>The sound as small loudspeakers play it, with next to nothing below 300 Hertz.</summary>
    static Sound WithoutBass(Sound sound)
    {
        var small = new Sound(sound.Seconds);
        var pull = 1 - MathF.Exp(-MathF.Tau * 300 / Sound.Rate);
        foreach (var (from, to) in new[] { (sound.Left, small.Left), (sound.Right, small.Right) })
        {
            float low = 0, lower = 0;
            for (var i = 0; i < from.Length; i++)
            {
                low += pull * (from[i] - low);
                lower += pull * (from[i] - low - lower);
                to[i] = from[i] - low - lower;
            }
        }
        return small;
    }
}
