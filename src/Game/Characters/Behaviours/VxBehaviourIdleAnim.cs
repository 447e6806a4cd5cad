namespace Pellan.Game;

/// <summary>Passes the time with one animation until something else comes up.</summary>
public class VxBehaviourIdleAnim : VxBehaviourBase
{
    public string animName;

    public override bool updateBehaviour()
    {
        ai.an.CrossFade(animName);
        return false;
    }

    public override void onTransitionTo(VxBehaviourBase b) => ai.an.CrossFade("Grounded");
}
