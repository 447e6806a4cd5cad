using System.Numerics;

namespace Pellan.Game;

/// <summary>Finds the props of an open scene that hang in the air or have sunk into the terrain.</summary>
public static class PlacementCheck
{
    /// <summary>Metres of air that nobody notices.</summary>
    const float Gap = 0.12f;
    /// <summary>Of its height above its origin: what is sunk deeper is buried.</summary>
    const float MostSunk = 0.75f;

    /// <summary>Reports each with the file and line where it stands.</summary>
    public static void run(Scene scene)
    {
        var terrain = scene.Roots.Count > 0 ? Terrain.Around(scene.Roots[0]) : null;
        foreach (var root in scene.Roots) check(root, terrain);
    }

    /// <summary>Props are the static copies of templates. What the kit has put down stands where it should.</summary>
    static void check(SceneObject o, Terrain terrain)
    {
        if (!o.Active || o.Get<Row>() || o.Get<PolylineForestGen>()) return;
        if (o.Template == null || !o.IsStatic)
        {
            foreach (var child in o.Children) check(child, terrain);
            return;
        }
        var box = o.MeshBounds().Transformed(o.LocalToWorld);
        if (box.IsEmpty || touchesOthers(o, box)) return;
        float ground = terrain && terrain.Contains(o.Position) ? terrain.HeightAt(o.Position) : float.NegativeInfinity;
        if (box.Min.Y > ground + Gap) o.Report($"{o.Name} at {o.Position:0.#} floats in the air");
        else if (ground > float.Lerp(o.Position.Y, box.Max.Y, MostSunk)) o.Report($"{o.Name} at {o.Position:0.#} is buried in the ground");
    }

    /// <summary>On a floor, a table or a wall it is where it belongs, also in a cellar.</summary>
    static bool touchesOthers(SceneObject o, Bounds box)
    {
        var near = new List<Collider>();
        var reach = Bounds.FromCenter(box.Center, box.Size + new Vector3(2 * Gap));
        Physics.OverlapBox(reach, near, ~Layers.Mask("InvisibleWall"), triggers: false);
        return near.Exists(x => x.Object != o && !x.Object.IsBelow(o) && !x.Object.GetAbove<Terrain>());
    }
}
