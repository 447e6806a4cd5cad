namespace Pellan.Game;

/// <summary>Stands and points his weapon at something, without shooting.</summary>
public class VxBehaviourAimAt : VxBehaviourBase
{
    public SceneObject target;

    public override bool isAimAt() => true;

    public override bool lateUpdateBehaviour()
    {
        ai.StopSafe();
        if (target) ai.pointWeaponAt(target.Position);
        return false;
    }
}
