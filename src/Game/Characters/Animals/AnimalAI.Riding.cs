using System.Numerics;

namespace Pellan.Game;

// Under the player it leaves the navigation mesh and goes where his keys say. A soldier only sits on it.
public partial class AnimalAI
{
    const float RidingSpeed = 4;                            // metres a second
    const float RidingTurn = 2;                             // share of the way a second
    const float RiderUpright = 1, RiderCrouched = 0.5f;     // metres above the seat

    /// <summary>The seat: the player is held 1 m above it, a soldier's origin 0.25 m below it.</summary>
    public SceneObject tag_rider;

    [NotStored] public CharacterController ch;
    [NotStored] public AITargetBase rider;
    /// <summary>Where he steers it; zero when he lets it stand.</summary>
    [NotStored] public Vector3 lastMove;

    float riderOfs;
    Quaternion tgRotRiding;

    public bool hasPlayerRider() => rider && rider.isPlayer();

    public void onStartedRiding(AITargetBase newRider)
    {
        (rider, tgRotRiding, lastMove) = (newRider, Object.Rotation, Vector3.Zero);
        (ch.Enabled, nma.Enabled) = (true, false);
        addBehaviour(new AnimalAIBehaviour_RidingByPlayer());
        updateRiderOfs(1000);
    }

    /// <summary>One physics step. A positive <paramref name="sideMove"/> goes to the left.</summary>
    public void animalRideMovement(float forwardMove, float sideMove, Vector3 forward, Vector3 right)
    {
        lastMove = (forward * forwardMove - right * sideMove).Normalized();
        if (lastMove.Length() > 0.01f) tgRotRiding = Maths.LookRotation(lastMove);
        ch.SimpleMove(lastMove * RidingSpeed);
    }

    public void updateRiderOfs(float dt)
    {
        riderOfs = Maths.MoveTowards(riderOfs, rider.isCrouched() ? RiderCrouched : RiderUpright, dt);
        rider.Object.Position = tag_rider.Position + Vector3.UnitY * riderOfs;
    }

    public void onRiderLeave(AITargetBase oldRider)
    {
        rider = null;
        (ch.Enabled, nma.Enabled) = (false, true);
        removeTopBeh();
        setAnim(AnimalAnimation.Idle);          // with nothing else to do it would trot on the spot
    }

    /// <summary>The rider hangs on it, but looks where he likes.</summary>
    void turnUnderRider()
    {
        var view = rider.Object.Rotation;
        Object.Rotation = Maths.Slerp(Object.Rotation, tgRotRiding, RidingTurn * Time.Delta);
        rider.Object.Rotation = view;
    }

    void throwOffRiders()
    {
        if (rider) rider.onRidedAnimalDied(this);
        foreach (var soldier in Object.GetAllBelow<VxThirdPersonAI>(inactive: false))
            if (soldier.ridingAnimal == this) soldier.onRidedAnimalDied(this);
    }

    /// <summary>Soldiers stay on a dead animal until here.</summary>
    void letRidersDown()
    {
        throwOffRiders();
        foreach (var soldier in Object.GetAllBelow<VxThirdPersonAI>(inactive: true)) soldier.Object.SetParent(null);
    }
}
