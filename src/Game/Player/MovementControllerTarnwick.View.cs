using System.Numerics;

namespace Pellan.Game;

// Looking around: the mouse, recoil and the help with aiming.
public partial class MovementControllerTarnwick
{
    const float SlowerAiming = 0.1f;                    // right for a scope
    const float QuickerWithoutScope = 6;                // open sights enlarge little
    const float AimingFieldOfView = 20, ViewKickSpeed = 45;
    /// <summary>Metres: nobody farther away draws his view off what he could take or use.</summary>
    const float DistractsWithin = 30;

    /// <summary>Pitch (positive looks down) and yaw in degrees.</summary>
    [NotStored] public Vector2 rotation;
    /// <summary>All look input since the step before: X turns the pitch, Y the yaw.</summary>
    [NotStored] public float lookDeltaX, lookDeltaY;
    [NotStored] public AutoAimMode autoAimMode;
    [NotStored] public float timeSinceLastAutoAimTargetFound;
    [NotStored] public Camera gunCamera, mainCamera;
    /// <summary>What he sees the world with.</summary>
    public Camera eyes => mainCamera ? mainCamera : gunCamera;

    Vector2 lookSinceStep, lookToApply;
    Quaternion bodyTurn = Quaternion.Identity;          // as he has left it
    float timeSinceLookDeltaIsZero, viewKickPitchOfsAccum;

    void takeMouseMovement()
    {
        if (Input.IsPhone) return;
        var hands = NewHandsTarnwick.Singleton;
        bool openSights = isAiming() && !(hands && hands.isUsingScope());
        var moved = Input.TakeMovement() * (openSights ? DegreesPerPixel * QuickerWithoutScope : DegreesPerPixel);
        if (KeyBinding.Silenced) return;                // behind the loading cover he would turn blindly
        lookSinceStep += moved;
        lookToApply += moved;
    }

    void readLookInput(bool active)
    {
        if (active && Input.IsPhone && UICanvasMobile.Singleton) lookSinceStep = lookToApply = UICanvasMobile.Singleton.getLookInput();
        else if (active) takeMouseMovement();
        else
        {
            Input.TakeMovement();
            lookSinceStep = lookToApply = Vector2.Zero;
        }
        (lookDeltaY, lookDeltaX) = (lookSinceStep.X, lookSinceStep.Y);
        lookSinceStep = Vector2.Zero;
        bool looks = MathF.Abs(lookDeltaX) > 0.0001f || MathF.Abs(lookDeltaY) > 0.001f;
        timeSinceLookDeltaIsZero = looks ? 0 : timeSinceLookDeltaIsZero + Time.Step;
    }

    public void applyLookRotation()
    {
        // Somebody else has turned his body: he looks that way.
        if (Object.LocalRotation != bodyTurn) rotation.Y += Maths.DeltaAngle(rotation.Y, Object.Forward.Yaw());
        var turn = lookToApply * ((isAiming() ? SlowerAiming : 1) * Settings.getSens());
        lookToApply = Vector2.Zero;
        turnsWithAnimal &= turn == Vector2.Zero;
        rotation += new Vector2(-turn.Y, turn.X);
        if (bIsAlive && bCrouchOnceFlag)
        {
            bCrouchOnceFlag = false;
            if (!bCrouched || canStandUp()) toggleCrouch();
        }
        doRotationFromRotationValue();
    }

    /// <summary>The yaw turns the whole body, the pitch the view model with its cameras.</summary>
    public void doRotationFromRotationValue()
    {
        rotation.X = Math.Clamp(rotation.X, minXValue, maxXValue);
        Object.EulerAngles = new Vector3(0, rotation.Y, 0);
        bodyTurn = Object.LocalRotation;
        if (arms) arms.LocalEulerAngles = new Vector3(rotation.X, 0, 0);
    }

    /// <summary>Turns him from outside. He looks straight ahead then.</summary>
    public void face(float yaw)
    {
        rotation = new(0, yaw);
        doRotationFromRotationValue();
    }

    void updateFieldOfView()
    {
        float wanted = isAiming() ? AimingFieldOfView : isRunning() ? runFOV : defaultFOV;
        if (gunCamera) gunCamera.FieldOfView = Maths.Lerp(gunCamera.FieldOfView, wanted, runFOVSpeed * Time.Delta);
    }

    /// <summary>Recoil: the less steady he stands, the more the view jumps.</summary>
    public void doViewKick(float pitchOfs, float yawOfs) =>
        viewKickPitchOfsAccum += Math.Clamp(getUnsteadiness() * 5, 0.1f, 1.5f) * pitchOfs;

    /// <summary>0 when he crouches and keeps still; 1 and more when he runs, jumps or turns quickly.</summary>
    public float getUnsteadiness()
    {
        float input = MathF.Abs(forwardMove) + MathF.Abs(sideMove);
        float s = (isSprinting() ? 1 : 0) + MathF.Min((getVelocity().Length() + 3 * input) * 0.08f, 0.8f);
        if (!isOnGround()) s += 0.4f;
        if (!bCrouched) s += 0.2f;
        if (isAiming()) s *= 0.25f;
        return s + 0.75f * (MathF.Abs(lookDeltaX) + MathF.Abs(lookDeltaY));
    }

    void decayViewKick()
    {
        if (MathF.Abs(viewKickPitchOfsAccum) <= 0.01f) return;
        float part = Maths.MoveTowards(0, viewKickPitchOfsAccum, ViewKickSpeed * Time.Delta);
        rotation.X += part;
        viewKickPitchOfsAccum -= part;
    }

    public void setAutoAimMode(AutoAimMode mode) => autoAimMode = mode;

    /// <summary>Turns the view onto the visible enemy nearest to its middle.</summary>
    public void updateAutoAim()
    {
        if (!mainCamera) return;
        var (eye, ahead) = (mainCamera.Object.Position, mainCamera.Object.Forward);
        float best = 0.8f, reach = getZFar() - 5;
        if (!ridingAnimal && Exists(Interactionables.best)) reach = Math.Min(reach, DistractsWithin);
        AITargetBase target = null;
        foreach (var x in ai_targets)
        {
            if (ReferenceEquals(x, this) || !x.isAround) continue;
            bool hostile = CurrentProjectName.autoAimTakesAnybody() || TeamRelations.isEnemy(x.team, team);
            if (autoAimMode != AutoAimMode.Forced && !(hostile && x.canBeAutoAimTarget())) continue;
            var way = x.getHeadPosOrOrigin() - eye;
            float length = way.Length(), towards = Vector3.Dot(way, ahead) / length;
            if (length > reach || !(towards > best)) continue;
            if (Physics.Ray(eye, way / length, out var hit, length, Layers.Default) && hit.Object != x.Object) continue;
            (best, target) = (towards, x);
        }
        if (!target) return;
        timeSinceLastAutoAimTargetFound = 0;
        aimTowardsSmart(target, 100);
    }

    /// <summary>Turns towards the head or the chest, whichever can be seen better. Answers how many degrees are left.</summary>
    public float aimTowardsSmart(AITargetBase tg, float speed)
    {
        if (!mainCamera) return 9999;
        var (head, chest) = (tg.getHeadPosOrOrigin(), tg.getChestPosOrSpineOrOrigin());
        return aimTowards(myCheckRay(head, tg) > myCheckRay(chest, tg) ? head : chest, speed);
    }

    /// <summary>10 when the way to the point ends on the target, 1 when it is free, else the free share of it.</summary>
    float myCheckRay(Vector3 p, AITargetBase tg)
    {
        var way = p - mainCamera.Object.Position;
        float length = way.Length();
        if (!Physics.Ray(mainCamera.Object.Position, way / length, out var hit, length, rayMaskDefaultHitbox)) return 1;
        return hit.Object.Get<AITargetBase>() == tg ? 10 : hit.Distance / length;
    }

    public float aimTowards(Vector3 p, float speed)
    {
        if (!mainCamera) return 9999;
        var (d, t) = (mainCamera.Object.Forward, (p - mainCamera.Object.Position).Normalized());
        float yaw = Maths.DeltaAngle(d.Yaw(), t.Yaw());
        float pitch = (MathF.Acos(Math.Clamp(t.Y, -1, 1)) - MathF.Acos(Math.Clamp(d.Y, -1, 1))) * Maths.Degrees;
        rotation.Y = Maths.MoveTowards(rotation.Y, rotation.Y + yaw, Time.Delta * speed * calcMult(yaw));
        rotation.X = Maths.MoveTowards(rotation.X, rotation.X + pitch, Time.Delta * speed * calcMult(pitch));
        return MathF.Abs(yaw) + MathF.Abs(pitch);
    }

    /// <summary>The turn slows down over the last degrees.</summary>
    static float calcMult(float a) => Math.Min(1, MathF.Abs(a) / 15);
}
