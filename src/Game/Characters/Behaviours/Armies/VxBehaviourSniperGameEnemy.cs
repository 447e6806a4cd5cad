namespace Pellan.Game;

/// <summary>
/// Somebody in the sniper's sights. He strolls about until the player's first shot; then he fires back, or without a weapon gives up.
/// </summary>
public class VxBehaviourSniperGameEnemy : VxBehaviourBase
{
    const float AnyDistance = 99999;
    const float StandsAfterSight = 4;           // seconds

    /// <summary>Where he strolls to.</summary>
    public CampSpot cs;
    /// <summary>With this he walks there and nowhere else, also while he shoots.</summary>
    public SceneObject externalWanderTarget;

    public override bool isAttack() => true;
    public override bool canAddBehaviourOnTopOfThat() => false;

    public void setPreferredTarget(SceneObject g) => externalWanderTarget = g;

    public override bool onSoundEvent(AITargetBase src, SceneObject where, SoundEventType type)
    {
        if (!AITargetBase.isPlayerSafe(src)) return false;
        ai.StopSafe();
        ai.sightDistance = AnyDistance;
        ai.alertAboutPlayer();
        return true;
    }

    public override bool updateBehaviour()
    {
        if (ai.myEnemy && !ai.hasWeapon())
        {
            ai.forceAddSurrenderHandsUpBehaviourIgnoringLimits();
            return true;
        }
        if (externalWanderTarget) run_withExternalTarget();
        else run_noExternalTarget();
        return false;
    }

    void run_withExternalTarget()
    {
        ai.SetDestinationSafe(externalWanderTarget.Position);
        if (ai.myEnemy) doSimpleWalkingTorso();
    }

    void run_noExternalTarget()
    {
        if (ai.myEnemy && ai.timeSinceSeenEnemy <= StandsAfterSight)
        {
            cs = null;
            ai.StopSafe();
            doSimpleAimAndShoot();
        }
        else doSimpleWander();
    }

    void doSimpleWander() => strollTo(ref cs);
}
