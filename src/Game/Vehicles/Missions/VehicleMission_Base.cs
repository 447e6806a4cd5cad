/*
 * Carries the clock, score, hints and penalties that jobs share. The controller calls
 * onMissionStart once and then runFrame on each frame, until that returns true or the state is
 * Failed. Every stage begins in advanceStage, which adds time and then calls setupNextStage, where
 * a derived job sets its task. The time is kept twice, as timeLeft with its fractions and as whole
 * seconds in secs, and setTimeLeft brings the two together again.
 */
namespace Pellan.Game;

public enum VehicleMissionState { Active, TimedOut, Failed }

/// <summary>A job against the clock, in stages. Each stage that is done adds time, and each bystander who is hurt costs some.</summary>
public class VehicleMission_Base : IVehicleMissionPedEvents
{
    /// <summary>
    /// In seconds, save for Hints, which is how many hints a job may count off.
    /// </summary>
    const int StartTime = 180, FirstPenalty = 2, Hints = 5;

    public VehicleMissionState state;
    /// <summary>
    /// The stage is 1 as soon as the job has started, since advanceStage raises it before the task
    /// is set.
    /// </summary>
    public int stage, score;
    /// <summary>Seconds, and the whole ones that are shown.</summary>
    public float timeLeft;
    public int secs;
    public string timeLeftStr;
    /// <summary>Seconds that the next bystander costs.</summary>
    public int innocentHurtPenaltySize;
    /// <summary>Where targets have been, the oldest first.</summary>
    public readonly List<PedNode> usedNodes = [];
    public int hintsShown;
    /// <summary>
    /// Counts down only while the centre of the screen is free. The first hint waits 2 seconds,
    /// each later one 1 second.
    /// </summary>
    public float timeUntilNextHint = 2;

    protected bool isActive => state == VehicleMissionState.Active;
    protected virtual string[] hints => [];

    public virtual string getMissionShortLabel() => "";
    public virtual string getScoreLabel() => "Kills";
    public virtual bool isPlayerAuthorizedToShootInOpenSpace() => false;
    public virtual void setupNextStage() { }
    public virtual void onPlayerDamagedPerson(VxThirdPersonAI ai, int dmg, DamageType dt) { }
    public virtual void onTaxiClientScaredAway(VxBehaviourTaxiClient beh, VxThirdPersonAI ai) { }
    public virtual void onPedKilled(VxThirdPersonAI ai, AITargetBase killer) { }
    public virtual void onPedRevived(VxThirdPersonAI ai) { }
    public virtual void onPedDestroyed(VxThirdPersonAI ai) { }
    public virtual bool canBeDespawned(VxThirdPersonAI ai) => true;

    public bool isStateFailed() => state == VehicleMissionState.Failed;
    public string getCanceledText() => $"{getMissionShortLabel().ToUpper()} MISSION CANCELED";
    public void resetInnocentHurtPenaltySize() => innocentHurtPenaltySize = FirstPenalty;
    /// <summary>
    /// Never below 0. A job set to 0 does not end here but in the next runFrame.
    /// </summary>
    public void setTimeLeft(int new_secs) => timeLeft = secs = Math.Max(0, new_secs);

    public virtual void onMissionStart(BaseVehicle bv)
    {
        resetInnocentHurtPenaltySize();
        UISubMission.setSubMissionTextActive(true);
        advanceStage(StartTime);
    }

    public virtual void onMissionCancel()
    {
        UISubMission.setSubMissionTextActive(false);
        UICurrentTargetMarker.setMapMarkerActiveSafe(false);
        resetInnocentHurtPenaltySize();
    }

    /// <summary>True when the time has run out just now.</summary>
    public virtual bool runFrame(float dt)
    {
        if (!isActive) return false;
        // The order of the tests matters: the countdown stands last, so it rests while another
        // text is showing or when the hints are used up.
        if (hintsShown < Hints && !UICanvasMobile.hasShowingCenterText() && (timeUntilNextHint -= dt) < 0)
        {
            showHintNumber(hintsShown++);
            timeUntilNextHint = 1;
        }
        // The fraction is cut off, so the job ends when less than one second is left: 1.01 less a
        // frame of 0.02 gives 0.99, which counts as 0.
        int whole = Math.Max(0, (int)(timeLeft -= dt));
        if (whole != secs)
        {
            secs = whole;
            refreshTimerText();
        }
        if (whole > 0) return false;
        // Set before the cleanup, so that a job which asks isActive ignores whatever the cleanup
        // sets off.
        state = VehicleMissionState.TimedOut;
        onMissionCancel();
        UICanvasMobile.setCenterTextSafe("TIMED OUT! MISSION FAILED!", 5, Color.Red);
        return true;
    }

    public virtual void showHintNumber(int idx)
    {
        if (idx < hints.Length) UICanvasMobile.setCenterTextSafe(hints[idx], 3);
    }

    public void advanceStage(int bonusTime)
    {
        // Reckons from the whole seconds: with 41.7 left, a bonus of 30 gives 71. The timer text
        // comes before refreshText, which reads it, and setupNextStage comes last because it may
        // end the job and take the texts down.
        setTimeLeft(secs + bonusTime);
        stage++;
        refreshTimerText();
        refreshText();
        setupNextStage();
    }

    public void addToScore(int i)
    {
        score += i;
        PlayerAudio.playBonusSoundSafe();
    }

    public void refreshTimerText() => UISubMission.setSubMissionTextSafe_Right(timeLeftStr = ClockText.Of(secs));

    public virtual void refreshText() => UISubMission.setSubMissionTextSafe(
        $"Current mission: {getMissionShortLabel()} (stage {stage})", $"{getScoreLabel()}: {score}", timeLeftStr);

    /// <summary>A new place some way off. Failing that, a nearer one, or an old one.</summary>
    public PedNode findTargetNode()
    {
        // Ten tries at most. The first four ask for a random distance of 30 to 70, the next three
        // for 30, the eighth for 20 and the last two for 10. Each miss also frees the oldest used
        // place, so old ones can come up again. The result is null when all tries fail or there is
        // no PedsManager.
        for (int tried = 1; tried <= 10 && PedsManager.Singleton; tried++)
        {
            float atLeast = tried switch { <= 4 => 30 + Rng.Range(0, 40f), <= 7 => 30, 8 => 20, _ => 10 };
            var node = PedsManager.Singleton.findNearestButFartherThan(MovementControllerTarnwick.getPositionSafe(), atLeast, usedNodes);
            if (node) return node;
            if (usedNodes.Count > 0) usedNodes.RemoveAt(0);
        }
        return null;
    }

    public virtual int calculateInnocentHurtPenalty()
    {
        // Returns the present price and stores the next one. From 2 the series runs 5, 10, 15, 20,
        // 25, 30 and then stays at 30.
        int now = innocentHurtPenaltySize;
        innocentHurtPenaltySize = now switch { < 3 => 5, < 7 => 10, < 15 => 15, < 20 => 20, < 25 => 25, _ => 30 };
        return now;
    }

    /// <summary>
    /// Each call costs time and raises the next price, even when it is the same person again. If
    /// the penalty exceeds the time left, the clock stops at 0 and the next frame ends the job.
    /// </summary>
    public virtual void applyInnocentHurtPenalty(VxThirdPersonAI ai, int dmg, DamageType dt)
    {
        int penalty = calculateInnocentHurtPenalty();
        string deed = dt == DamageType.Bullet ? "shot" : "hurt";
        UICanvasMobile.setCenterTextSafe($"You've {deed} innocent person! Time penalty added! -{penalty} seconds!", 3, Color.Red);
        setTimeLeft(secs - penalty);
        refreshTimerText();
    }
}
