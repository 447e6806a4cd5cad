/*
 * Starts the jobs, drives them and passes on the events that concern them. The base class answers
 * every call with nothing, so callers can report without asking whether there are jobs; the static
 * methods also bear a missing singleton. The town's controller keeps one job in currentMission,
 * runs it each frame and drops it when it has timed out or failed. A player's death or a Yes in
 * the message box goes through cancel, which has to clean up itself, whereas a job that ends in
 * runFrame has already done so.
 */
namespace Pellan.Game;

/// <summary>Is told of all that matters to the jobs that are done with vehicles. This one has none to give.</summary>
public class VehicleMissionsController : Published<VehicleMissionsController>
{
    public static bool isPlayerAuthorizedToShootInOpenSpaceSafe() => Singleton && Singleton.isPlayerAuthorizedToShootInOpenSpace();

    /// <summary>One edition has a job that needs no car.</summary>
    public static void startJobOnFootSafe()
    {
        // There is no vehicle on this path, so nothing a job does at its start may count on bv.
        if (Singleton && CurrentProjectName.hasJobOnFoot())
            Singleton.internalStartMission(null, VehicleKind.Dummy_SuperHeroMission);
    }

    public virtual bool isPlayerAuthorizedToShootInOpenSpace() => false;
    public virtual void onPlayerDeath(int f, AITargetBase attacker, DamageType dt) { }
    public virtual void onMissionKeyDown(BaseVehicle bv) { }
    public virtual void internalStartMission(BaseVehicle bv, VehicleKind vehicleKind) { }
    public virtual void onMSGBox_No(MsgBoxType t) { }
    public virtual void onMSGBox_Yes(MsgBoxType t) { }
    public virtual void onPlayerDamagedPerson(VxThirdPersonAI ai, int dmg, DamageType dt) { }
    public virtual void onTaxiClientScaredAway(VxBehaviourTaxiClient beh, VxThirdPersonAI ai) { }
}

/// <summary>The town's jobs, one at a time. Their clock runs on behind open windows.</summary>
public class VehicleMissionsController_OpenTown : VehicleMissionsController
{
    /// <summary>
    /// Null while no job runs. Assign it through setMission, or the outline of the mission button
    /// will no longer match.
    /// </summary>
    [NotStored] public VehicleMission_Base currentMission;

    public override void OnCreate()
    {
        base.OnCreate();
        // Sends the answers to the question in internalStartMission back here. No is left to the
        // empty base method, so the job simply goes on.
        MessageBoxYesNoAd.route(MsgBoxType.CancelVehicleMission, onMSGBox_Yes, onMSGBox_No);
    }

    /// <summary>The targets go with the map, and must not tell a job that is over.</summary>
    public override void OnDestroy()
    {
        // With this state isTarget is false for everybody, so the deaths of the targets neither
        // reward nor spawn.
        currentMission?.state = VehicleMissionState.Failed;
        base.OnDestroy();
    }

    public override void OnFrame()
    {
        // runFrame goes first and reports a timeout itself; the second test catches a job that
        // failed in this frame or since the last one.
        if (currentMission != null && (currentMission.runFrame(Time.Delta) || currentMission.isStateFailed())) setMission(null);
    }

    public override bool isPlayerAuthorizedToShootInOpenSpace() => currentMission?.isPlayerAuthorizedToShootInOpenSpace() ?? false;
    public override void onMissionKeyDown(BaseVehicle bv) => internalStartMission(bv, bv.vehicleKind);
    public override void onPlayerDeath(int f, AITargetBase attacker, DamageType dt) => cancel("YOU ARE DEAD - MISSION CANCELED");
    /// <summary>
    /// The job may have ended while the box was open. The text is then null, but cancel returns
    /// before using it.
    /// </summary>
    public override void onMSGBox_Yes(MsgBoxType t) => cancel(currentMission?.getCanceledText());
    public override void onPlayerDamagedPerson(VxThirdPersonAI ai, int dmg, DamageType dt) =>
        currentMission?.onPlayerDamagedPerson(ai, dmg, dt);
    public override void onTaxiClientScaredAway(VxBehaviourTaxiClient beh, VxThirdPersonAI ai) =>
        currentMission?.onTaxiClientScaredAway(beh, ai);

    public override void internalStartMission(BaseVehicle bv, VehicleKind vehicleKind)
    {
        // Asks and stops there. A Yes only cancels the old job; a new one takes another press of
        // the key.
        if (currentMission != null)
        {
            MessageBoxYesNoAd.showMessageBox(MsgBoxType.CancelVehicleMission,
                "Do you really want to cancel current mission? You will lose current progress.", "Cancel mission?");
            return;
        }
        if (vehicleKind == VehicleKind.Car_Taxi) UICanvasMobile.setCenterTextSafe("Taxi missions will be added in the next update.", 3);
        // Other kinds of vehicle, the taxi among them, give null: no job starts and the outline
        // goes off.
        setMission(vehicleKind switch
        {
            VehicleKind.Car_Police => new VehicleMission_Police(),
            VehicleKind.Car_Ambulance => new VehicleMission_Medic(),
            VehicleKind.Dummy_SuperHeroMission => new VehicleMission_SuperHero(),
            _ => null,
        });
        if (currentMission == null) return;
        // Shown before the start, since onMissionStart may fail at once for want of a place, and
        // its text must be the one that remains.
        UICanvasMobile.setCenterTextSafe($"{currentMission.getMissionShortLabel().ToUpper()} MISSION ACTIVATED", 3);
        currentMission.onMissionStart(bv);
    }

    void cancel(string text)
    {
        if (currentMission == null) return;
        currentMission.onMissionCancel();
        UICanvasMobile.setCenterTextSafe(text, 3);
        setMission(null);
    }

    void setMission(VehicleMission_Base job)
    {
        currentMission = job;
        if (UICanvasMobile.Singleton) UICanvasMobile.Singleton.setMissionButtonOutline(job != null);
    }
}

/// <summary>A job's target who has fallen below this is dead.</summary>
public class KillVehicleMissionPedsUnderThisLevelY : Published<KillVehicleMissionPedsUnderThisLevelY>
{
    /// <summary>
    /// The height of the object in the scene sets the limit; without one it is -100.
    /// </summary>
    public static float getSafeY() => Singleton ? Singleton.Object.Position.Y : -100;
}
