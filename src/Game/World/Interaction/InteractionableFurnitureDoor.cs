using System.Numerics;

namespace Pellan.Game;

/// <summary>Turns about its object's origin, where the hinge is.</summary>
public class InteractionableFurnitureDoor : InteractionableFurnitureMoving
{
    const float Margin = 0.01f;                 // degrees
    const float TowardsTheLeaf = 0.5f;          // cosine

    public static readonly List<InteractionableFurnitureDoor> doors = [];

    /// <summary>How far it opens about each axis. From the first frame on, the angles of the open door in the world.</summary>
    public Vector3 openAngles;
    /// <summary>Degrees a second.</summary>
    public float openAngleSpeed = 90;

    /// <summary>In the world, from the first frame on.</summary>
    public Vector3 closedAngles;
    /// <summary>Its own account of how it stands: angles that are read back from a rotation can flip, and it would never arrive.</summary>
    public Vector3 angles;

    MeshRenderer mr;

    public override void OnCreate()
    {
        mr = Get<MeshRenderer>();
        NavIgnored.PutOn(Object);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        var turned = Object.EulerAngles - angles;           // a copy has all three from its original, which may stand otherwise
        (angles, closedAngles, openAngles) = (angles + turned, closedAngles + turned, openAngles + turned);
        doors.Add(this);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        doors.Remove(this);
    }

    protected override bool move(bool open) => rotateTowardsMarg(open ? openAngles : closedAngles);

    public bool rotateTowardsMarg(Vector3 target) => rotateTowards(target) < Margin;

    /// <summary>Answers how many degrees are left.</summary>
    public float rotateTowards(Vector3 target)
    {
        float step = openAngleSpeed * Time.Delta;
        angles = new(Maths.MoveTowardsAngle(angles.X, target.X, step), Maths.MoveTowardsAngle(angles.Y, target.Y, step),
            Maths.MoveTowardsAngle(angles.Z, target.Z, step));
        float left = MathF.Abs(Maths.DeltaAngle(angles.X, target.X)) + MathF.Abs(Maths.DeltaAngle(angles.Y, target.Y))
            + MathF.Abs(Maths.DeltaAngle(angles.Z, target.Z));
        Object.EulerAngles = angles;
        return left;
    }

    /// <summary>The nearest closed door in the way of somebody who walks forward.</summary>
    public static InteractionableFurnitureDoor findNearestClosedInDir(Vector3 position, Vector3 forward, float maxDist)
    {
        InteractionableFurnitureDoor nearest = null;
        float best = maxDist * maxDist;
        foreach (var door in doors)
        {
            if (!door.isClosed() || !door.mr || !door.mr.Mesh) continue;
            float distance = Vector3.DistanceSquared(door.Object.Position, position);
            if (distance >= best || MathF.Abs(Vector3.Dot(forward, door.throughAxis())) <= TowardsTheLeaf) continue;
            (best, nearest) = (distance, door);
        }
        return nearest;
    }

    /// <summary>Along its thinnest side.</summary>
    Vector3 throughAxis()
    {
        var size = mr.Mesh.Bounds.Size;
        var axis = size.Y <= size.X && size.Y <= size.Z ? Vector3.UnitY : size.X <= size.Z ? Vector3.UnitX : Vector3.UnitZ;
        return Object.Direction(axis);
    }
}
