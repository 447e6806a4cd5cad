/*
 * Drives one animal from its creation until it lies as a ragdoll. In each frame it turns under its
 * rider or may look for an enemy, then the last behaviour in behs acts; hit bones are bent
 * afterwards, in OnLateFrame. Bullets take health and fill hitAnims, and at zero die() hands the
 * body to physics. OnCreate has to come first: it fetches the components and gathers the ragdoll's
 * bodies.
 */
using System.Numerics;

namespace Pellan.Game;

public enum AnimalAnimation { NotSet, Idle, Run, Walk, Attack, Sound }

/// <summary>
/// An animal controlled by the computer. It runs at its enemy or follows the player, flinches under bullets and falls as a ragdoll.
/// One of the player's team carries him: see AnimalAI.Riding.cs.
/// </summary>
[Needs<Animator>, Needs<NavAgent>, Needs<CharacterController>]
public partial class AnimalAI : AITargetBaseExt, Interactionable, PlayerUsable
{
    /// <summary>
    /// Keep it below the 2.5 metres of Reach in AnimalAIBehaviour_AttackSimple, or the animal halts
    /// too far off and stands idle before its enemy.
    /// </summary>
    const float KeepsAway = 2;                              // metres from where it is sent
    const float TurnSpeed = 3;                              // radians a second
    const float WobbleTime = 0.25f, WobbleAngle = 45;

    /// <summary>A bone that was hit so many seconds ago.</summary>
    struct HitAnimSlot
    {
        public SceneObject tr;
        public float time;
    }

    public int health = 100;

    /// <summary>Only the last one acts.</summary>
    [NotStored] public readonly List<AnimalAIBehaviourBase> behs = [];
    [NotStored] public Animator an;
    [NotStored] public AnimalAnimation curAnim;
    [NotStored] public readonly List<Body> ragdollRigids = [];

    readonly HitAnimSlot[] hitAnims = new HitAnimSlot[8];

    public override void OnCreate()
    {
        (an, nma, ch) = (Get<Animator>(), Get<NavAgent>(), Get<CharacterController>());
        nma.StoppingDistance = KeepsAway;
        base.OnCreate();
        prepareRagdoll();
    }

    public override void OnFirstFrame() => Interactionables.registerInteractionableSafe(this);

    public override void OnFrame()
    {
        // Only for the living: die() switches the animator off, and the end of a pause would
        // switch it on again over the ragdoll.
        if (bIsAlive) an.Enabled = !PauseState.bPaused;
        if (PauseState.bPaused)
        {
            standStill();
            return;
        }
        if (timeUntilNextPlayerMeleeDmg >= 0) timeUntilNextPlayerMeleeDmg -= Time.Delta;
        if (!bIsAlive) return;
        if (rider) turnUnderRider();
        else if (!MapDef.isPlayerUnplacedSafe()) doFindEnemyInFOVIfNeeded(1);
        var top = getTopBeh();
        // Removed by reference and not by index, because the behaviour may have put another on top
        // of itself during its update.
        if (top != null && top.updateBehaviour()) behs.Remove(top);
    }

    public override void OnLateFrame()
    {
        if (hasPlayerRider()) updateRiderOfs(Time.Delta);
        if (bIsAlive) wobble();
    }

    public override void OnDestroy()
    {
        if (Object.Scene is { Loaded: true }) letRidersDown();          // or they would go with it
        base.OnDestroy();
        Interactionables.removeInteractionableSafe(this);
    }

    public void addBehaviour(AnimalAIBehaviourBase b)
    {
        b.ai = this;
        behs.Add(b);
    }

    public AnimalAIBehaviourBase getTopBeh() => behs.Count > 0 ? behs[^1] : null;
    /// <summary>
    /// On an empty stack getTopBeh() gives null, which Remove does not find, so nothing happens.
    /// </summary>
    public void removeTopBeh() => behs.Remove(getTopBeh());
    public void removeAllBehs() => behs.Clear();
    /// <summary>Whatever it is busy with keeps it from attacking.</summary>
    public bool isAttackBehaviourOnTop() => behs.Count > 0;

    public override void addBehaviourAttackIfNeeded()
    {
        // The behaviour that follows the player never ends by itself, so while it is on the stack
        // no attack is added here.
        if (!isAttackBehaviourOnTop()) addBehaviour(new AnimalAIBehaviour_AttackSimple());
    }

    public void startFollowingPlayer() =>
        addBehaviour(new AnimalAIBehaviour_FollowSimple { targetToFollow = MovementControllerTarnwick.Singleton });

    public void setAnim(AnimalAnimation kind)
    {
        // Behaviours ask for their animation in each frame; only a change reaches the animator.
        // One flag at most is set, and NotSet clears all five.
        if (kind == curAnim) return;
        curAnim = kind;
        an.SetBool("bWantsRun", kind == AnimalAnimation.Run);
        an.SetBool("bWantsWalk", kind == AnimalAnimation.Walk);
        an.SetBool("bWantsIdle", kind == AnimalAnimation.Idle);
        an.SetBool("bWantsAttack", kind == AnimalAnimation.Attack);
        an.SetBool("bWantsSound", kind == AnimalAnimation.Sound);
    }

    /// <summary>One frame's turn on the spot. Answers the degrees that it was off before it; 9999 when it is dead.</summary>
    public float rotateTowards(Vector3 point, float speedMult)
    {
        if (!bIsAlive) return 9999;
        Vector3 way = (point - Object.Position).Flat().Normalized(), forward = Object.Forward;
        if (way == Vector3.Zero) return 0;
        Object.Rotation = Maths.LookRotation(Maths.TurnTowards(forward, way, speedMult * TurnSpeed * Time.Delta));
        return Maths.Angle(forward, way);
    }

    /// <summary>Only bullets hurt it.</summary>
    public override void onBulletHit(AITargetBase attacker, SceneObject hitObject, BulletScript bullet, int baseDamage)
    {
        // Later bullets must not run die() a second time.
        if (!bIsAlive) return;
        if (hitObject) addHitAnim(hitObject);
        Log.Info($"AnimalAI::onBulletHit: health before {health}, damage {baseDamage}");
        health -= baseDamage;
        if (health <= 0) die();
    }

    /// <summary>A hit in the back throws the head round: the back itself would take the whole animal along.</summary>
    public void addHitAnim(SceneObject t)
    {
        if (t.Name.Contains("spine", StringComparison.OrdinalIgnoreCase)) t = tag_head;
        // A slot without a bone is free. With all eight taken the hit shows no wobble, but its
        // damage still counts.
        int free = Array.FindIndex(hitAnims, static x => !x.tr);
        if (free >= 0) hitAnims[free] = new() { tr = t };
    }

    public bool isInteractionableActive() => bIsAlive && team == AI_Team.Player;
    public Vector3 getInteractionablePosition() => Object.Position;
    public SceneObject getSceneObject() => Object;
    public float getInteractionableUseDistanceHackMult() => 1;
    public void onPlayerInteraction(MovementControllerTarnwick player) => player.handleInteractionAnimalAI(this);

    [EditorAction] public void PrintAllBehsNames()
    {
        Log.Info($"[{Name}] has {behs.Count} behs");
        for (int i = 0; i < behs.Count; i++) Log.Info($"Beh [{i}] is {behs[i].GetType().Name}");
    }

    [EditorAction] public void PrintTopBehName() =>
        Log.Info(behs.Count > 0 ? $"{Name} Top beh is {getTopBeh().GetType().Name}" : $"{Name} has no behaviours");

    void prepareRagdoll()
    {
        foreach (var joint in Object.GetAllBelow<CharacterJoint>(inactive: false)) (joint.Projection, joint.Collide) = (true, false);
        foreach (var joint in Object.GetAllBelow<ConfigurableJoint>(inactive: false))
            (joint.ProjectionMode, joint.Collide) = (JointProjection.PositionAndRotation, false);
        ragdollRigids.AddRange(Object.GetAllBelow<Body>(inactive: false));
        // Kinematic bodies go with the animated bones until die() releases them.
        foreach (var body in ragdollRigids) (body.Drag, body.AngularDrag, body.Mass, body.Kinematic) = (0.7f, 0.4f, 20, true);
    }

    void wobble()
    {
        // By reference, since the slots are structs and a copy would lose the added time.
        foreach (ref var slot in hitAnims.AsSpan())
        {
            if (!slot.tr) continue;
            if ((slot.time += Time.Delta) > WobbleTime)
            {
                slot = default;
                continue;
            }
            Log.Info($"Doing hit anim for {slot.tr.Name}");
            // Half a sine wave: 45 degrees at 0.125 s and back to 0 at 0.25 s. This is the whole
            // angle and not a step, so it counts on the animator to set the bone afresh in each
            // frame.
            slot.tr.Turn(slot.tr.Direction(Vector3.UnitY), MathF.Sin(slot.time / WobbleTime * MathF.PI) * WobbleAngle);
        }
    }

    void die()
    {
        throwOffRiders();
        (bIsAlive, an.Enabled) = (false, false);
        // They start from rest, after the animator has let go of the bones. AnimalGait then adds
        // its toppling spin to these same bodies in a physics step.
        foreach (var body in ragdollRigids) (body.Kinematic, body.Velocity) = (false, Vector3.Zero);
        StopSafe();
        disableAgent();
    }
}
