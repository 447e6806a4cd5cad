namespace Pellan.Game;

/// <summary>Is held until her captor lets go. Then she stumbles away from him and raises her hands.</summary>
public class VxBehaviourHostageVictim : VxBehaviourBase
{
    const string Release = "HostageVictimRelease";

    public bool bRelease;

    public override bool canAddBehaviourOnTopOfThat() => false;
    public override RootMoveMode getRootMoveEnabled() => RootMoveMode.Enabled;

    public override bool updateBehaviour()
    {
        ai.nma.Enabled = false;
        if (!ai._ragdoll.isOnFeet) return false;
        if (bRelease) ai.playFullBody_startOnce(Release, false);
        else ai.playFullBody("HostageVictimIdle", true);
        return false;
    }

    public override void onFullBodyAnimDone(string animName)
    {
        if (animName == Release) ai.forceAddSurrenderHandsUpBehaviourIgnoringLimits();
    }
}
