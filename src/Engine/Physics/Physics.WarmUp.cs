using System.Numerics;
using PhysicsWorld = Jitter2.World;

namespace Pellan.Engine;

public static partial class Physics
{
    /// <summary>All types of the engine and of the physics library.</summary>
    public static IEnumerable<Type> Code => typeof(PhysicsWorld).Assembly.GetTypes().Concat(typeof(Physics).Assembly.GetTypes());

    /// <summary>
    /// The first contact of a process takes longer than a frame, since its code is compiled then. To be called while the game loads:
    /// a few things fall, slide and fly far below the world, until all that is done.
    /// </summary>
    public static void WarmUp()
    {
        var stage = new SceneObject("Warm-up") { Position = new(0, -5000, 0) };
        Place<MeshCollider>(Vector3.Zero).Mesh = Resources.Get<Mesh>("Plane");
        Place<BoxCollider>(new(2, 0.3f, 0));
        var crate = Place<BoxCollider>(new(0, 0.6f, 0)).Add<Body>();
        Place<BoxCollider>(new(0, 1.7f, 0)).Add<Body>().Add<FixedJoint>().Connected = crate;
        var ball = Place<SphereCollider>(new(-2, 1, 0)).Add<Body>();
        var figure = Place<CapsuleCollider>(new(2, 2, 2)).Add<Body>();
        figure.FreezeRotation = true;
        // One tumbles off a box, one off the edge of a mesh: their contacts are worked out in the longest methods of all.
        Place<MeshCollider>(new(-4, 0, 3)).Mesh = Resources.Get<Mesh>("Cube");
        foreach (var at in new Vector3[] { new(2.4f, 1.8f, 0), new(-3.6f, 1.5f, 3) })
        {
            var limb = Place<BoxCollider>(at).Add<Body>();
            limb.Object.EulerAngles = new(30, 20, 10);
            var next = Place<CapsuleCollider>(at + Vector3.UnitY).Add<Body>();
            next.Add<CharacterJoint>().Connected = limb;
        }
        for (int i = 0; i < 100; i++)
        {
            if (i % 20 == 0) ball.Velocity = new(0, -60, 5);
            figure.MoveBy(new(0, 0, -0.05f));
            Ray(stage.Position + Vector3.UnitY * 5, -Vector3.UnitY, out _, 10);
            SphereCast(stage.Position + Vector3.UnitY * 5, 0.1f, -Vector3.UnitY, out _, 10);
            RayAll(stage.Position + Vector3.UnitY * 5, -Vector3.UnitY, new Hit[4], 10);
            OverlapSphere(stage.Position, 3, new Collider[4]);
            OverlapBox(new(stage.Position, stage.Position + Vector3.One), new Collider[4]);
            Step();
        }
        DestroyNow(stage);

        T Place<T>(Vector3 at) where T : Component, new() => new SceneObject("Thing", stage) { LocalPosition = at }.Add<T>();
    }
}
