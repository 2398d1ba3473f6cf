using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Tolmira.Tests.EndToEnd.LongestFirst", "Tolmira.Tests")]

namespace Tolmira.Tests.EndToEnd;

/// <summary>A played game takes as long as it takes: all other tests run beside it, and nobody waits for it at the end.</summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> all) =>
        all.OrderByDescending(static one => one.DisplayName.Contains(nameof(EndToEnd)));
}
