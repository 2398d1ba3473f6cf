namespace Tolmira.Bake;

/// <summary>The instruments of <c>instruments.txt</c>. Notes that come again are played only once.</summary>
sealed class Band(IReadOnlyDictionary<string, Instrument> instruments)
{
    readonly Dictionary<(string, float, float, float), (float[] Left, float[]? Right)> played = [];

    public static IReadOnlyDictionary<string, Instrument> Read(string file) =>
        File.Exists(file) ? Recipe.ReadAll(file).ToDictionary(r => r.Name, r => new Instrument(r)) : new Dictionary<string, Instrument>();

    public void Play(Sound into, RecipeLine line, string name, float hertz, float toHertz, float seconds, float at, float level, float pan, bool loops)
    {
        if (!instruments.TryGetValue(name, out var instrument)) throw line.Fault($"there is no instrument \"{name}\".");
        seconds = MathF.Round(seconds, 3);
        if (!played.TryGetValue((name, hertz, toHertz, seconds), out var note))
        {
            var apart = MathF.Pow(2, instrument.Wide / 1200);
            note = instrument.Wide == 0 ? (instrument.Play(hertz, toHertz, seconds), null)
                : (instrument.Play(hertz * apart, toHertz * apart, seconds), instrument.Play(hertz / apart, toHertz / apart, seconds));
            played[(name, hertz, toHertz, seconds)] = note;
        }
        into.Add(note.Left, at, level, note.Right == null ? pan : Math.Max(pan - 0.6f, -1), loops);
        if (note.Right != null) into.Add(note.Right, at, level, Math.Min(pan + 0.6f, 1), loops);
    }
}
