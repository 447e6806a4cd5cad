using System.Numerics;

namespace Pellan.Engine;

/// <summary>The physical world: one fixed step at a time, queries at any moment.</summary>
public static partial class Physics
{
    internal static void Step() { }

    /// <summary>Two bodies or lone colliders that pass through each other from now on, such as a bullet and who fired it.</summary>
    public static void IgnorePair(Collider a, Collider b, bool ignore = true) { }
}
