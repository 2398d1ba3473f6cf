using Tolmira.Stage;

namespace Tolmira.Bake;

/// <summary>Recipes and scores below <c>content/sound</c> become clips: one for each <c>[name]</c> of a <c>.clips</c> table, one for each <c>.score</c>.</summary>
static class ClipBaker
{
    /// <summary>One clip to be: where it belongs, all it is made from, and how.</summary>
    public sealed record Plan(string Path, string File, string MadeFrom, Func<Sound> Play)
    {
        public bool IsMusic => Path.StartsWith("Musics/", StringComparison.Ordinal);
    }

    public static void Bake(string folder, Cache cache, BakedContent content, Output output)
    {
        var clips = SourceFaults.Gather(Plans(folder), plan => (plan.Path, Wave: cache.Get(plan.MadeFrom, () => plan.Play().Save(stereo: plan.IsMusic)), Bytes: plan.IsMusic ? 4f : 2f));
        foreach (var (path, wave, bytes) in clips)
        {
            content.Clips.Add(new(path, (wave.Length - 44) / bytes / Sound.Rate));
            output.Add(BakedContent.ClipFile(output.Folder, path), wave);
        }
    }

    /// <summary>Scores first: they take longest.</summary>
    public static IReadOnlyList<Plan> Plans(string folder)
    {
        var bandFile = Path.Combine(folder, "instruments.txt");
        var band = Band.Read(bandFile);
        var instruments = File.Exists(bandFile) ? File.ReadAllText(bandFile) : "";
        var plans = new List<Plan>();
        foreach (var file in Sources.Find(folder, "*.score"))
            plans.Add(new(Sources.PathOf(folder, file), file, instruments + File.ReadAllText(file), () => new Score(Recipe.ReadAll(file)).Play(new(band))));
        foreach (var file in Sources.Find(folder, "*.clips"))
            foreach (var recipe in Recipe.ReadAll(file))
            {
                var path = Path.Combine(Path.GetDirectoryName(Path.GetRelativePath(folder, file))!, recipe.Name).Replace('\\', '/');
                if (plans.Any(p => p.Path.Equals(path, StringComparison.OrdinalIgnoreCase))) throw recipe.Head.Fault($"there are two clips \"{path}\".");
                plans.Add(new(path, file, instruments + path + recipe.Source, () => ShortClip.Play(recipe, new(band), path.StartsWith("Musics/", StringComparison.Ordinal))));
            }
        return plans;
    }
}
