/*
 * Gives each stage a person as its target and turns what happens to him into the next stage or the
 * end of the job. setupNextStage finds a place, spawns him and registers the job as his listener;
 * his death or revival then comes back through the onPed methods. These let go of him first and
 * then call onTargetDead or reward, which may go through advanceStage to a new target. The derived
 * jobs decide whom to spawn, what the player needs and what a death means. A failure only sets the
 * state, and the controller drops the job on its next frame.
 */
namespace Pellan.Game;

/// <summary>A job in which each stage is about one person, who wears a label and is shown by the arrow.</summary>
public abstract class VehicleMission_Targets : VehicleMission_Base
{
    public VxThirdPersonAI currentTargetPed;
    /// <summary>He has left the world; the next frame deals with that.</summary>
    public bool bTargetRemoved;

    protected static MovementControllerTarnwick player => MovementControllerTarnwick.Singleton;

    public override bool canBeDespawned(VxThirdPersonAI ai) => !isTarget(ai);
    /// <summary>
    /// Only sets a mark, so that no new target is spawned while this one is being destroyed.
    /// </summary>
    public override void onPedDestroyed(VxThirdPersonAI ai) => bTargetRemoved |= isTarget(ai);

    public override void onPedKilled(VxThirdPersonAI ai, AITargetBase killer)
    {
        if (!isTarget(ai)) return;
        // Must come before onTargetDead, which may already put a new target into currentTargetPed;
        // released afterwards, the new one would lose his arrow and his listener.
        releaseTarget();
        onTargetDead(ai, killer);
    }

    public override void onPlayerDamagedPerson(VxThirdPersonAI ai, int dmg, DamageType dt)
    {
        // Anyone but the present target counts as a bystander.
        if (isActive && ai != currentTargetPed) applyInnocentHurtPenalty(ai, dmg, dt);
    }

    public override void onMissionStart(BaseVehicle bv)
    {
        base.onMissionStart(bv);
        equipPlayer();
    }

    public override void onMissionCancel()
    {
        releaseTarget();
        base.onMissionCancel();
    }

    public override bool runFrame(float dt)
    {
        if (base.runFrame(dt)) return true;
        if (!isActive) return false;
        if (bTargetRemoved)
        {
            // Cleared first, because onTargetDead may set up the next target, who must start
            // without the mark.
            bTargetRemoved = false;
            onTargetDead(null, null);
        }
        else if (currentTargetPed) watch(currentTargetPed);
        // Also false when onTargetDead has just failed the job; the controller finds that out
        // through isStateFailed.
        return false;
    }

    public override void setupNextStage()
    {
        var node = findTargetNode();
        if (!node)
        {
            fail(getCanceledText(), 3, Color.White);
            return;
        }
        // Noted before anyone is spawned, so the next search passes this place over.
        usedNodes.Add(node);
        currentTargetPed = spawnTarget(node);
        if (!currentTargetPed) return;
        currentTargetPed.setupTargetArrow("TARGET");
        currentTargetPed.missionEventsListener = this;
        UICurrentTargetMarker.setMapMarkerActiveSafe(true);
        // Marks where he starts. Only the police jobs move the marker along afterwards, in their
        // watch.
        UICurrentTargetMarker.setPositionSafe(currentTargetPed.Object.Position);
    }

    /// <summary>Both are null when he is simply gone.</summary>
    public abstract void onTargetDead(VxThirdPersonAI ai, AITargetBase killer);

    protected abstract VxThirdPersonAI spawnTarget(PedNode node);
    /// <summary>With what the job is done with, if he lacks it.</summary>
    protected abstract void equipPlayer();

    /// <summary>
    /// Hurts a target who has dropped below the level, so that one who fell out of the map does not
    /// hold up the stage.
    /// </summary>
    protected virtual void watch(VxThirdPersonAI target) => target.applyDamageIfUnderY(KillVehicleMissionPedsUnderThisLevelY.getSafeY());
    /// <summary>
    /// Compares the bare reference, which still works for one who is being destroyed. Once the job
    /// is no longer Active nobody is a target, so late reports are ignored.
    /// </summary>
    protected bool isTarget(VxThirdPersonAI ai) => isActive && ReferenceEquals(ai, currentTargetPed);

    /// <summary>
    /// Cuts the tie but leaves currentTargetPed as it is. With no target it does nothing, so
    /// onMissionCancel may call it at any time.
    /// </summary>
    protected void releaseTarget()
    {
        if (!currentTargetPed) return;
        currentTargetPed.destroyArrow3D();
        currentTargetPed.missionEventsListener = null;
    }

    protected void reward(string praise)
    {
        UICanvasMobile.setCenterTextSafe(praise, 5, Color.Green);
        equipPlayer();
        addToScore(1);
        CoinsSystem.addCoins(1);
        // Last, because the next stage may find no place and fail the job; its text then replaces
        // the praise, and not the other way round.
        advanceStage(30);
    }

    protected void fail(string text, float seconds, Color color)
    {
        // The state goes first, so reports during the cleanup find no target. The text follows the
        // cleanup and tells the player why the job ended.
        state = VehicleMissionState.Failed;
        onMissionCancel();
        UICanvasMobile.setCenterTextSafe(text, seconds, color);
    }
}

/// <summary>
/// A kill by the player earns a point, a coin and 30 seconds. Any other end of the suspect brings
/// only 15 seconds, but the job goes on with a new one.
/// </summary>
public class VehicleMission_Police : VehicleMission_Targets
{
    /// <summary>
    /// Put together at each reading, so a derived job changes the wording just by overriding
    /// getStr_Suspect.
    /// </summary>
    protected override string[] hints =>
    [
        $"Find {getStr_Suspect()}s and eliminate them!", "Do not hurt innocent people!", "For completing missions, you will get bonuses!",
        "You will get ammo and gold bonus!",
    ];

    public override string getMissionShortLabel() => "Police";
    public override string getScoreLabel() => "Killed";
    public override bool isPlayerAuthorizedToShootInOpenSpace() => true;
    public virtual string getStr_Suspect() => "suspect";
    public virtual bool shouldSpawnAlien() => false;

    public override void onTargetDead(VxThirdPersonAI ai, AITargetBase killer)
    {
        if (AITargetBase.isPlayerSafe(killer)) reward($"Good job! Eliminated {getStr_Suspect()}! Find next one!");
        else onSomeoneElseRemovedTarget();
    }

    public void onSomeoneElseRemovedTarget()
    {
        UICanvasMobile.setCenterTextSafe($"Somebody else eliminated {getStr_Suspect()}! Find next one!", 5, Color.Yellow);
        advanceStage(15);
    }

    protected override void equipPlayer() => player.ensureAtLeastHasPistolWithSomeAmmo();

    protected override VxThirdPersonAI spawnTarget(PedNode node) =>
        shouldSpawnAlien() ? PedsManager.Singleton.spawnPed_Alien(node) : PedsManager.Singleton.spawnPed_Bandit(node);

    protected override void watch(VxThirdPersonAI target)
    {
        // Before base.watch, whose damage may kill him and bring the next target at once; done
        // afterwards, this would move the marker back to the old one.
        UICurrentTargetMarker.setPositionSafe(target.Object.Position);
        base.watch(target);
    }
}

/// <summary>Of one other edition, where it is done on foot.</summary>
public class VehicleMission_SuperHero : VehicleMission_Police
{
    public override string getMissionShortLabel() => "Superone";
    public override string getStr_Suspect() => "allien";
    public override bool shouldSpawnAlien() => true;

    public override int calculateInnocentHurtPenalty()
    {
        // Rises by one each time, 2, 3, 4 and so on, and stays at 10.
        int now = innocentHurtPenaltySize;
        innocentHurtPenaltySize = Math.Min(now + 1, 10);
        return now;
    }
}

/// <summary>
/// Here the stage is won by reviving the target, and his death, by whatever hand, ends the whole
/// job.
/// </summary>
public class VehicleMission_Medic : VehicleMission_Targets
{
    protected override string[] hints =>
    [
        "Find patients and heal them!", "To heal, equip medkit to your hand!", "Do not hurt innocent people!",
        "For healing people, you will get rewards!", "Rewards include bandages and medkits and gold!",
    ];

    public override string getMissionShortLabel() => "Medic";
    public override string getScoreLabel() => "Healed";

    public override void onPedRevived(VxThirdPersonAI ai)
    {
        if (!isTarget(ai)) return;
        // Released before the reward, which already sets up the next patient in the same field.
        releaseTarget();
        reward("Good job! Now find next patient!");
    }

    public override void onTargetDead(VxThirdPersonAI ai, AITargetBase killer) =>
        fail(AITargetBase.isPlayerSafe(killer) ? "YOU KILLED PATIENT! MISSION FAILED!" : "PATIENT DIED! MISSION FAILED!", 5, Color.Red);

    protected override void equipPlayer() => player.ensureAtLeastHasMedkitSoCanBeMedic();
    protected override VxThirdPersonAI spawnTarget(PedNode node) => PedsManager.Singleton.spawnPed_Sick(node);
}
