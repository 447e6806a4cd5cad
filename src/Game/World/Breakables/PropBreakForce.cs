using System.Numerics;

namespace Pellan.Game;

/// <summary>A lamp post, a road sign, a bench, a young tree: stands without a body until a vehicle or a blast knocks it over.</summary>
public class PropBreakForce : Component
{
    const float Mass = 100, Damping = 0.75f, TrunkWidth = 0.2f;
    const float Rebound = 1.3f;             // times the speed of the vehicle: it gets out of the way
    const float Toppling = 0.3f;            // radians for each metre that it is pushed
    const float Under = -0.2f;              // how far a push points down that comes from what stands on it

    AudioSource audioSrc;
    Body rb;
    FixedJoint fj;

    public override void OnFirstFrame()
    {
        audioSrc = Object.GetOrAdd<AudioSource>();
        rb = Get<Body>();
        if (rb) Log.Error($"[{Object.Name}] From now on, prop break forces might not have rigidbody from spawn (optimization)");
        fj = Get<FixedJoint>();
    }

    public override void OnContactBegin(Contact contact)
    {
        if (!contact.Object.GetAbove<BaseVehicle>()) return;
        audioSrc.PlayOnce(AudioRef_KnockTrafficLamp.getClipSafe());
        bool stood = !rb;
        deleteJoint();
        if (stood && contact.Body) giveWay(contact.Body, contact.RelativeVelocity);
    }

    /// <summary>It does not carry a vehicle, whose wheels would hang in the air for good.</summary>
    public override void OnContactStay(Contact contact)
    {
        if (!rb || contact.Points[0].Normal.Y > Under) return;
        var vehicle = contact.Object.GetAbove<BaseVehicle>();
        if (vehicle) rb.Ignore(vehicle.Object);
    }

    /// <summary>Without a body it has stopped the vehicle like a wall. Both get the speed that they would have shared.</summary>
    void giveWay(Body vehicle, Vector3 velocityBefore)
    {
        var shared = velocityBefore * (vehicle.Mass / (vehicle.Mass + Mass));
        (vehicle.Velocity, vehicle.AngularVelocity) = (shared, Vector3.Zero);
        (rb.Velocity, rb.AngularVelocity) = (shared * Rebound, Vector3.Cross(Vector3.UnitY, shared) * Toppling);
    }

    public void deleteJoint()
    {
        makeLoose();
        if (fj) Destroy(fj);
    }

    /// <summary>For explosions, whose push comes in the same step.</summary>
    public void deleteJointIMMEDIATE()
    {
        makeLoose();
        if (fj) DestroyNow(fj);
    }

    void makeLoose()
    {
        if (rb) return;
        rb = Add<Body>();
        (rb.Mass, rb.Drag, rb.AngularDrag) = (Mass, Damping, Damping);
        foreach (var seat in Object.GetAllBelow<Hint_Bench>(inactive: false)) seat.giveUp();
    }

    /// <summary>A tree is as solid as its trunk.</summary>
    [EditorAction] public void fSetupTreeBoxCollider()
    {
        var mesh = Get<MeshCollider>();
        var box = Object.GetOrAdd<BoxCollider>();
        var renderer = Get<MeshRenderer>();
        float height = renderer && renderer.Mesh ? renderer.Mesh.Bounds.Size.Y : box.Size.Y;
        box.Size = new Vector3(TrunkWidth, height, TrunkWidth);
        if (mesh) mesh.Enabled = false;
    }

    [EditorAction] public void fSetupDefaultConvexCollider()
    {
        var box = Get<BoxCollider>();
        if (box) Destroy(box);
        var mesh = Get<MeshCollider>();
        if (mesh) mesh.Convex = mesh.Enabled = true;
    }

    [EditorAction] public void fCountAllBreakForces() => Log.Info($"There are {World.All<PropBreakForce>().Count} prop break forces.");

    [EditorAction] public void fRemoveAllPropBreakForcesFromScene()
    {
        foreach (var prop in World.All<PropBreakForce>()) Destroy(prop.Object);
    }

    [EditorAction] public void fRemoveAllPropBreakForcesRigidBodies()
    {
        foreach (var prop in World.All<PropBreakForce>())
        {
            var (joint, body) = (prop.Get<FixedJoint>(), prop.Get<Body>());
            if (joint) Destroy(joint);
            if (!body) continue;
            body.Kinematic = true;
            Destroy(body);
        }
    }
}
