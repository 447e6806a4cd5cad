using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// A street of the town along its outline: even ground, asphalt, pavements, a lane each way and the passers-by's nodes.
/// Streets that share a node cross there; each must end at another. Traffic keeps to the right.
/// </summary>
[Needs<Polyline>]
public class Street : Component, ITerrainEdit
{
    /// <summary>Metres from kerb to kerb.</summary>
    public float width = 8;
    /// <summary>Metres on each side.</summary>
    public float pavement = 2;

    /// <summary>Of all streets; the first one keeps them.</summary>
    [NotStored] public List<Vector3> junctions = [];

    bool isBuilt;

    public TerrainStage Stage => TerrainStage.Shape;

    float overall => width + 2 * pavement;

    public void Edit(Terrain terrain)
    {
        if (Course.of(this, 2) is not { } course) return;
        var shape = new GroundShape { mode = GroundShapeMode.Smooth, width = overall + 2 };
        Object.Attach(shape);
        shape.Edit(terrain);
        new Patch(course, overall).clear(terrain);
    }

    /// <summary>The first builds them all.</summary>
    public override void OnCreate()
    {
        if (isBuilt) return;
        var streets = World.All<Street>().FindAll(x => x.Object.Scene == Object.Scene);
        streets.ForEach(x => x.isBuilt = true);
        streets.RemoveAll(x => !x.isSound());
        if (StreetPlan.of(streets) is not { } plan) return;
        junctions = [.. plan.places.Where(x => x.isJunction).Select(x => x.at)];
        streets.ForEach(x => x.layAsphalt());
        new StreetPavements(plan, Object, World.First<PedsManager>()).build();
        if (World.First<RoadsManager>() is var traffic && traffic) new StreetLanes(plan, traffic.Object).build();
    }

    /// <summary>A new child with an outline through these places of the world, and a cross-section drawn along it.</summary>
    public static void sweep(SceneObject parent, IEnumerable<Vector3> way, bool closed, Sweep piece) =>
        outline(piece.material.Name, parent, way, closed).Object.Attach(piece);

    public static Polyline outline(string name, SceneObject parent, IEnumerable<Vector3> way, bool closed)
    {
        var o = new SceneObject(name, parent);
        var line = new Polyline { nodes = [.. way.Select(o.InversePoint)], bCloseLoop = closed };
        o.Attach(line);
        return line;
    }

    bool isSound()
    {
        if (width >= 6 && pavement >= 1) return Course.of(this, 2) != null;
        Report("a street is at least 6 m wide, and its pavement 1 m");
        return false;
    }

    /// <summary>It reaches below the pavements and past both ends, so that no corner is left bare.</summary>
    void layAsphalt()
    {
        var course = Course.of(this, 2);
        List<Vector3> way = [.. course.points];
        if (!course.isClosed)
        {
            way[0] -= course.directionAt(0) * (width / 2);
            way[^1] += course.directionAt(course.length) * (width / 2);
        }
        float half = overall / 2 - 0.1f;
        sweep(Object, way, course.isClosed, new Sweep
        {
            profile = [new(-half, 0.02f), new(half, 0.02f)], material = Resources.Get<Material>("Road_Asphalt"), solid = false,
        });
    }
}
