using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// What a car can lose. It is fixed while its collider belongs to the car's body, loose with a body of its own and a joint,
/// and detached once that joint is gone.
/// </summary>
public class CarPart : Component, CarBulletTarget, PlayerMeleeTarget
{
    /// <summary>N s: a knock that harms bumpers and lights.</summary>
    protected const float HardKnock = 5;
    const float Mass = 12;

    [NotStored] public BaseWheeledVehicle ownerVehicle;
    [NotStored] public bool bDetachedFromVehicle;
    [NotStored] public Body rb;

    SceneObject startParent;
    Vector3 startLocalPos;
    Quaternion startLocalRot;
    int startLayer;

    public override void OnCreate()
    {
        rb = Get<Body>();
        (startParent, startLocalPos, startLocalRot, startLayer) = (Object.Parent, Object.LocalPosition, Object.LocalRotation, Object.Layer);
    }

    /// <summary>A blow has no bullet.</summary>
    public virtual void onBulletHit(BulletScript bullet, AITargetBase attacker) { }
    public virtual void restoreOnCar() { }

    public bool isGlass() => false;
    public void onPlayerMeleeHit(MovementControllerTarnwick player, Weapon weapon, in Hit hit) => onBulletHit(null, player);
    public MatterType getMeleeMatter(ItemType tool) => MatterType.Metal;

    public void destroyNavObstacleIfPresent()
    {
        var obstacle = Get<NavObstacle>();
        if (!obstacle) return;
        obstacle.Enabled = false;
        Destroy(obstacle);
    }

    /// <summary>Gives it a body that moves along with the car, and a joint to that.</summary>
    protected T joinToCar<T>() where T : Joint, new()
    {
        var car = ownerVehicle ? ownerVehicle.Get<Body>() : null;       // a copy of the part alone hangs in the air
        rb = Object.GetOrAdd<Body>();
        rb.Mass = Mass;
        if (car) (rb.Velocity, rb.AngularVelocity) = (car.Velocity, car.AngularVelocity);
        var joint = Add<T>();
        joint.Connected = car;
        return joint;
    }

    protected void leaveCar(Joint joint)
    {
        DestroyNow(joint);
        Object.SetParent(null);
        (rb.Gravity, rb.Kinematic) = (true, false);
        bDetachedFromVehicle = true;
    }

    protected void returnToCar()
    {
        if (bDetachedFromVehicle) Object.SetParentLocal(startParent);
        bDetachedFromVehicle = false;
        (Object.LocalPosition, Object.LocalRotation, Object.Layer) = (startLocalPos, startLocalRot, startLayer);
    }

    protected static bool isPlayer(in Contact contact) => contact.Object.Layer == MovementControllerTarnwick.layer_player;
}
