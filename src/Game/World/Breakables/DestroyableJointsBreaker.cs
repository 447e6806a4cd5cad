namespace Pellan.Game;

public enum JointBreakerMode { OnlyJointsInChildren, JointsInChildrenAndJointsReferencingThisRB, OnlyThisObjectJoints }

/// <summary>
/// Lets go of what holds it: comes down as loose things.
/// Its health is the one that the level gives it, and without any it bears everything.
/// </summary>
public class DestroyableJointsBreaker : DestroyableBase
{
    public JointBreakerMode mode;
    /// <summary>Swings or turns it until then.</summary>
    public BaseDestroyableAnimation animToDestroyOnDeath;
    public bool clearParentOnDeath;

    public override void OnFirstFrame() { }

    public override void onDestroyableDeath()
    {
        var parent = Object.Parent;             // joints beside it may hold it still once it is detached
        if (clearParentOnDeath) Object.SetParent(null);
        if (animToDestroyOnDeath)
        {
            animToDestroyOnDeath.Enabled = false;
            Destroy(animToDestroyOnDeath);
        }
        foreach (var body in Object.GetAllBelow<Body>(inactive: true)) body.Kinematic = false;
        var around = mode == JointBreakerMode.JointsInChildrenAndJointsReferencingThisRB ? parent : Object;
        if (!around) return;
        foreach (var joint in around.GetAllBelow<Joint>(inactive: true))
            if (breaks(joint)) Destroy(joint);
    }

    bool breaks(Joint joint) => mode switch
    {
        JointBreakerMode.OnlyThisObjectJoints => joint.Object == Object,
        JointBreakerMode.JointsInChildrenAndJointsReferencingThisRB => rb && joint.Connected == rb,
        _ => true,
    };
}
