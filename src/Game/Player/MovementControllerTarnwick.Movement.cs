/*
 * Turns the input of one physics step into motion. move finds a direction and a distance, then
 * flies, stays on the animal or walks; a walking step is first bent along obstacles and then
 * shortened before people. The jump comes after that, and auto aim last. Distances use Time.Step,
 * so move belongs in the physics step. Crouching and death share setBodyHeight, which also keeps
 * the camera informed.
 */
using System.Numerics;

namespace Pellan.Game;

// Walking, jumping, crouching and flying.
public partial class MovementControllerTarnwick
{
    const float Diagonal = 1.41f;                   // full input on both axes gives the full speed
    const float JumpAcceleration = 250, JumpPause = 0.5f;
    const float BigObstacle = 2;                    // metres; smaller things do not stop him ahead
    const float StepSoundWalking = 0.86f, StepSoundRunning = 0.53f;

    [NotStored] public float forwardMove, sideMove;         // this step's input; positive side is left
    [NotStored] public Vector3 lastMovement;
    [NotStored] public bool bCrouched;

    float storedMovementSpeed, timeUntilNextJump, timeLeftGround, footStepDelay, flyAccelForce;

    void move()
    {
        if (bSprintHeld) (forwardMove, sideMove) = (1, 0);          // sprinting always runs straight ahead
        // Input (1, 1) gives about 1, and a single axis about 0.71, which is also what a sprint
        // gets.
        float factor = MathF.Sqrt(forwardMove * forwardMove + sideMove * sideMove) / Diagonal;
        bool moving = MathF.Abs(sideMove) > 0.01f || MathF.Abs(forwardMove) > 0.01f;
        if (!ridingAnimal) updateFootSteps(moving);
        ground.checkMineField(moving);
        if (moving && bSprintHeld) NoiseLevelControl.onPlayerSprintSafe();
        else if (moving) NoiseLevelControl.onPlayerWalkingSafe(factor * movementSpeed);

        var direction = new Vector3(-sideMove, 0, forwardMove).Normalized();
        // In flight he goes where the camera looks, so looking up climbs; on foot the body sets
        // the direction.
        var frame = bFlyingActive && mainCamera ? mainCamera.Object : Object;
        var way = frame.Direction(direction);
        // The velocity he wants, before obstacles or people shorten it.
        lastMovement = way * (movementSpeed * factor);
        float distance = factor * movementSpeed * Time.Step;
        if (ridingAnimal) sitStill();
        else if (bFlyingActive) fly(moving && findObstacle(way, distance, out _) ? default : way * distance);
        else
        {
            // Flying switches gravity off, so walking has to restore it.
            rb.Gravity = true;
            walkAroundPeople(wayAlongObstacles(way, distance) * distance);
        }
        jump();
        if (autoAimMode == AutoAimMode.Forced || timeSinceLookDeltaIsZero > 0.25f && Settings.CACHED_AutoAim == 1) updateAutoAim();
    }

    /// <summary>Large obstacles stop him a little ahead. Whoever comes at an angle slides along them.</summary>
    Vector3 wayAlongObstacles(Vector3 way, float distance)
    {
        if (distance <= 0 || !findObstacle(way, distance, out var normal)) return way;
        // Removes the part that goes into the surface. A way of (0.6, 0, 0.8) against the normal
        // (0, 0, -1) leaves (0.6, 0, 0), so he slides at 60 percent. Head on nothing is left and
        // he stops. The second search keeps him from sliding into a corner.
        var along = way - normal * Vector3.Dot(way, normal);
        return along.LengthSquared() > 0.01f && !findObstacle(along.Normalized(), distance, out _) ? along : Vector3.Zero;
    }

    bool findObstacle(Vector3 way, float distance, out Vector3 normal)
    {
        float tall = bCrouched ? 0.5f : 1;
        // A step of 0.1 m looks 0.7 m ahead, or 0.35 m when crouched.
        float length = (2 * distance + 0.5f) * tall;
        // Low, middle and high rays. The first that meets something big ends the search, and its
        // normal is the one returned.
        return hitsObstacle(-0.75f * tall, way, length, out normal)
            || hitsObstacle(-0.1f, way, length, out normal)
            || hitsObstacle(0.45f * tall, way, length, out normal);
    }

    bool hitsObstacle(float height, Vector3 way, float length, out Vector3 normal)
    {
        normal = default;
        if (!Physics.Ray(Object.Position + new Vector3(0, height, 0), way, out var hit, length, Layers.Default)) return false;
        var size = hit.Collider.Bounds.Size;
        // Flattened so that a slope cannot turn the slide up or down.
        normal = hit.Normal.Flat().Normalized();
        return Math.Max(size.X, Math.Max(size.Y, size.Z)) > BigObstacle;
    }

    /// <summary>People's limbs alone would not stop him: who has a swinging arm in him could run on through the rest.</summary>
    void walkAroundPeople(Vector3 step)
    {
        // Position and feet are taken before the move, as the check below compares against the
        // starting point.
        Vector3 from = Object.Position, feet = Object.Point(cc.Center) - Vector3.UnitY * (cc.Height / 2);
        rb.MoveBy(aroundPeople(feet, step));
        var moved = Object.Position - from;
        // The body may have ended elsewhere than planned, so the real movement is tested again. If
        // aroundPeople would still shorten it, it led into somebody and is undone.
        bool isTurnedIntoSomebody = Vector3.Distance(moved, aroundPeople(feet, moved)) > 0.0001f;       // by an arm, a wall or somebody else
        if (isTurnedIntoSomebody) Object.Position = from;
    }

    Vector3 aroundPeople(Vector3 feet, Vector3 step)
    {
        foreach (var x in ai_targets)
        {
            if (x is not VxThirdPersonAI { isAround: true } person || !person.nma || !person.nma.Enabled) continue;
            var offset = person.Object.Position - feet;
            float distance = offset.Flat().Length(), room = person.nma.StaysOff;
            // The height test skips people on another floor.
            if (distance < room / 2 || MathF.Abs(offset.Y) > defH) continue;            // put into somebody, he gets out on any side
            var towards = offset.Flat().Normalized();
            // Cuts only the part towards the person that exceeds the free space. At distance 1
            // with room 0.8, a straight step of 0.5 loses 0.3 and keeps 0.2; the sideways part is
            // untouched. The next person is tested against the step already shortened.
            step -= towards * Math.Max(0, Vector3.Dot(step, towards) - Math.Max(0, distance - room));
        }
        return step;
    }

    void fly(Vector3 step)
    {
        bool moving = MathF.Max(MathF.Abs(forwardMove), MathF.Abs(sideMove)) > 0.1f;
        // Rises by 1 a second up to 5, so the force grows from 15 to 5 * 5 * 10 + 15 = 265, and it
        // sinks at the same rate once the input ends.
        flyAccelForce = Maths.MoveTowards(flyAccelForce, moving ? 5 : 0, Time.Step);
        float force = moving ? flyAccelForce * flyAccelForce * 10 + 15 : 0;
        // Adding the difference replaces the old velocity, so an empty step stops him at once.
        rb.AddVelocity(step * force - rb.Velocity);
        rb.Gravity = false;
    }

    void jump()
    {
        if (!bJumpOnceFlag) return;
        // Cleared even if the jump is refused, so a press in the air is not kept for the landing.
        bJumpOnceFlag = false;
        if (!isOnGround() || timeUntilNextJump > 0) return;
        rb.AddAcceleration(new Vector3(0, JumpAcceleration, 0));
        timeUntilNextJump = JumpPause;
        NoiseLevelControl.onPlayerJumpStartSafe();
    }

    void updateFootSteps(bool moving)
    {
        // Standing still pauses the delay and does not reset it.
        if (!moving || timeLeftGround >= 0.02f) return;
        footStepDelay += Time.Step;
        if (footStepDelay <= (bSprintHeld ? StepSoundRunning : StepSoundWalking)) return;
        footStepDelay = 0;
        PlayerAudio.playRandomFootstepSafe();
    }

    /// <summary>The faster he is pushed, the sooner he comes to rest.</summary>
    void updateDrag() => rb.Drag = Math.Max(rb.Velocity.Flat().Length() - 1, 0) * 5;

    public override bool isCrouched() => bCrouched;
    public void toggleCrouch() => setCrouched(!bCrouched);

    public void setCrouched(bool crouched)
    {
        bCrouched = crouched;
        setBodyHeight(crouched ? crouchH : defH);
        UIStanceDisplay.onPlayerStanceChangeSafe(crouched);
    }

    void setBodyHeight(float height)
    {
        float before = Object.Position.Y;
        cc.Height = height;
        // A change of height can shift the body itself; the camera gets the difference, negative
        // when he was lifted.
        if (camAnim) camAnim.followBody(before - Object.Position.Y);
    }

    /// <summary>Whether there is room to stand up.</summary>
    bool canStandUp()
    {
        // Centre of the upper cap. The sphere is 2 cm slimmer so that a wall he touches does not
        // count, and it travels just the height he lacks to stand.
        var head = Object.Point(cc.Center) + new Vector3(0, cc.Height / 2 - cc.Radius, 0);
        return !Physics.SphereCast(head, cc.Radius - 0.02f, Vector3.UnitY, out _, defH - cc.Height, Layers.Default);
    }
}
