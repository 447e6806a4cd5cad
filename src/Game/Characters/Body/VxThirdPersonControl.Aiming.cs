using System.Numerics;

namespace Pellan.Game;

// Bends the animated pose so that the barrel points at a target.
public partial class VxThirdPersonControl
{
    const int MostOffsetAttempts = 1199;
    const float OffsetRetry = 0.5f;         // seconds
    const float MostTwist = 70;             // degrees between feet and barrel; the rest must come from turning round
    const float AimIn = 0.1f, AimOut = 0.3f;            // seconds in which the bending comes and goes
    const float SwingSpeed = 600;           // degrees a second from one target to the next
    const float ShoulderHeight = 1.4f;
    const float HeadFollows = 0.9f;         // share of the arms' pitch
    const float LeansBack = 0.6f, LeansForward = 0.35f;         // shares of the whole pitch

    int offsetCorrectionAttempts;
    /// <summary>From his shoulders to where his barrel points, in his own space; the second as it was in the frame before.</summary>
    Vector3 aim, lastAim;
    int aimedInFrame = -1;
    float aimShare;

    /// <summary>After the character's own late step, which may aim.</summary>
    public override void OnLateFrame()
    {
        if (aimShare == 0 || aimedInFrame == Time.FrameCount) return;
        aimShare = curWeaponBarrel && an.Enabled ? Math.Max(0, aimShare - Time.Delta / AimOut) : 0;
        bend();
    }

    [EditorAction] public void correctOffsetsExisting() => correctAttachmets(true);

    /// <summary>Makes the attachment points and poses them: from the stored offsets, or from how the figure stands now.</summary>
    public void correctAttachmets(bool readExisting)
    {
        offsetCorrectionAttempts++;
        if (!an) return;
        makeAttachments();
        if (!readExisting)
        {
            calibrateAttachments();
            return;
        }
        var offsets = Get<AnimOffsetsData>();
        if (!offsets) offsets = AnimOffsetsData.findOffsetsFor(charType);
        if (offsets) poseAttachments(offsets);
        else if (offsetCorrectionAttempts <= MostOffsetAttempts) After(OffsetRetry, correctOffsetsExisting);
    }

    /// <summary>Holds until the animator poses the bones anew: to be called late in each frame.</summary>
    public void aimAt(Vector3 target)
    {
        if (!curWeaponBarrel)
        {
            if (ai) ai.rotateTowards(target, 1);
            return;
        }
        if (ai && (ai.bThrowingGrenade || ai.bWantsGrenade))
        {
            Log.Warning("Aim while grenade? No!");
            return;
        }
        var way = withinReach(Object.InversePoint(target) - Vector3.UnitY * ShoulderHeight);
        if (aimShare == 0) aim = way;
        if (aimedInFrame != Time.FrameCount)
            (aimedInFrame, lastAim, aimShare) = (Time.FrameCount, aim, Math.Min(1, aimShare + Time.Delta / AimIn));
        aim = Maths.TurnTowards(lastAim, way, SwingSpeed * Maths.Radians * Time.Delta).Normalized() * way.Length();
        bend();
    }

    /// <summary>Seen from above, his barrel has come round to it. Who gets up or kicks points it anywhere.</summary>
    public bool isAimedAt(Vector3 target) => an.WholeBodyShare < 0.5f
        && MathF.Abs(Maths.DeltaAngle(aim.Yaw() * aimShare, Object.InversePoint(target).Yaw())) < VxBehaviourBase.AimedWellEnough;

    /// <summary>Aims at what lies in the middle of the picture.</summary>
    public void updateAiming()
    {
        const float far = 1000;
        if (!Camera.Main) return;
        var ray = Camera.Main.ViewRay(new(0.5f, 0.5f));
        aimAt(Physics.Ray(ray, out var hit, far, Layers.Default) ? hit.Point : ray.Origin + ray.Direction * far);
    }

    void bend()
    {
        // Who kicks, gets up or swings a club needs his whole body for it, and the limbs of the fallen belong to the physics.
        float share = canAim && an.Enabled && !hasMeleeWeapon() ? aimShare * (1 - an.WholeBodyShare) : 0;
        if (share <= 0) return;
        var target = Object.Point(aim + Vector3.UnitY * ShoulderHeight);
        lean(pitchTowards(target) * share);
        var trunk = pivot;
        var reference = correctedChest ? correctedChest : correctedSpline;
        var upright = hasLimitedTrunk() ? reference.EulerAngles : default;
        float pitch = pitchTowards(target) * share;
        pitchArms(pitch);
        if (an.Bone(HumanBone.Neck) is var neck && neck) neck.Turn(Object.Right, pitch * HeadFollows);
        var before = trunk.LocalRotation;
        if (hasLimitedTrunk()) trunk.EulerAngles = limited(trunk.EulerAngles, upright);
        turnTrunk(target);
        if (share < 1) trunk.LocalRotation = Quaternion.Slerp(before, trunk.LocalRotation, share);
    }

    /// <summary>The back takes its part of a steep aim. Left to the arms, it would raise the gun into his face.</summary>
    void lean(float pitch)
    {
        float degrees = pitch * (pitch < 0 ? LeansBack : LeansForward) / 2;
        var across = Vector3.Cross(Vector3.UnitY, correctedHandR.Forward);
        if (_spine) _spine.Turn(across, degrees);
        pivot.Turn(across, degrees);
    }

    /// <summary>Nobody twists round to what stands behind him, nor folds up to point at what is nearer than his muzzle.</summary>
    static Vector3 withinReach(Vector3 way)
    {
        float yaw = Math.Clamp(way.Yaw(), -MostTwist, MostTwist) * Maths.Radians;
        float distance = Math.Max(1, way.Flat().Length());
        return new(MathF.Sin(yaw) * distance, way.Y, MathF.Cos(yaw) * distance);
    }

    bool hasLimitedTrunk() => charType is not (CharType.AlliedSoldier or CharType.PeasantMudeater or CharType.SoldierLowPoly
        or CharType.ZombieNewThin or CharType.EarthElemental or CharType.Knight or CharType.UniversalPedMale
        or CharType.UniversalPedFemale);

    static Vector3 limited(Vector3 angles, Vector3 around) => new(
        ClampAngle(angles.X, around.X - 15, around.X + 15),
        ClampAngle(angles.Y, around.Y - 45, around.Y + 45),
        ClampAngle(angles.Z, around.Z - 45, around.Z + 45));
}
