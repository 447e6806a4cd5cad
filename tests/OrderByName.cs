#nullable disable
using Xunit.Sdk;
using Xunit.v3;

[assembly: Parallelization(Mode = ParallelMode.None)]
[assembly: TestCollectionOrderer<OrderByName>, TestMethodOrderer<OrderByName>, TestCaseOrderer<OrderByName>]

/// <summary>The tests of one program share its one world. They take turns in the same order everywhere, so a failure comes again.</summary>
sealed class OrderByName : ITestCollectionOrderer, ITestMethodOrderer, ITestCaseOrderer
{
    IReadOnlyCollection<T> ITestCollectionOrderer.OrderTestCollections<T>(IReadOnlyCollection<T> collections) =>
        [.. collections.OrderBy(x => x.TestCollectionDisplayName.Split(" (")[0], StringComparer.Ordinal)];

    IReadOnlyCollection<T> ITestMethodOrderer.OrderTestMethods<T>(IReadOnlyCollection<T> methods) =>
        [.. methods.OrderBy(x => x.MethodName, StringComparer.Ordinal)];

    IReadOnlyCollection<T> ITestCaseOrderer.OrderTestCases<T>(IReadOnlyCollection<T> cases) =>
        [.. cases.OrderBy(x => x.TestCaseDisplayName, StringComparer.Ordinal)];
}
