/*
 * Loops a waving animation until damage or a gunshot sound sets bTurnToPed. The callbacks only
 * raise that flag; the next updateBehaviour does the leaving in runAway and returns true, so this
 * behaviour ends with the pedestrian one already added.
 */
namespace Pellan.Game;

/// <summary>Waves for a taxi until a shot or a blow scares him off.</summary>
public class VxBehaviourTaxiClient : VxBehaviourBase
{
    public string handsUpFullBodyAnimName = "Waving";

    bool bResetAnim = true, bTurnToPed;

    public override bool canAddBehaviourOnTopOfThat() => false;
    public override void onBehaviourAdded() => ai.StopSafe();
    public override void onApplyDamage(int f, AITargetBase attacker, DamageType dt) => bTurnToPed = true;
    public override void onRagdollGetUpEntirelyFinished() => wave();

    public override bool onSoundEvent(AITargetBase src, SceneObject where, SoundEventType type)
    {
        // Or-ing keeps the flag: a later noise of another type can't undo an earlier shot or blow
        // before updateBehaviour has read it.
        bTurnToPed |= type is SoundEventType.PlayerShotHisGun or SoundEventType.AIShotHisGun;
        return false;
    }

    public override bool updateBehaviour()
    {
        if (bTurnToPed) runAway();
        else if (bResetAnim) wave();
        return bTurnToPed;
    }

    void wave()
    {
        bResetAnim = false;
        ai.playFullBody(handsUpFullBodyAnimName, true);
    }

    void runAway()
    {
        ai.stopFullBody();
        var passerBy = ai.addBehaviourPed(false);
        if (!ai.myEnemy) ai.alertAboutPlayer();
        if (VehicleMissionsController.Singleton) VehicleMissionsController.Singleton.onTaxiClientScaredAway(this, ai);
        passerBy.simpleStartActionForced(PedAction.Flee);
    }
}
