namespace Tolmira.Bake;

/// <summary>The instruments of <c>instruments.txt</c>. A note that comes again is played in four takes, which then return in turn.</summary>
sealed class Band(IReadOnlyDictionary<string, Instrument> instruments)
{
    const int Takes = 4;

    readonly Dictionary<(string, Note), (float[] Left, float[]? Right)> played = [];
    readonly Dictionary<(string, Note), int> asked = [];

    public static IReadOnlyDictionary<string, Instrument> Read(string file) =>
        File.Exists(file) ? Recipe.ReadAll(file).ToDictionary(r => r.Name, r => new Instrument(r)) : new Dictionary<string, Instrument>();

    /// <param name="strength">The force of the stroke, usually 1. It changes the colour, too; <paramref name="level"/> only the volume.</param>
    public void Play(Sound into, RecipeLine line, string name, float hertz, float toHertz, float seconds, float at, float level, float strength, float pan, bool loops = false)
    {
        if (!instruments.TryGetValue(name, out var instrument)) throw line.Fault($"there is no instrument \"{name}\".");
        var wanted = new Note(hertz, toHertz, instrument.RingsOn && toHertz == hertz ? 0 : MathF.Round(seconds, 3), MathF.Round(Math.Clamp(strength, 0.4f, 1.6f) * 5) / 5, 0);
        var take = asked[(name, wanted)] = (asked.GetValueOrDefault((name, wanted)) + 1) % Takes;
        wanted = wanted with { Take = take };
        if (!played.TryGetValue((name, wanted), out var note)) note = played[(name, wanted)] = instrument.Play(wanted);
        into.Add(note.Left, at, level * strength, note.Right == null ? pan : Math.Max(pan - 0.6f, -1), loops);
        if (note.Right != null) into.Add(note.Right, at, level * strength, Math.Min(pan + 0.6f, 1), loops);
    }
}
