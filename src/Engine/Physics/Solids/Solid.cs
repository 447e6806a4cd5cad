using System.Numerics;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>
/// One rigid thing in the physics library: a body with its colliders, or a collider on its own. A free one moves by itself and takes
/// its object along; any other follows its object.
/// </summary>
sealed partial class Solid
{
    public readonly SceneObject Object;
    public readonly Body Body;                  // null for a collider on its own
    public readonly RigidBody Rigid;
    public readonly List<Collider> Colliders = [];

    /// <summary>Bodies that a joint holds to this one; they do not touch each other.</summary>
    public readonly List<Solid> Joined = [];

    public Vector3 SpeedBefore, SpinBefore;     // at the start of the present step
    public bool NearMesh;                       // has come near a concave mesh in this step
    public int HeardIn;                         // the step for which somebody last wanted to hear of its contacts
    public bool KeepsToGround;                  // walking, see Walker

    Pose known;                                 // of the object, as the library has it
    Vector3 center;                             // of mass, in the object's axes; the library turns things about it
    float halfSize = 0.5f;
    bool massChanged;

    public Solid(SceneObject o, Body body)
    {
        (Object, Body) = (o, body);
        known = stepped = goal = Pose.Of(o);
        Rigid = Physics.Library.CreateRigidBody();
        Rigid.Tag = this;
        Rigid.MotionType = MotionType.Static;
        Rigid.BeginCollide += PhysicsMaterial.Meet;
        Put(known);
        Physics.Solids++;
    }

    /// <summary>Moved by forces, not by its object.</summary>
    public bool Free { get; private set; }

    /// <summary>Not part of the fixed surroundings: such things are noticed by triggers.</summary>
    public bool Mobile => Free || (object)Body != null || Colliders[0].HasMoved;

    public Vector3 Center => center;

    public void SetFree(bool free)
    {
        if (Free == free) return;
        Free = free;
        if (free)
        {
            Physics.Free.Add(this);
            Physics.Followers.Remove(this);
            underway = false;
            Reweigh();
        }
        else
        {
            Physics.Free.Remove(this);
            Rigid.EnableCcd = false;
        }
        Rigid.MotionType = free ? MotionType.Dynamic : MotionType.Static;
        Put(known = stepped = goal = Pose.Of(Object));
        foreach (var c in Colliders) c.Remake();            // other pairs can meet now, and other meshes are hulls
    }

    public void Add(Collider c, Pose place)
    {
        if (c.solid != this) Colliders.Add(c);
        c.solid = this;
        c.entryLayer = c.Object.Layer;
        c.entryTrigger = c.Trigger;
        if (c.MakeTree(Free) is { } tree)
        {
            var mesh = new MeshShape(c, tree, c.Object.WorldScale, place);
            mesh.Place(known);
            Physics.Library.DynamicTree.AddProxy(mesh, false);
            Physics.ByShape[mesh.Id] = c;
            c.entry = mesh;
        }
        else if (c.MakeShape(c.Object.WorldScale, out var within) is { } inner)
        {
            within = within.In(place);
            var shape = new ColliderShape(c, inner, within with { Position = within.Position - center });
            Rigid.AddShape(shape, MassInertiaUpdateMode.Preserve);
            Physics.ByShape[shape.ShapeId] = c;
            c.entry = shape;
            Reweigh();
        }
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
        Colliders.Remove(c);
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
        if (Free) Physics.Free.Remove(this);
        Free = false;
        Physics.Followers.Remove(this);
        Physics.Library.Remove(Rigid);
        Physics.Solids--;
    }

    /// <summary>Its mass or its shapes are others now.</summary>
    public void Reweigh()
    {
        if (massChanged) return;
        massChanged = true;
        Physics.Reweighed.Add(this);
    }

    /// <summary>Mass, its center and how it resists turning, from the volumes of the colliders.</summary>
    public void UpdateMass()
    {
        massChanged = false;
        if (!Free) return;
        float volume = 0;
        var middle = Vector3.Zero;
        halfSize = float.MaxValue;
        foreach (var c in Colliders)
        {
            if (c.entryTrigger || c.entry is not ColliderShape shape) continue;
            shape.CalculateMassInertia(out _, out var com, out float part);
            volume += part;
            middle += (com + center) * part;
            var size = shape.WorldBoundingBox.Max - shape.WorldBoundingBox.Min;
            halfSize = Math.Min(halfSize, Math.Min(size.X, Math.Min(size.Y, size.Z)) / 2);
        }
        MoveCenter(Body.GivenCenter ?? (volume > 0 ? middle / volume : Vector3.Zero));
        var inertia = JSymmetricMatrix.Zero;
        foreach (var c in Colliders)
        {
            if (c.entryTrigger || c.entry is not ColliderShape shape) continue;
            shape.CalculateMassInertia(out var part, out _, out _);
            inertia += part;
        }
        if (volume > 0) Rigid.SetMassInertia(inertia * (Body.Mass / volume), Body.Mass);
        else Rigid.SetMassInertia(JSymmetricMatrix.Identity * (0.1f * Body.Mass), Body.Mass);
    }

    void MoveCenter(Vector3 to)
    {
        var shift = to - center;
        if (shift.LengthSquared() < 1e-10f) return;
        center = to;
        foreach (var c in Colliders)
            if (c.entry is ColliderShape shape) shape.Translation -= shift;
        var way = Vector3.Transform(shift, known.Rotation);
        Rigid.Velocity += (JVector)Vector3.Cross(Rigid.AngularVelocity, way);
        Rigid.Position += way;
        Body.RefreshJoints();                               // the library counts their anchors from the center
    }

    /// <summary>Where the library has a point of its object at the moment.</summary>
    public Vector3 PointOf(Vector3 local) =>
        (Vector3)Rigid.Position + Vector3.Transform(local * Object.WorldScale - center, Rigid.Orientation);

    public Vector3 VelocityAt(Vector3 point) => SpeedBefore + Vector3.Cross(SpinBefore, point - (Vector3)Rigid.Position);

    /// <summary>Places it without waking its neighbours or forgetting what it touches.</summary>
    void Put(Pose pose)
    {
        ref var data = ref Rigid.Data;
        data.Position = pose.Point(center);
        data.Orientation = pose.Rotation;
        foreach (var shape in Rigid.Shapes) Physics.Library.DynamicTree.Update(shape);
        PlaceMeshes();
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
