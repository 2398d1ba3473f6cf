using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Tolmira.Tests.EndToEnd.LongestFirst", "Tolmira.Tests")]

namespace Tolmira.Tests.EndToEnd;

/// <summary>Lets the tests begin first that play the whole program: they take longest, and all others run beside them.</summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> all) =>
        all.OrderByDescending(static one => one.DisplayName.Contains(nameof(EndToEnd)));
}
