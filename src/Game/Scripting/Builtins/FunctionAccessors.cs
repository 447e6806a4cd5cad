namespace Pellan.Game;

/// <summary>The functions that scripts call besides their own. Each family is a table in a file of its own.</summary>
public static class FunctionAccessors
{
    public static readonly BuiltIn[] list =
    [
        .. FlowBuiltIns.rows, .. TextBuiltIns.rows, .. StreamBuiltIns.rows, .. StorageBuiltIns.rows, .. DownloadBuiltIns.rows,
        .. MessageBuiltIns.rows, .. HealthBuiltIns.rows, .. PlayerBuiltIns.rows, .. EventBuiltIns.rows,
    ];

    public static readonly FunctionAccessorManager api =
        new(list.SelectMany(row => row.names.Select(name => new FunctionAccessor(name, row.call))));
}
