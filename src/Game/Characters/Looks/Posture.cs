using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Fits a person's clips to what he really does, so that neither feet nor hands slide: tells the animator how fast he goes in which
/// direction, how fast he turns, whether he rides, and whether he holds a gun that takes both arms. It only changes how he looks.
/// </summary>
[Needs<Animator>, Needs<VxThirdPersonControl>]
public class Posture : Component
{
    const float WalkSpeed = 1.25f, RunSpeed = 4.5f;
    const float SpeedDamping = 0.04f, SpinDamping = 0.06f, HoldDamping = 0.05f;         // seconds
    const float FastestSpin = 360;          // degrees a second; beyond it he was put there

    static readonly int aside = Animator.Hash("Aside"), ahead = Animator.Hash("Ahead"), spin = Animator.Hash("Spin");
    static readonly int rifle = Animator.Hash("Rifle"), blade = Animator.Hash("Blade"), forward = Animator.Hash("Forward");
    static readonly int astride = Animator.Hash("Astride");

    Animator animator;
    VxThirdPersonControl control;
    NavAgent agent;
    VxThirdPersonAI mind;
    float yaw;
    bool rides;

    public override void OnFirstFrame()
    {
        (animator, control, agent, yaw) = (Get<Animator>(), Get<VxThirdPersonControl>(), Get<NavAgent>(), Object.EulerAngles.Y);
        mind = Get<VxThirdPersonAI>();
        animator.SetBool(rifle, holdsRifle());
    }

    public override void OnFrame()
    {
        if (!animator.Enabled || Time.Delta == 0) return;
        if (!beginsWholeBodyMove())
        {
            var velocity = ownVelocity();
            animator.SetFloat(aside, velocity.X, SpeedDamping, Time.Delta);
            animator.SetFloat(ahead, velocity.Z, SpeedDamping, Time.Delta);
        }
        float turning = Maths.DeltaAngle(yaw, yaw = Object.EulerAngles.Y) / Time.Delta;
        animator.SetFloat(spin, MathF.Abs(turning) > FastestSpin ? 0 : turning, SpinDamping, Time.Delta);
        animator.SetFloat(rifle, holdsRifle() ? 1 : 0, HoldDamping, Time.Delta);
        if (rides != (mind && mind.ridingAnimal)) animator.SetBool(astride, rides = !rides);
        animator.SetBool(blade, control.hasMeleeWeapon());
    }

    /// <summary>Kicks and the like stop him dead. His gait fades into them as it was: otherwise his arms drop in one frame.</summary>
    bool beginsWholeBodyMove() => mind && mind.bPlayFullBody && animator.IsInTransition(0);

    bool holdsRifle() => control.hasGun() && control.curWeapon.animGroup is not (WPAnimGroup.Pistol or WPAnimGroup.Grenade);

    /// <summary>Without an agent it is the clips that move him, as fast as the mover wishes.</summary>
    Vector3 ownVelocity()
    {
        if (agent) return agent.Enabled ? Object.InverseDirection(agent.Velocity) : Vector3.Zero;
        float wish = animator.GetFloat(forward);
        return Vector3.UnitZ * (wish < 0.5f ? Maths.Lerp(0, WalkSpeed, 2 * wish) : Maths.Lerp(WalkSpeed, RunSpeed, 2 * wish - 1));
    }
}
