using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Five points on a person's bones that tell where barrel, trunk and head face, whichever way the model's bones are turned,
/// and the bending of arms and trunk that brings the barrel onto a target.
/// </summary>
[Needs<Animator>]
public abstract class AimingBody : Component
{
    /// <summary>The first one faces along the barrel. Both hang on the right hand.</summary>
    [NotStored] public SceneObject correctedHandR, correctedHandL;
    [NotStored] public SceneObject correctedSpline, correctedChest, correctedHead;

    protected abstract Animator figure { get; }

    /// <summary>The bone that turns the trunk.</summary>
    protected SceneObject pivot => correctedChest ? figure.Bone(HumanBone.Chest) : figure.Bone(HumanBone.Spine);

    protected bool canAim => correctedHandR && pivot && figure.Bone(HumanBone.RightUpperArm) && figure.Bone(HumanBone.LeftUpperArm);

    /// <summary>Clamps to the window, shifted by whole turns to where the angle is.</summary>
    public static float ClampAngle(float angle, float min, float max)
    {
        float turns = 360 * MathF.Floor((angle - (min + max) / 2 + 180) / 360);
        return Math.Clamp(angle, min + turns, max + turns);
    }

    protected void makeAttachments()
    {
        make(ref correctedHandR, "RightHandAttachment", HumanBone.RightHand);
        make(ref correctedHandL, "RightHandAttachment", HumanBone.RightHand);
        make(ref correctedHead, "HeadAttachment", HumanBone.Head);
        make(ref correctedChest, "ChestAttachment", HumanBone.Chest);
        make(ref correctedSpline, "SplineAttachment", HumanBone.Spine);

        void make(ref SceneObject point, string name, HumanBone role)
        {
            if (!point && figure.Bone(role)) point = new SceneObject(name, figure.Bone(role)) { Maker = this };
        }
    }

    protected void poseAttachments(AnimOffsetsData offsets)
    {
        offsets.correctedHandR.setTo(correctedHandR);
        offsets.correctedHandL.setTo(correctedHandL);
        offsets.correctedSpline.setTo(correctedSpline);
        offsets.correctedChest.setTo(correctedChest);
        offsets.correctedHead.setTo(correctedHead);
    }

    /// <summary>For a figure that stands with its arms spread.</summary>
    protected void calibrateAttachments()
    {
        face(correctedHandR, Object.Right);
        face(correctedHandL, -Object.Right);
        face(correctedSpline, Object.Forward);
        face(correctedChest, Object.Forward);
        face(correctedHead, Object.Forward);

        static void face(SceneObject point, Vector3 direction)
        {
            if (point) (point.LocalPosition, point.Forward) = (Vector3.Zero, direction);
        }
    }

    /// <summary>Degrees by which the barrel must go down to be as steep as the way from between the shoulders to the target.</summary>
    protected float pitchTowards(Vector3 target)
    {
        var middle = (figure.Bone(HumanBone.RightUpperArm).Position + figure.Bone(HumanBone.LeftUpperArm).Position) / 2;
        return steepness(correctedHandR.Forward) - steepness(target - middle);

        static float steepness(Vector3 way) => MathF.Atan2(way.Y, way.Flat().Length()) * Maths.Degrees;
    }

    /// <summary>About the line through both shoulders, so that the hands stay together.</summary>
    protected void pitchArms(float degrees)
    {
        var (right, left) = (figure.Bone(HumanBone.RightUpperArm), figure.Bone(HumanBone.LeftUpperArm));
        var axis = right.Position - left.Position;
        right.Turn(axis, degrees);
        left.Turn(axis, degrees);
    }

    /// <summary>Twice, because the turn also moves the hand.</summary>
    protected void turnTrunk(Vector3 target)
    {
        var trunk = pivot;
        Vector3 hand = trunk.InverseDirection(figure.Bone(HumanBone.RightHand).Position - trunk.Position);
        Vector3 barrel = trunk.InverseDirection(correctedHandR.Forward), goal = trunk.InverseDirection(target - trunk.Position);
        var first = Maths.FromTo(barrel, goal - hand);
        var second = Maths.FromTo(barrel, Vector3.Transform(goal, Quaternion.Conjugate(first)) - hand);
        trunk.LocalRotation = Quaternion.Normalize(trunk.LocalRotation * first * second);
    }
}
