/*
 * Takes a patient from lying to walking through a state that the methods here only move forward.
 * updateBehaviour starts the lying animation once; doBehaviourRevive switches to standing up, and
 * when that animation ends, the next updateBehaviour adds the pedestrian behaviour and ends this
 * one.
 */
namespace Pellan.Game;

public enum SickBehState { Lying, StandingUp, GotUp }

/// <summary>Lies sick on the ground and waits for a medic. Cured, he walks on like anybody else.</summary>
public class VxBehaviourSick : VxBehaviourBase
{
    public SickBehState state;

    string curAnim = "";

    public override bool canAddBehaviourOnTopOfThat() => false;
    public override bool canBeAliveRagdolled() => false;
    public override bool canBeAutoAimTarget() => false;
    public override bool canBeRevivedByMedkit() => state == SickBehState.Lying;

    public override bool updateBehaviour()
    {
        if (state == SickBehState.Lying && curAnim == "") startNextAnim();
        if (state == SickBehState.GotUp) ai.addBehaviourPed(false);
        return state == SickBehState.GotUp;
    }

    public override bool lateUpdateBehaviour()
    {
        ai.StopSafe();
        return false;
    }

    public override void doBehaviourRevive()
    {
        state = SickBehState.StandingUp;
        ai.playFullBody("SitToStand", false);
    }

    public override void onFullBodyAnimDone(string animName)
    {
        // The name isn't checked, so the first full-body animation to end after the revive counts
        // as having stood up. One that ends while he lies starts the pose again, unless he is
        // down.
        if (state == SickBehState.StandingUp) state = SickBehState.GotUp;
        else if (state == SickBehState.Lying && !ai.isDown()) startNextAnim();
    }

    /// <summary>A blast may have thrown him about.</summary>
    public override void onRagdollGetUpEntirelyFinished()
    {
        if (state == SickBehState.Lying) startNextAnim();
    }

    void startNextAnim() => ai.playFullBody(curAnim = "Laying", true);
}
