using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;

namespace Pellan.Engine;

/// <summary>
/// A solid shape. It belongs to the nearest object above it, or its own, that has a body, and stands for itself without one.
/// </summary>
public abstract class Collider : PhysicalPart
{
    static int lastNumber;

    /// <summary>In the order of making, to keep events and overlaps in the same order in every run.</summary>
    internal readonly int Number = ++lastNumber;

    // How it stands in the physical world at the moment; null outside.
    internal Solid solid;
    internal IDynamicTreeProxy entry;
    internal int entryLayer;
    internal bool entryTrigger;
    internal int touchedIn = -2;            // the last round of Reports that knows of it

    /// <summary>It counts as fixed, in the world or within a body that is not free, until it is moved for the first time.</summary>
    internal bool HasMoved;

    /// <summary>Its shape from before it was switched off: a soldier's gun is solid whenever he lies.</summary>
    internal ColliderShape spare;

    bool remake, trigger;
    PhysicsMaterial material;
    Vector3 scale;
    Pose place;

    /// <summary>Reports who is inside and stops nobody.</summary>
    [Stored]
    public bool Trigger { get => trigger; set => Set(ref trigger, value); }

    [Stored]
    public PhysicsMaterial Material { get => material; set => Set(ref material, value); }

    /// <summary>The body that carries this collider, or null.</summary>
    public Body Body => solid != null && !noted ? solid.Whole.Body : Object.GetAbove<Body>();

    /// <summary>The box around it in the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>The library's shape and its place in the object's axes, with the scale worked in. Null when there is nothing yet.</summary>
    internal abstract RigidBodyShape MakeShape(Vector3 scale, out Pose place);

    /// <summary>Only for meshes that are to be solid triangle by triangle.</summary>
    internal virtual MeshTree MakeTree(bool onFreeBody) => null;

    internal sealed override int Rank => 1;

    public sealed override void OnDisable()
    {
        Reports.Leave(this);
        if (entry is ColliderShape shape && this is not MeshCollider) spare = shape;
        if (solid != null) solid.Remove(this);
    }

    // Without a place in the physical world it waits for one, or flies as a bullet. A body that was moved takes it along by itself.
    internal sealed override void Moved(SceneObject moved, bool byFrame, bool atOnce)
    {
        if (solid == null) return;
        if ((object)solid.Body == null) solid.Follow(byFrame, atOnce);
        else if (!solid.Object.IsBelow(moved)) MoveWithinBody();
    }

    internal sealed override void LayerChanged() => Remake();

    /// <summary>Its shape, layer or kind is another one now.</summary>
    internal void Remake()
    {
        remake = true;
        Physics.Changed(this);
    }

    private protected void Set<T>(ref T field, T value)
    {
        if (Change(ref field, value, "collider")) Remake();
    }

    internal sealed override void Refresh()
    {
        if (!IsRunning) return;
        Moves.Watch(Object);
        var carrier = Carrier();
        if (carrier && carrier.Flying)
        {
            if (solid != null) solid.Remove(this);
            return;
        }
        var home = HomeOn(carrier ? carrier.solid : null);
        if (home != solid || remake || scale != Object.WorldScale)
        {
            if (solid != null && home != solid) solid.Remove(this);
            else if (solid != null) solid.TakeOut(this);
            if (remake || scale != Object.WorldScale) spare = null;
            remake = false;
            scale = Object.WorldScale;
            home.Add(this, place = PlaceIn(home));
        }
        else if ((object)home.Body != null) MoveWithinBody();
        home.Follow(byFrame: false, atOnce: true);
    }

    /// <summary>
    /// The body's solid, or one of its own. A drawer in a house needs one too: only a solid has a speed that pushes and carries.
    /// </summary>
    Solid HomeOn(Solid whole)
    {
        if (whole != null && (whole.Free || !HasMoved || (object)whole.Object == Object)) return whole;
        var own = solid != null && (object)solid.Body == null ? solid : new Solid(Object, null);
        own.BelongTo(whole);
        return own;
    }

    void MoveWithinBody()
    {
        var now = PlaceIn(solid);
        if (now.IsNear(place)) return;
        if (solid.Free) solid.Turn(this, place = now);
        else
        {
            HasMoved = true;
            Physics.Changed(this);
        }
    }

    Pose PlaceIn(Solid home) => (object)home.Object == Object ? Pose.Identity : Pose.Of(Object).From(Pose.Of(home.Object));

    Body Carrier()
    {
        for (var o = Object; (object)o != null; o = o.Parent)
        {
            var body = o.Get<Body>();
            if (body && body.IsRunning) return body;
        }
        return null;
    }
}
