using System.Numerics;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>
/// One rigid thing in the physics library: a body with its colliders, or a collider on its own. A free one moves by itself and takes
/// its object along; any other follows its object.
/// </summary>
sealed class Solid
{
    const float Jump = 1, MaxSpin = 30;         // metres that no follower moves within a step; radians a second
    const int RestingSteps = 25;                // after these a follower counts as part of the ground again

    public readonly SceneObject Object;
    public readonly Body Body;                  // null for a collider on its own
    public readonly RigidBody Rigid;
    public readonly List<Collider> Colliders = [];

    /// <summary>Bodies that a joint holds to this one; they do not touch each other.</summary>
    public readonly List<Solid> Joined = [];
    public readonly List<FixedJoint> Joints = [];

    public Vector3 SpeedBefore, SpinBefore;     // at the start of the present step
    public bool NearMesh;                       // has come near a concave mesh in this step
    public int HeardIn;                         // the step for which somebody last wanted to hear of its contacts
    public bool KeepsToGround;                  // walking, see Walker

    Pose known;                                 // of the object, as the library has it
    Pose stepped;                               // of a follower after the last step
    Pose goal;                                  // and after this one
    Vector3 center;                             // of mass, in the object's axes; the library turns things about it
    Vector3 middleBefore;                       // where the center was before the step
    float halfSize = 0.5f;
    int stillSteps, writtenIn = -1, movedIn = -2;
    bool underway, massChanged;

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
            known = Pose.Of(Object);
            Put(known);
            Rigid.MotionType = MotionType.Dynamic;
            Reweigh();
        }
        else
        {
            Physics.Free.Remove(this);
            Rigid.MotionType = MotionType.Static;
            Rigid.EnableCcd = false;
            known = stepped = goal = Pose.Of(Object);
            Put(known);
        }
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
        while (Joints.Count > 0) Joints[^1].Lose();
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
    }

    /// <summary>Its object was moved, or may have been.</summary>
    public void Follow(bool byStep)
    {
        var pose = Pose.Of(Object);
        if (pose == known) return;
        if (Free)
        {
            known = pose;
            Rigid.Data.Orientation = pose.Rotation;
            Rigid.Position = pose.Point(center);
            return;
        }
        if (!Physics.Stepping) Put(known = pose);           // a query must see it there; a step starts from where it was
        stillSteps = 0;
        movedIn = byStep ? -2 : Time.FrameCount;
        if (underway) return;
        underway = true;
        Physics.Followers.Add(this);
        if (Mobile) return;
        Colliders[0].HasMoved = true;
        Put(known);                                         // triggers take notice of it from now on
    }

    /// <summary>Sends a follower on its way: it pushes what stands there and carries what stands on it. False when it has come to rest.</summary>
    public bool Depart()
    {
        var target = Pose.Of(Object);
        if (known != stepped) Put(known = stepped);         // queries have seen it further on already
        if (target == stepped)
        {
            if (stillSteps == 0) Stop();
            if (++stillSteps < RestingSteps) return true;
            Rigid.MotionType = MotionType.Static;
            return underway = false;
        }
        stillSteps = 0;
        // What a frame moves is spread over time, or lifts would jerk whenever frames and steps do not fall together.
        goal = Time.FrameCount - movedIn <= 1 ? Pose.Lerp(stepped, target, Time.StepShare) : target;
        if ((goal.Position - stepped.Position).LengthSquared() > Jump * Jump)
        {
            Stop();
            known = stepped = goal = target;
            Put(target);
            Rigid.Position = Rigid.Position;                // wakes what stood on it
            return true;
        }
        if (Rigid.MotionType == MotionType.Static) Rigid.MotionType = MotionType.Kinematic;
        Rigid.Velocity = SpeedBefore = (goal.Point(center) - (Vector3)Rigid.Position) / Time.Step;
        Rigid.AngularVelocity = SpinBefore = Pose.Spin(stepped.Rotation, goal.Rotation, Time.Step);
        return true;
    }

    void Stop()
    {
        SpeedBefore = SpinBefore = Vector3.Zero;
        if (Rigid.MotionType == MotionType.Kinematic) Rigid.Velocity = Rigid.AngularVelocity = JVector.Zero;
    }

    public void Arrive()
    {
        if (stillSteps > 0) return;
        known = stepped = goal;
        ref var data = ref Rigid.Data;
        data.Position = known.Point(center);
        data.Orientation = known.Rotation;
        PlaceMeshes();
    }

    /// <summary>What the game asked of a free body since the last step.</summary>
    public void Prepare()
    {
        Body.Prepare(Rigid);
        middleBefore = Rigid.Position;
        NearMesh = false;
        bool awake = Rigid.IsActive;
        SpeedBefore = awake ? Rigid.Velocity : Vector3.Zero;
        SpinBefore = awake ? Rigid.AngularVelocity : Vector3.Zero;
        if (awake) Rigid.EnableCcd = Joined.Count == 0 && SpeedBefore.Length() * Time.Step > halfSize;
    }

    public void Finish()
    {
        if (!Rigid.IsActive) return;
        if (!float.IsFinite(((Vector3)Rigid.Position).LengthSquared() + ((Vector3)Rigid.AngularVelocity).LengthSquared()))
        {
            Log.Error($"{Object.Path} was given a force or speed that is no number");
            Rigid.Velocity = Rigid.AngularVelocity = JVector.Zero;
            Rigid.Data.Orientation = known.Rotation;
            Rigid.Position = known.Point(center);
            return;
        }
        if (NearMesh) StayInFront();
        float spin = ((Vector3)Rigid.AngularVelocity).Length();
        if (spin > MaxSpin) Rigid.AngularVelocity *= MaxSpin / spin;
        Write();
    }

    /// <summary>
    /// Triangles are solid from the front only: what a heavy blow drives halfway through a floor would fall on below it. So no center ever
    /// passes a triangle.
    /// </summary>
    void StayInFront()
    {
        Vector3 middle = Rigid.Position;
        if (!MeshContacts.Cross(this, middleBefore, middle, out var point, out var normal)) return;
        Rigid.Position = point + normal * Math.Min(halfSize / 2, 0.01f);
        Vector3 speed = Rigid.Velocity;
        Rigid.Velocity = speed - normal * Math.Min(0, Vector3.Dot(speed, normal));
    }

    /// <summary>Gives the object the pose that the step led to, after the bodies above it.</summary>
    public void Write()
    {
        if (writtenIn == Time.StepCount) return;
        writtenIn = Time.StepCount;
        for (var o = Object.Parent; (object)o != null; o = o.Parent)
        {
            var above = o.Get<Body>();
            if (!above || above.solid is not { Free: true, Rigid.IsActive: true } solid) continue;
            solid.Write();
            break;
        }
        Quaternion turn = Body.FreezeRotation ? known.Rotation : Rigid.Orientation;
        var position = (Vector3)Rigid.Position - Vector3.Transform(center, turn);
        if (Body.FreezeRotation) Object.Position = position;
        else Object.SetPose(position, turn);
        known = Pose.Of(Object);
    }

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
