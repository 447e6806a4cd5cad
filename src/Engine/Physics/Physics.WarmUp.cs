using System.Numerics;

namespace Pellan.Engine;

public static partial class Physics
{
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
        for (int i = 0; i < 100; i++)
        {
            if (i % 20 == 0) ball.Velocity = new(0, -60, 5);
            figure.MoveBy(new(0, 0, -0.05f));
            Ray(stage.Position + Vector3.UnitY * 5, -Vector3.UnitY, out _, 10);
            SphereCast(stage.Position + Vector3.UnitY * 5, 0.1f, -Vector3.UnitY, out _, 10);
            Step();
        }
        DestroyNow(stage);
        Room.ForContacts(Library);

        T Place<T>(Vector3 at) where T : Component, new() => new SceneObject("Thing", stage) { LocalPosition = at }.Add<T>();
    }
}
