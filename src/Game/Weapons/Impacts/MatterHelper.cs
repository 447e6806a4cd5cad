/*
 * Maps the name of a collider's physics material to a matter by case-sensitive search; hits and
 * objects are first reduced to their collider.
 */
namespace Pellan.Game;

/// <summary>What a thing is made of, by the material of its collider alone.</summary>
public static class MatterHelper
{
    /// <summary>
    /// Order decides: a name with both "Wood" and "Glass" in it gives Wood.
    /// </summary>
    static readonly (string part, MatterType matter)[] names =
    [
        ("Wood", MatterType.Wood), ("Glass", MatterType.Glass), ("Stone", MatterType.Stone), ("Fire", MatterType.Fire),
        ("Water", MatterType.Water),
    ];

    public static MatterType determineType(Collider c)
    {
        if (!c || !c.Material) return MatterType.Default;
        foreach (var (part, matter) in names)
            if (c.Material.Name.Contains(part)) return matter;
        // "Metal" ends here too, since no entry lists it.
        return MatterType.Default;
    }

    public static MatterType determineType(in Hit hit) => determineType(hit.Collider);
    public static MatterType determineType(SceneObject o) => determineType(o.Get<Collider>());
}
