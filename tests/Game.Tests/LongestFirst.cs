using Clipcaster.Game.Tests;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestCollectionOrderer<LongestFirst>]

namespace Clipcaster.Game.Tests;

/// <summary>
/// Begins with the classes marked as <c>[Collection(LongestFirst.Long)]</c>, whose tests live through weeks. Begun last, one of them
/// would keep one core busy while the others have nothing left to do.
/// </summary>
public sealed class LongestFirst : ITestCollectionOrderer
{
    public const string Long = "Long";

    public IReadOnlyCollection<T> OrderTestCollections<T>(IReadOnlyCollection<T> testCollections)
        where T : notnull, ITestCollection => [.. testCollections.OrderBy(collection => collection.TestCollectionDisplayName != Long)];
}
