using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Tells what was hit where one collider stands for a mesh of several materials: a short ray back into what is drawn finds
/// the material there, and its name tells the matter.
/// </summary>
public static class RayMeshFast
{
    const float Back = 0.5f;                    // the ray starts so far off the surface

    static readonly (string part, MatterType matter)[] renderNames =
    [
        ("glass", MatterType.Glass), ("door_diffuse", MatterType.Metal), ("aircos0002", MatterType.Metal), ("modern door", MatterType.Wood),
        ("antique door", MatterType.Wood), ("doorsrollup", MatterType.Metal), ("metal", MatterType.Metal), ("wood", MatterType.Wood),
        ("141_travertine", MatterType.Wood), ("rusted", MatterType.Metal),
    ];
    static readonly (string part, MatterType matter)[] physicsNames =
    [
        ("Metal", MatterType.Metal), ("Wood", MatterType.Wood), ("Rock", MatterType.Stone), ("Stone", MatterType.Stone),
        ("Water", MatterType.Water), ("Glass", MatterType.Glass),
    ];
    static readonly List<MeshRenderer> renderers = [];

    public static MatterType getMatterTypeForCollision(in Contact c) =>
        c.Points.Length == 0 ? MatterType.Default : getMatterTypeForContact(c.Points[0], c.Other);

    public static MatterType getMatterTypeForContact(in ContactPoint contact, Collider other)
    {
        var matter = getMatterTypeForMaterial(getMaterialForContact(contact, other));
        return matter == MatterType.Default ? getMatterTypeForMaterial(other.Material) : matter;
    }

    public static MatterType getMatterTypeForRaycastHit(in Hit h) => getMatterTypeForMaterial(getMaterialForRaycastHit(h));

    public static Material getMaterialForContact(in ContactPoint contact, Collider other) =>
        getMaterialForWorldRay(new(contact.Position + contact.Normal * (contact.Separation + Back), -contact.Normal), other.Object);

    public static Material getMaterialForRaycastHit(in Hit h) =>
        h.Collider ? getMaterialForWorldRay(new(h.Point + h.Normal * Back, -h.Normal), h.Object) : null;

    /// <summary>The material of the nearest triangle on the ray, or the one that everything there is made of.</summary>
    public static Material getMaterialForWorldRay(Ray nr, SceneObject root)
    {
        renderers.Clear();
        root.GetAllBelow(renderers, inactive: false);
        for (int i = renderers.Count - 1; i >= 0; i--)
            if (renderers[i].Object.Layer == MapDef.layer_decals || belongsToNon0Lod(renderers[i].Object, root)) renderers.RemoveAt(i);
        var box = new Bounds(nr.Origin, nr.Origin).With(nr.At(Back));
        box = new(box.Min - new Vector3(0.05f), box.Max + new Vector3(0.05f));
        float bd = float.MaxValue;
        Material best = null;
        foreach (var mr in renderers)
        {
            if (!mr.Bounds.Touches(box)) continue;
            var local = new Ray(mr.Object.InversePoint(nr.Origin), mr.Object.InverseVector(nr.Direction));
            collideRayMeshRenderer(local, mr, ref bd, ref best);
        }
        return best ? best : commonMaterial();
    }

    /// <summary>
    /// The ray is in the renderer's own space; distances count in lengths of its direction, so that all renderers compare.
    /// </summary>
    public static bool collideRayMeshRenderer(Ray r, MeshRenderer mr, ref float bd, ref Material best)
    {
        var mesh = UncombinedMeshRef.meshOf(mr);
        if (!mesh) return false;
        if (!MeshTree.Of(mesh).Ray(r.Origin, r.Direction, bd, out var triangle, out float distance, bothSides: true)) return best;
        bd = distance;
        var materials = mr.Materials;
        mesh.GetTriangle(triangle.Number, out int submesh);
        if (materials.Length > 0) best = materials[submesh < materials.Length ? submesh : 0];
        return best;
    }

    /// <summary>Whether something on the way up to the root is a coarser level of detail.</summary>
    public static bool belongsToNon0Lod(SceneObject t, SceneObject stop)
    {
        for (; t != stop && t.Parent && t.Parent != stop; t = t.Parent)
            if (t.Name.Length >= 4 && t.Name[^4..^1] == "LOD" && t.Name[^1] is '1' or '2' or '3') return true;
        return false;
    }

    public static MatterType getMatterTypeForMaterial(Material m) =>
        m ? find(renderNames, m.Name, StringComparison.OrdinalIgnoreCase) : MatterType.Default;

    public static MatterType getMatterTypeForMaterial(PhysicsMaterial m) =>
        m ? find(physicsNames, m.Name, StringComparison.Ordinal) : MatterType.Default;

    static MatterType find((string part, MatterType matter)[] names, string name, StringComparison rule)
    {
        foreach (var (part, matter) in names)
            if (name.Contains(part, rule)) return matter;
        return MatterType.Default;
    }

    static Material commonMaterial()
    {
        Material common = null;
        foreach (var mr in renderers)
        {
            var materials = mr.Materials;
            if (materials.Length != 1 || common && materials[0] != common) return null;
            common = materials[0];
        }
        return common;
    }
}
