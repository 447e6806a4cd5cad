using System.Numerics;
using System.Runtime.CompilerServices;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Pellan.Engine;

/// <summary>
/// One rigid thing in the physics library: a body with its colliders, or a collider on its own. A free one moves by itself and takes
/// its object along; any other follows its object.
/// </summary>
sealed partial class Solid
{
    const float Spare = 50;                     // the library multiplies the sides of a box, and that must stay measurable too

    public readonly SceneObject Object;
    public readonly Body Body;                  // null for a collider on its own
    public readonly RigidBody Rigid;
    public readonly List<Collider> Colliders = [];
    /// <summary>Its colliders that move by themselves. To the game they belong to this body like the others.</summary>
    public readonly List<Solid> Parts = [];

    /// <summary>Bodies that a joint holds to this one; they do not touch each other.</summary>
    public readonly List<Solid> Joined = [];

    public Vector3 SpeedBefore, SpinBefore;     // at the start of the present step
    public bool NearMesh;                       // has come near a concave mesh in this step
    public int HeardIn;                         // the step for which somebody last wanted to hear of its contacts
    public bool KeepsToGround;                  // walking, see Walker
    public int StandsFirmIn = -1;               // the last step in which it stood on firm ground or jumped off it, see Body.UnmovedBy

    Pose known;                                 // of the object, as the library has it
    Vector3 center;                             // of mass, in the object's axes; the library turns things about it
    float halfSize = 0.5f;
    int changedIn;                              // the step in or after which it last got another shape, or was set free or fixed

    public Solid(SceneObject o, Body body)
    {
        (Object, Body, Whole) = (o, body, this);
        known = stepped = goal = Pose.Of(o);
        Rigid = Physics.Library.CreateRigidBody();
        Rigid.Tag = this;
        Rigid.MotionType = MotionType.Static;
        Rigid.BeginCollide += PhysicsMaterial.Meet;
        Put(known);
        Physics.Solids++;
    }

    /// <summary>The solid that this is a part of, else itself.</summary>
    public Solid Whole { get; private set; }

    /// <summary>Moved by forces, not by its object.</summary>
    public bool Free { get; private set; }

    /// <summary>Not part of the fixed surroundings: such things are noticed by triggers.</summary>
    public bool Mobile => Free || (object)Body != null || Colliders[0].HasMoved;

    /// <summary>In this step it has neither moved nor changed.</summary>
    public bool Rests => (Free ? !stirring : !underway) && Time.StepCount - changedIn > 1;

    public Vector3 Center => center;

    public void SetFree(bool free)
    {
        if (Free == free) return;
        (Free, changedIn) = (free, Time.StepCount);
        if (free)
        {
            Stir();
            (spotSize, stepsOnSpot) = (SmallestSpot, 0);
            StopFollowing();
            ReleaseParts();
            Reweigh();
        }
        else Rigid.EnableCcd = false;
        Rigid.MotionType = free ? MotionType.Dynamic : MotionType.Static;
        if (free) KeepsAwake(Rigid.Island) = true;
        Put(known = stepped = goal = Pose.Of(Object));
        foreach (var c in Colliders) MeetAnew(c);
    }

    /// <summary>
    /// What is set free in the very step in which it would have fallen asleep hangs in the air, since the library takes it for awake.
    /// This mark of its own keeps it so.
    /// </summary>
    [UnsafeAccessor(UnsafeAccessorKind.Field, Name = "MarkedAsActive")]
    static extern ref bool KeepsAwake(Island island);

    /// <summary>Other pairs can meet now, and other meshes are hulls.</summary>
    void MeetAnew(Collider c)
    {
        if (c is MeshCollider || c.entry is not ColliderShape shape)
        {
            c.Remake();
            return;
        }
        Rigid.RemoveShape(shape, MassInertiaUpdateMode.Preserve);
        Rigid.AddShape(shape, MassInertiaUpdateMode.Preserve);
        Physics.Changed(c);
    }

    public void Add(Collider c, Pose place)
    {
        if (c.solid != this) Colliders.Add(c);
        (c.solid, changedIn) = (this, Time.StepCount);
        c.entryLayer = c.Object.Layer;
        c.entryTrigger = c.Trigger;
        if (c.Bounds is { IsEmpty: false } box && !c.Object.Takes(box.Size * Spare, "collider")) return;        // sizes and scales multiply
        if (c.MakeTree(Free) is { } tree)
        {
            var mesh = new MeshShape(c, tree, c.Object.WorldScale, place);
            mesh.Place(known);
            Physics.Library.DynamicTree.AddProxy(mesh, false);
            Physics.ByShape[mesh.Id] = c;
            c.entry = mesh;
        }
        else if (ShapeOf(c, place with { Position = place.Position - center }) is { } shape)
        {
            Rigid.AddShape(shape, MassInertiaUpdateMode.Preserve);
            Physics.ByShape[shape.ShapeId] = c;
            c.entry = shape;
            Reweigh();
        }
    }

    static ColliderShape ShapeOf(Collider c, Pose place)
    {
        if (c.spare is not { } kept)
            return c.MakeShape(c.Object.WorldScale, out var within) is { } inner ? new(c, inner, within, place) : null;
        c.spare = null;
        kept.Place(place);
        return kept;
    }

    /// <summary>A wheel or a turret moves within a free body. Its mass stays as it was: that is hardly felt, and costs much.</summary>
    public void Turn(Collider c, Pose place)
    {
        if (c.entry is not ColliderShape shape) return;
        shape.Place(place with { Position = place.Position - center });
        changedIn = Time.StepCount;
        Refit(shape);
        if (!Rigid.IsActive) Rigid.SetActivationState(true);
    }

    /// <summary>Makes a collider that moves by itself a part of a body, or of none.</summary>
    public void BelongTo(Solid whole)
    {
        if (Whole != this) Whole.Parts.RemoveQuickly(this);
        Whole = whole ?? this;
        whole?.Parts.Add(this);
    }

    /// <summary>Removes a collider's shape; it still belongs here.</summary>
    public void TakeOut(Collider c)
    {
        if (c.entry is MeshShape mesh)
        {
            foreach (var contact in Rigid.Contacts)
                if ((contact.Handle.Data.Key.Key1 & MeshShape.IdMask) == mesh.Id) Physics.Library.Remove(contact);
            Physics.Library.DynamicTree.RemoveProxy(mesh);
            Physics.ByShape.Remove(mesh.Id);
        }
        else if (c.entry is ColliderShape shape)
        {
            Rigid.RemoveShape(shape, MassInertiaUpdateMode.Preserve);
            Physics.ByShape.Remove(shape.ShapeId);
            Reweigh();
        }
        c.entry = null;
    }

    /// <summary>A collider on its own takes its solid with it.</summary>
    public void Remove(Collider c)
    {
        TakeOut(c);
        Colliders.RemoveQuickly(c);
        c.solid = null;
        if ((object)Body == null) Dissolve();
    }

    /// <summary>Out of the physical world. Colliders that stay switched on look for another carrier.</summary>
    public void Dissolve()
    {
        for (int i = Colliders.Count - 1; i >= 0; i--)
        {
            var c = Colliders[i];
            TakeOut(c);
            c.solid = null;
            if (c.IsRunning) Physics.Changed(c);
        }
        Colliders.Clear();
        if ((object)Body != null)
            foreach (var joint in Body.Joints) joint.Lose();
        Free = false;
        StopFollowing();
        ReleaseParts();
        BelongTo(null);
        Physics.Library.Remove(Rigid);
        Physics.Solids--;
    }

    void ReleaseParts()
    {
        while (Parts.Count > 0)
        {
            Physics.Changed(Parts[^1].Colliders[0]);
            Parts[^1].BelongTo(null);
        }
    }

    /// <summary>Where the library has a point of its object at the moment.</summary>
    public Vector3 PointOf(Vector3 local) =>
        (Vector3)Rigid.Position + Vector3.Transform(local * Object.WorldScale - center, Rigid.Orientation);

    public Vector3 VelocityAt(Vector3 point) => SpeedBefore + Vector3.Cross(SpinBefore, point - (Vector3)Rigid.Position);

    /// <summary>Places it without waking its neighbours or forgetting what it touches.</summary>
    void Put(Pose pose, bool anew = false)
    {
        ref var data = ref Rigid.Data;
        data.Position = pose.Point(center);
        data.Orientation = pose.Rotation;
        foreach (var shape in Rigid.Shapes) Refit(shape, anew);
        PlaceMeshes();
    }

    /// <summary>The library's tree keeps a roomy box for each shape. Sorting it in anew is dear, and needless while that fits.</summary>
    static void Refit(RigidBodyShape shape, bool anew = false)
    {
        var tree = Physics.Library.DynamicTree;
        shape.UpdateWorldBoundingBox();
        var room = tree.Nodes[((IDynamicTreeProxy)shape).NodePtr].ExpandedBox;
        if (anew || !room.Contains(shape.WorldBoundingBox)) tree.Update(shape);
    }

    void PlaceMeshes()
    {
        foreach (var c in Colliders)
        {
            if (c.entry is not MeshShape mesh) continue;
            mesh.Place(known);
            Physics.Library.DynamicTree.Update(mesh);
        }
    }
}
