using Tolmira.Stage;

namespace Tolmira.Bake;

/// <summary>
/// Makes clips of what lies below <c>content/sound</c>: one of each <c>[name]</c> in a <c>.clips</c> table, one of each <c>.score</c>.
/// </summary>
static class ClipBaker
{
    /// <summary>One clip to be: where it belongs, all it is made from, and how.</summary>
    /// <param name="Loud">Decibels above or below a match or, for music, a level's music.</param>
    /// <param name="Due">Seconds until its loudest moment, when the picture wants that late.</param>
    public sealed record Plan(string Path, string File, string MadeFrom, Func<Sound> Play, float Loud = 0, float Due = 0)
    {
        public bool IsMusic => Path.StartsWith("Musics/", StringComparison.Ordinal);
    }

    static readonly string maker = string.Concat(typeof(ClipBaker).Assembly.GetManifestResourceNames().Order(StringComparer.Ordinal).Select(static name =>
        new StreamReader(typeof(ClipBaker).Assembly.GetManifestResourceStream(name)!).ReadToEnd()));

    public static void Bake(string folder, Cache cache, BakedContent content, Output output)
    {
        foreach (var (plan, clip) in SourceFaults.Gather(Plans(folder), plan => (plan, cache.Get(plan.MadeFrom, () => PackedSound.Pack(plan.Play()), maker))))
        {
            content.Clips.Add(new(plan.Path, PackedSound.SecondsOf(clip), plan.Loud));
            output.Add(BakedContent.ClipFile(output.Folder, plan.Path), clip);
        }
    }

    /// <summary>All clips that are to be made: the scores first, because they take longest.</summary>
    public static IReadOnlyList<Plan> Plans(string folder)
    {
        var bandFile = Path.Combine(folder, "instruments.txt");
        var players = Band.Read(bandFile);
        var instruments = File.Exists(bandFile) ? File.ReadAllText(bandFile) : "";
        var plans = new List<Plan>();
        foreach (var file in Sources.Find(folder, "*.score"))
            plans.Add(new(Sources.PathOf(folder, file), file, instruments + File.ReadAllText(file), () => new Score(Recipe.ReadAll(file)).Play(players)));
        foreach (var file in Sources.Find(folder, "*.clips"))
            foreach (var recipe in Recipe.ReadAll(file))
            {
                var path = Path.Combine(Path.GetDirectoryName(Path.GetRelativePath(folder, file))!, recipe.Name).Replace('\\', '/');
                if (plans.Any(p => p.Path.Equals(path, StringComparison.OrdinalIgnoreCase))) throw recipe.Head.Fault($"there are two clips \"{path}\".");
                float loud = recipe.Head.Number("loud"), due = recipe.Head.Number("due");
                plans.Add(new(path, file, instruments + path + recipe.Source, () => ShortClip.Play(recipe, new(players), loud, path.StartsWith("Musics/", StringComparison.Ordinal)), loud, due));
            }
        return plans;
    }
}
