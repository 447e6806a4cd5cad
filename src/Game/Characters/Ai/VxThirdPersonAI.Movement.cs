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

    /// <summary>Off: he walks, whatever he wants.</summary>
    public bool bCanRun = true;

    [NotStored] public bool bRunning;
    /// <summary>Where a move of the whole body, such as sitting down, should end.</summary>
    [NotStored] public Vector3 rootMoveTarget;
    [NotStored] public AnimalAI ridingAnimal;

    float doorOpenDelay;

    public bool isRunning() => bRunning;

    public bool hasAgentReachedTarget() => nma && nma.OnMesh && !nma.PathPending && nma.RemainingDistance <= nma.StoppingDistance
        && (!nma.HasPath || nma.Velocity == Vector3.Zero);

    /// <summary>One frame's turn on the spot. Answers the degrees that he was off before it; 9999 when he is down.</summary>
    public float rotateTowards(Vector3 p, float speedMult)
    {
        if (isDown()) return 9999;
        Vector3 way = (p - Object.Position).Flat(), forward = Object.Forward;
        if (way == Vector3.Zero) return 0;
        float yaw = MathF.Atan2(forward.X, forward.Z) * Maths.Degrees, wanted = MathF.Atan2(way.X, way.Z) * Maths.Degrees;
        float off = MathF.Abs(Maths.DeltaAngle(yaw, wanted));
        if (off > 0.01f) Object.Rotation = Maths.Euler(0, Maths.MoveTowardsAngle(yaw, wanted, speedMult * TurnSpeed * Time.Delta), 0);
        if (DebugLines.On) DebugLines.Show(Object.Position, Object.Position + Object.Forward, Color.Red);
        return off;
    }

    public float getBrakingDistance() => nma.Velocity.LengthSquared() / (2 * nma.Acceleration);

    /// <summary>
    /// Runs to a place where others gather. So near to it, in metres, he stops behind whoever is there before him, and two who stand
    /// inside each other part.
    /// </summary>
    public void gatherAt(Vector3 place, float nearEnough)
    {
        float slide = getBrakingDistance();
        Vector3 way = place - Object.Position, aside = Vector3.Zero;
        bool full = false;
        if (way.Length() < nearEnough + slide)
            foreach (var other in ai_targets)
            {
                if (!needsRoom(other)) continue;
                var offset = other.Object.Position - Object.Position;
                if (offset.Length() > ArmsLength + slide) continue;
                full |= Vector3.Dot(offset.Flat(), way) > 0;
                if (offset.Length() < ArmsBreadth) aside -= offset == Vector3.Zero ? Object.Right : offset.Flat();
            }
        if (aside != Vector3.Zero)
        {
            bRunning = false;
            SetDestinationSafe(Object.Position + aside.Normalized() * 2);
        }
        else if (full) StopSafe();
        else SetDestinationSafe(place);
    }

    /// <summary>
    /// Runs up to his enemy. Of several who strike at one, each has a place of his own on a circle round him, and whoever finds none
    /// waits behind the others.
    /// </summary>
    public void closeIn(float distance)
    {
        var enemy = myEnemy.Object.Position;
        nma.StoppingDistance = distance;
        if (Vector3.Distance(enemy, Object.Position) > 3 * distance) SetDestinationSafe(enemy);
        else if (findPlaceRound(enemy, distance, out var place))
        {
            nma.StoppingDistance = 0;
            SetDestinationSafe(place);
        }
        else gatherAt(enemy, 3 * distance);
    }

    /// <summary>The free one nearest to where he stands.</summary>
    bool findPlaceRound(Vector3 enemy, float distance, out Vector3 place)
    {
        const int Step = 15, MostAtOnce = 45;           // degrees
        Vector3 way = (Object.Position - enemy).Flat(), offset = way.Normalized() * distance, middle = Object.Position - way;
        Span<Vector3> others = stackalloc Vector3[16];
        int count = 0;
        foreach (var other in ai_targets)
        {
            float theirs = (other.Object.Position - enemy).Flat().Length();
            if (theirs < Math.Min(2 * distance, way.Length() + 0.3f) && needsRoom(other) && count < others.Length)
                others[count++] = other.Object.Position;
        }
        others = others[..count];
        place = middle + offset;
        if (isFree(place, others, ArmsBreadth)) return true;
        for (int i = 2; i <= 360 / Step; i++)
        {
            int side = i % 2 * 2 - 1, turn = i / 2 * Step;
            place = middle + turned(offset, side * turn);
            if (!isFree(place, others, ArmsBreadth + 0.1f) || !Navigation.Nearest(place, 0.5f, out _)
                || Physics.Line(middle + Vector3.UnitY, place + Vector3.UnitY, out _, Layers.Default)) continue;
            if (turn > MostAtOnce) place = middle + turned(offset * 2, side * MostAtOnce);            // round him, not through him
            return true;
        }
        return false;
    }

    static Vector3 turned(Vector3 way, float degrees) => Vector3.Transform(way, Maths.Euler(0, degrees, 0));

    static bool isFree(Vector3 place, ReadOnlySpan<Vector3> others, float room)
    {
        foreach (var other in others)
            if ((other - place).Flat().Length() < room) return false;
        return true;
    }

    bool needsRoom(AITargetBase other) =>
        other != this && other != myEnemy && other.bIsAlive && !other.isRagdolled() && !other.isInVehicle();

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
