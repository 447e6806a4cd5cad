namespace Pellan.Engine;

/// <summary>The physical world: one fixed step at a time, queries at any moment.</summary>
public static partial class Physics
{
    internal static void Step() { }
}
