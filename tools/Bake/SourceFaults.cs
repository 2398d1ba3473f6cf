using System.Collections.Concurrent;

namespace Tolmira.Bake;

/// <summary>Something in a source that a person has to mend.</summary>
sealed class SourceFault(string file, int line, string reason) : Exception($"{file}({line}): {reason}")
{
    public string File { get; } = file;
    public int Line { get; } = Math.Max(1, line);
    public string Reason { get; } = reason;
}

/// <summary>All faults of a run, so that nobody mends them one build at a time.</summary>
sealed class SourceFaults(IEnumerable<SourceFault> all) : Exception
{
    public IReadOnlyList<SourceFault> All { get; } = [.. all.OrderBy(f => f.File, StringComparer.Ordinal).ThenBy(f => f.Line)];

    public override string Message => string.Join('\n', All.Select(f => f.Message));

    /// <summary>Works on all sources side by side, in their order; throws once at the end when some are broken.</summary>
    public static TResult[] Gather<TSource, TResult>(IReadOnlyList<TSource> sources, Func<TSource, TResult> work) =>
        Gather(sources, (source, _) => work(source));

    public static TResult[] Gather<TSource, TResult>(IReadOnlyList<TSource> sources, Func<TSource, int, TResult> work)
    {
        var faults = new ConcurrentBag<SourceFault>();
        var results = new TResult[sources.Count];
        Parallel.For(0, sources.Count, i =>
        {
            try { results[i] = work(sources[i], i); }
            catch (SourceFault fault) { faults.Add(fault); }
            catch (SourceFaults found) { foreach (var fault in found.All) faults.Add(fault); }
        });
        return faults.IsEmpty ? results : throw new SourceFaults(faults);
    }
}
