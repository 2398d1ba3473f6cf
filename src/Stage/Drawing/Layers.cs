namespace Tolmira.Stage;

/// <summary>The sorting layers by name. An unknown one draws as "Default" and is logged once.</summary>
static class Layers
{
    sealed class Table
    {
        public readonly Dictionary<string, int> Index = [];
        public readonly int Default;

        public Table(IReadOnlyList<string> names)
        {
            for (var i = 0; i < names.Count; i++) Index.Add(names[i], i);
            Default = Index.GetValueOrDefault("Default");
        }
    }

    static readonly StageLocal<Table> table = new(() => new(RunningStage.Current.Options.Layers));

    public static int IndexOf(string? name)
    {
        var known = table.Value;
        if (name == null) return known.Default;
        if (known.Index.TryGetValue(name, out var index)) return index;
        Log.Write(LogKind.Warning, $"There is no sorting layer \"{name}\"; it draws as \"Default\".");
        return known.Index[name] = known.Default;
    }
}
