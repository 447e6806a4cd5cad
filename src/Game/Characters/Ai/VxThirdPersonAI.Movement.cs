using System.Numerics;

namespace Pellan.Game;

// His pace, turning on the spot, doors in his way, and riding. Where he goes is his behaviour's business.
public partial class VxThirdPersonAI
{
    const float WalkSpeed = 1.25f, RunSpeed = 4.5f;             // the clips are made for these
    const float TurnSpeed = 3 * Maths.Degrees;                  // a second
    const float DoorReach = 3, DoorCheckEvery = 0.1f;
    const float SaddleDepth = 0.25f;
    const float ArmsLength = 1, ArmsBreadth = 0.7f;              // metres from somebody else
    const float SamePlace = 2;                                  // metres

    /// <summary>Off: he walks, whatever he wants.</summary>
    public bool bCanRun = true;

    [NotStored] public bool bRunning;
    /// <summary>Where a move of the whole body, such as sitting down, should end.</summary>
    [NotStored] public Vector3 rootMoveTarget;
    [NotStored] public AnimalAI ridingAnimal;

    float doorOpenDelay;
    float? usualStop;           // metres from a goal
    bool waits;                 // so whoever comes up behind him for the same does, too

    public bool isRunning() => bRunning;

    public bool hasAgentReachedTarget() => nma && nma.OnMesh && !nma.PathPending && nma.RemainingDistance <= nma.StoppingDistance
        && (!nma.HasPath || nma.Velocity == Vector3.Zero);

    /// <summary>One frame's turn on the spot. Answers the degrees that he was off before it; 9999 when he is down.</summary>
    public float rotateTowards(Vector3 p, float speedMult)
    {
        if (isDown()) return 9999;
        Vector3 way = (p - Object.Position).Flat(), forward = Object.Forward;
        if (way == Vector3.Zero) return 0;
        float yaw = forward.Yaw(), wanted = way.Yaw();
        float off = MathF.Abs(Maths.DeltaAngle(yaw, wanted));
        if (off > 0.01f) Object.Rotation = Maths.Euler(0, Maths.MoveTowardsAngle(yaw, wanted, speedMult * TurnSpeed * Time.Delta), 0);
        if (DebugLines.On) DebugLines.Show(Object.Position, Object.Position + Object.Forward, Color.Red);
        return off;
    }

    /// <summary>As near to a goal as his template says, whatever a behaviour has wanted.</summary>
    public void stopAsUsual() => nma.StoppingDistance = usualStop ??= nma.StoppingDistance;

    public float getBrakingDistance() => nma.Velocity.LengthSquared() / (2 * nma.Acceleration);

    /// <summary>In this frame he comes no nearer than that to others who do the same.</summary>
    public void keepApart() => nma.KeepsApart = ArmsBreadth;

    /// <summary>
    /// He fights from where he stands. Others stay behind him, unless a friend is in his line of fire; and before a vehicle each has a
    /// distance of his own.
    /// </summary>
    public void holdPlace()
    {
        keepApart();
        StopSafe();
        waits = !myEnemy.isInVehicle() && !isFriendInLineOfFire();
    }

    /// <summary>
    /// Runs to a place where others gather, or as near as one gets to it. Who is there waits, and so does everybody who comes up behind
    /// one who waits for the same or stands there anyway.
    /// </summary>
    public void gatherAt(Vector3 place)
    {
        const float NearEnough = 2, Settled = 0.5f;         // metres: who stands does not set out for less, only to brake again
        bool stands = nma.Velocity == Vector3.Zero;
        float slide = stands ? Settled : getBrakingDistance();
        SetDestinationSafe(place);
        if (isEnemyAt(place)) nma.StoppingDistance = SmallStep;         // from farther off a door post may hide him
        else stopAsUsual();
        bool isHeldUp = isBehindSomebodyWaiting(ArmsLength + slide);
        if (isHeldUp) StopSafe();
        waits = isHeldUp || stands && nma.RemainingDistance < ArmsLength;
        if (waits || nma.RemainingDistance < NearEnough + slide) keepApart();
    }

    bool isEnemyAt(Vector3 place)
    {
        foreach (var other in ai_targets)
            if (other.isAround && !other.bNoTarget && TeamRelations.isEnemy(team, other)
                && Vector3.Distance(other.Object.Position, place) < SamePlace) return true;
        return false;
    }

    bool isBehindSomebodyWaiting(float reach)
    {
        foreach (var other in ai_targets)
            if (other is VxThirdPersonAI fellow && needsRoom(fellow) && Vector3.Distance(fellow.Object.Position, Object.Position) < reach
                && (fellow.waits || !fellow.nma.HasPath)
                && Vector3.Distance(fellow.nma.Destination, nma.Destination) < SamePlace
                && fellow.nma.PathStatus == nma.PathStatus && fellow.nma.RemainingDistance < nma.RemainingDistance) return true;
        return false;
    }

    bool needsRoom(AITargetBase other) =>
        other != this && other != myEnemy && other.isAround && !other.isRagdolled() && !other.isInVehicle();

    /// <summary>Only passengers move with what they were placed in.</summary>
    public void detachUnlessPassenger()
    {
        if (Object.Parent && Object.Layer != Interactionables.layer_hitiBoxOfVehiclePassenger) Object.SetParent(null);
    }

    public override void warpToAnimalAndStartRiding(AnimalAI animal)
    {
        ridingAnimal = animal;
        disableAgent();
        Object.SetParent(animal.Object);
        (Object.Position, Object.LocalRotation) = (animal.tag_rider.Position - Vector3.UnitY * SaddleDepth, Quaternion.Identity);
    }

    public override void onRidedAnimalDied(AnimalAI animal)
    {
        if (!bIsAlive) return;
        _ragdoll.RagdollIn();
        ridingAnimal = null;
    }

    float getAgentSpeed() => bPlayFullBody ? 0 : bRunning && bCanRun ? RunSpeed : WalkSpeed;

    void openDoorAhead()
    {
        if (nma.Velocity.LengthSquared() <= 0.01f * 0.01f || (doorOpenDelay += Time.Delta) <= DoorCheckEvery) return;
        doorOpenDelay = 0;
        Vector3 here = Object.Position, ahead = nma.Velocity.Flat().Normalized();           // in a fight he does not look where he goes
        var door = InteractionableFurnitureDoor.findNearestClosedInDir(here, ahead, DoorReach);
        if (door && Vector3.Dot(door.getInteractionablePosition() - here, ahead) > 0) door.startOpening();
    }
}
