namespace Pellan.Game;

/// <summary>Holds his hostage before him until he is hurt. Then he lets go, and shoots from where he stands.</summary>
public class VxBehaviourHostageVillain : VxBehaviourBase
{
    public VxBehaviourHostageVictim myVictim;

    bool bRemove;

    public override bool canAddBehaviourOnTopOfThat() => false;

    public override void onApplyDamage(int f, AITargetBase attacker, DamageType dt)
    {
        bRemove = true;
        myVictim?.bRelease = true;
    }

    public override bool updateBehaviour()
    {
        if (bRemove)
        {
            if (ai.bPlayFullBody) ai.stopFullBody();            // the hold never ends by itself, and he cannot shoot in it
            ai.addBehaviourStayHere(false);
            return true;
        }
        ai.nma.Enabled = false;
        if (ai._ragdoll.isOnFeet) ai.playFullBody("HostageVillainIdle", true);
        return false;
    }
}
