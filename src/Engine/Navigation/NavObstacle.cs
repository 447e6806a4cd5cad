using System.Numerics;

namespace Pellan.Engine;

public enum NavObstacleShape { Capsule, Box }

/// <summary>
/// Something in the way that may move or break. The colliders on and below its object are no part of the mesh. While it carves,
/// the mesh has a hole there and ways lead around it; otherwise agents only step aside.
/// </summary>
public sealed class NavObstacle : Component
{
    /// <summary>It has moved when it is so many metres from where it was.</summary>
    const float Moved = 0.1f;

    public NavObstacleShape Shape = NavObstacleShape.Box;
    public Vector3 Center;
    /// <summary>Of the box, or of the box around the capsule.</summary>
    public Vector3 Size = Vector3.One;
    public bool Carving;
    public bool CarveOnlyStationary = true;
    /// <summary>Seconds that it must lie still after it has moved.</summary>
    public float TimeToStationary = 0.5f;

    Cutter hole;
    bool known, holeIsBehind, poseIsNew = true;
    float stillFor;

    internal Footprint Footprint;

    /// <summary>Agents must look out for it by themselves.</summary>
    internal bool IsLoose => known && hole == null;

    /// <summary>Gives an object a carving obstacle around its solid colliders, unless it has one or they stop nobody.</summary>
    public static void PutOn(SceneObject o)
    {
        if (o.GetAbove<NavObstacle>() || IsDoorLeaf(o)) return;
        var box = Bounds.Empty;
        foreach (var collider in o.GetAllBelow<Collider>(inactive: false))
        {
            if (!SceneGround.IsSolid(collider)) continue;
            var (mesh, toWorld) = SceneGround.ShapeOf(collider);
            if (mesh) box = box.With(mesh.Bounds.Transformed(toWorld * o.WorldToLocal));
        }
        if (box.IsEmpty) return;
        var obstacle = o.Add<NavObstacle>();
        (obstacle.Center, obstacle.Size, obstacle.Carving) = (box.Center, box.Size, true);
    }

    /// <summary>A body that swings about an upright hinge is pushed open by whoever walks through.</summary>
    static bool IsDoorLeaf(SceneObject o) =>
        o.GetAbove<NavIgnored>() || o.Get<HingeJoint>() is var hinge && hinge && MathF.Abs(o.Direction(hinge.Axis).Normalized().Y) > 0.9f;

    public override void OnEnable() => Navigation.Obstacles.Add(this);

    public override void OnDisable()
    {
        Navigation.Obstacles.Remove(this);
        if (hole != null) Navigation.Abandon(hole);
        (hole, known) = (null, false);
    }

    internal override bool WatchesPose => true;
    internal override void PoseChanged() => poseIsNew = true;

    /// <summary>Looks where it is. One that is seen for the first time counts as lying still.</summary>
    internal void Watch()
    {
        if (known && !poseIsNew)
        {
            stillFor += Time.Delta;
            return;
        }
        var now = Footprint.Of(Object, Center, Size);
        if (!now.IsFinite) return;
        poseIsNew = false;
        if (known && now.DistanceTo(Footprint) < Moved) stillFor += Time.Delta;
        else (Footprint, stillFor, known, holeIsBehind) = (now, known ? 0 : TimeToStationary, true, true);
    }

    /// <summary>Brings its hole up to date. False when there was nothing to do.</summary>
    internal bool Carve(NavMesh mesh)
    {
        bool carves = known && Carving && (!CarveOnlyStationary || stillFor >= TimeToStationary);
        if (carves ? hole != null && !holeIsBehind : hole == null) return false;
        var old = hole;
        (hole, holeIsBehind) = (carves ? MakeHole() : null, false);
        mesh.Exchange(old, hole);
        return true;
    }

    /// <summary>It blocks the ground from which one can neither step over it nor pass below.</summary>
    Cutter MakeHole() => new(Shape == NavObstacleShape.Box ? Footprint.Rectangle(NavGrid.Radius) : Footprint.Octagon(NavGrid.Radius),
        Footprint.Bottom - NavGrid.Height, Footprint.Top - NavGrid.Step, Cutter.Hole);
}
