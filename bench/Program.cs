using System.Globalization;

namespace Tolmira.Bench;

/// <summary>Measures all subjects, or those named on the command line, and prints one table. Fails when a limit is missed.</summary>
static class Program
{
    /// <summary>What can be measured, by the names that the command line takes.</summary>
    static readonly Dictionary<string, Func<IEnumerable<Result>>> subjects = new(StringComparer.OrdinalIgnoreCase)
    {
        ["idle"] = IdleScene.Measure,
        ["engine"] = EngineLevels.Measure,
        ["start"] = StartTimes.Measure,
        ["board"] = FullBoard.Measure,
        ["pools"] = PoolGrowth.Measure,
        ["json"] = LevelList.Measure,
        ["actions"] = RunningActions.Measure,
        ["busy"] = BusyLevel.Measure,
        ["picture"] = FirstPicture.Measure,
        ["soak"] = Soak.Measure,
        ["mix"] = Mix.Measure,
    };

    static int Main(string[] names)
    {
        if (names is ["show", var program])
        {
            FirstPicture.Programs[program]();
            return 0;
        }
        if (names is ["--balance", .. var levels])
            return Balance.Run(levels);
        if (names.FirstOrDefault(name => !subjects.ContainsKey(name)) is { } unknown)
        {
            Console.Error.WriteLine($"No subject is called \"{unknown}\". There are: {string.Join(", ", subjects.Keys)}.");
            return 2;
        }
        var missed = false;
        foreach (var subject in names.Length > 0 ? names : [.. subjects.Keys])
            foreach (var result in subjects[subject]())
            {
                missed |= !result.Holds;
                Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                    $"{subject,-10} {result.What,-52} {result.Value,14:#,0.##} {result.Unit,-12} {result.Limit,-16} {(result.Holds ? "" : "MISSED")}").TrimEnd());
            }
        return missed ? 1 : 0;
    }
}

/// <summary>One line of the table, with the limits that the value has to keep, if any.</summary>
sealed record Result(string What, double Value, string Unit, double? AtLeast = null, double? AtMost = null)
{
    public bool Holds => !(Value < AtLeast) && !(Value > AtMost);
    public string Limit =>
        string.Create(CultureInfo.InvariantCulture, $"{(AtLeast is { } least ? $"≥ {least:#,0.##}" : "")}{(AtMost is { } most ? $"≤ {most:#,0.##}" : "")}");
}
