using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Clips are made for level ground. This sets a person's feet on the steps and slopes that he really walks on, takes them from under
/// him when he falls, and keeps him lying along the ground, the way he fell, while he gets up. Who sits on the ground leans with it.
/// </summary>
[Needs<Animator>]
public class Footing : Component
{
    const float SeenWithin = 30;            // metres from the camera
    const float HighestStep = 0.4f;         // above and below his origin
    const float MidFoot = 0.07f;            // before the ankle
    const float FollowSeconds = 0.045f, TiltSeconds = 0.15f;
    const float Negligible = 0.005f;
    const float HalfBody = 0.6f;
    const float SweepSpin = 4, ToppleSpeed = 1.5f;          // radians and metres a second
    const float Kneeling = 0.42f;           // metres from the hips to the ground
    const float KeelSpeed = 5;              // of the hips alone, which then drag the rest along

    static readonly int ground = Layers.Mask("Default", "ArenaGround");
    static readonly int grounded = Animator.Hash("Grounded");
    static readonly int shambling = Animator.Hash("Grounded_Zombie"), limping = Animator.Hash("Grounded_Zombie2");
    static readonly int crawling = Animator.Hash("Grounded_Zombie_NoLeg"), sitting = Animator.Hash("SitGround");
    static readonly int fromBack = Animator.Hash("GetUpFromBack"), fromBelly = Animator.Hash("GetUpFromBelly");

    Animator animator;
    SceneObject hips;
    Leg left, right;
    int stepsFallen;
    Quaternion crawlTilt = Quaternion.Identity;
    /// <summary>The yaw of his object, by how much it has turned since he began to get up, and the tilt of the ground there.</summary>
    (float yaw, float turned, Quaternion tilt)? lay;

    public override void OnFirstFrame()
    {
        animator = Get<Animator>();
        hips = animator.Bone(HumanBone.Hips);
        left = new(animator.Bone(HumanBone.LeftUpperLeg), animator.Bone(HumanBone.LeftLowerLeg), animator.Bone(HumanBone.LeftFoot));
        right = new(animator.Bone(HumanBone.RightUpperLeg), animator.Bone(HumanBone.RightLowerLeg), animator.Bone(HumanBone.RightFoot));
    }

    public override void OnPhysicsStep()
    {
        stepsFallen = animator.Enabled ? 0 : stepsFallen + 1;
        if (stepsFallen == 2) loseFooting();            // by now the blow that felled him shows in his speed
        if (stepsFallen is 70 or 110 or 150 or 190) keelOver();
    }

    public override void OnLateFrame()
    {
        var state = animator.Enabled && hips ? animator.Current(0) : default;
        if (state.Is(fromBack) || state.Is(fromBelly)) riseFromGround(state.NormalizedTime);
        else lay = null;
        if (state.Is(sitting) && isSeen()) hips.Position += Vector3.UnitY * groundAt(Object.Position, HalfBody);
        if ((state.Is(sitting) || state.Is(crawling)) && isSeen()) lieAlongGround();
        bool walks = state.Is(grounded) || state.Is(shambling) || state.Is(limping);
        if (walks && left.IsWhole && right.IsWhole && isSeen()) standOnGround();
        else left.Lift = right.Lift = 0;
    }

    /// <summary>
    /// Left alone, a ragdoll balances on its legs for a second or two and then folds up on its heels. So his feet fly away from the side
    /// to which he is pushed, forwards if he is not, and he falls full length.
    /// </summary>
    void loseFooting()
    {
        var chest = animator.Bone(HumanBone.Chest) ? animator.Bone(HumanBone.Chest).Get<Body>() : null;
        if (!chest || chest.Kinematic) return;
        var topple = (chest.Velocity.Flat() - Object.Forward * 0.3f).Normalized();
        var spin = Vector3.Cross(Vector3.UnitY, topple) * SweepSpin;
        chest.AddVelocity(topple * ToppleSpeed);
        left.Sweep(spin);
        right.Sweep(spin * 0.7f);
    }

    /// <summary>Who falls up a flight of stairs may end on his knees, propped on his gun. The dead do not stay so.</summary>
    void keelOver()
    {
        var (pelvis, ragdoll) = (hips ? hips.Get<Body>() : null, Get<VxRagdoll>());
        if (!pelvis || !ragdoll || ragdoll._state != VxRagdoll.RagdollState.Ragdolled || pelvis.Velocity.Length() > ToppleSpeed / 2) return;
        if (!Physics.Ray(hips.Position, -Vector3.UnitY, out var under, 2 * Kneeling, ground) || under.Distance < Kneeling) return;
        var lowerSide = hips.Right.Flat().Normalized() * (hips.Right.Y > 0 ? -1 : 1);
        pelvis.AddVelocity(lowerSide * KeelSpeed);
    }

    bool isSeen() => Camera.Main is var eye && eye && Vector3.Distance(eye.Object.Position, Object.Position) < SeenWithin;

    /// <summary>The hips go down with the lower foot; the other knee bends.</summary>
    void standOnGround()
    {
        float follow = 1 - MathF.Exp(-Time.Delta / FollowSeconds);
        left.Lift += (groundUnder(left.Foot) - left.Lift) * follow;
        right.Lift += (groundUnder(right.Foot) - right.Lift) * follow;
        if (MathF.Abs(left.Lift) + MathF.Abs(right.Lift) < Negligible) return;
        float lower = Math.Min(left.Lift, right.Lift);
        hips.Position += Vector3.UnitY * lower;
        left.Raise(left.Lift - lower);
        right.Raise(right.Lift - lower);
    }

    float groundUnder(SceneObject foot) => groundAt(foot.Position + foot.Forward * MidFoot, HighestStep);

    /// <summary>Above his origin; 0 where there is none within reach.</summary>
    float groundAt(Vector3 point, float reach) =>
        Physics.Ray(point with { Y = Object.Position.Y + reach }, -Vector3.UnitY, out var hit, 2 * reach, ground)
            ? reach - hit.Distance : 0;

    /// <summary>His mind turns him towards the enemy at once; the body follows only when it is back on its feet.</summary>
    void riseFromGround(float progress)
    {
        float yaw = Object.EulerAngles.Y;
        var (last, turned, tilt) = lay ?? (yaw, 0, tiltOfGround());
        turned += Maths.DeltaAngle(last, yaw);          // beyond half a turn, the shorter way would be round the other side
        lay = (yaw, turned, tilt);
        float lying = 1 - Maths.SmoothStep(0.5f, 0.95f, progress);
        var turn = Quaternion.Slerp(Quaternion.Identity, tilt, Maths.SmoothStep(0, 0.23f, progress) * lying)
            * Maths.Euler(0, -turned * lying, 0);
        turnAboutOrigin(turn);
    }

    void lieAlongGround()
    {
        crawlTilt = Quaternion.Slerp(crawlTilt, tiltOfGround(), 1 - MathF.Exp(-Time.Delta / TiltSeconds));
        turnAboutOrigin(crawlTilt);
    }

    void turnAboutOrigin(Quaternion turn) =>
        hips.SetPose(Object.Position + Vector3.Transform(hips.Position - Object.Position, turn), turn * hips.Rotation);

    /// <summary>From heights around him, not from the face under him: on stairs that is level.</summary>
    Quaternion tiltOfGround()
    {
        return Maths.FromTo(Vector3.UnitY, Vector3.UnitY - slope(Object.Forward) - slope(Object.Right));

        Vector3 slope(Vector3 way) => way * (height(way) - height(-way)) / (2 * HalfBody);
        float height(Vector3 way) => groundAt(Object.Position + way * HalfBody, HalfBody);
    }

    record struct Leg(SceneObject Thigh, SceneObject Calf, SceneObject Foot)
    {
        /// <summary>Metres by which the ground under it is higher than the clips think.</summary>
        public float Lift;

        public readonly bool IsWhole => Thigh && Calf && Foot;

        /// <summary>Sets its free limbs turning about the hip, in radians a second.</summary>
        public readonly void Sweep(Vector3 spin)
        {
            if (!IsWhole) return;
            foreach (var limb in (ReadOnlySpan<Body>)[Thigh.Get<Body>(), Calf.Get<Body>()])
            {
                if (!limb) continue;
                limb.AngularVelocity += spin;
                limb.AddVelocity(Vector3.Cross(spin, limb.WorldCenterOfMass - Thigh.Position));
            }
        }

        /// <summary>Bends the knee until the leg is short enough, then swings it so that the foot is straight above where it was.</summary>
        public readonly void Raise(float metres)
        {
            if (metres < Negligible) return;
            var (hip, knee, ankle, footTurn) = (Thigh.Position, Calf.Position, Foot.Position, Foot.Rotation);
            var goal = ankle + Vector3.UnitY * metres;
            Vector3 up = hip - knee, down = ankle - knee;
            float cosine = (up.LengthSquared() + down.LengthSquared() - Vector3.DistanceSquared(hip, goal))
                / (2 * up.Length() * down.Length());
            Calf.Turn(Vector3.Cross(up, down), MathF.Acos(Math.Clamp(cosine, -1, 1)) * Maths.Degrees - Maths.Angle(up, down));
            Thigh.Rotation = Maths.FromTo(Foot.Position - hip, goal - hip) * Thigh.Rotation;
            Foot.Rotation = footTurn;
        }
    }
}
