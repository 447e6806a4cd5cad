namespace Pellan.Game;

public enum JointBreakerMode { OnlyJointsInChildren, JointsInChildrenAndJointsReferencingThisRB, OnlyThisObjectJoints }

/// <summary>Lets go of what holds it: comes down as loose things. Its health is the one that the level gives it, and without any it bears everything.</summary>
public class DestroyableJointsBreaker : DestroyableBase
{
    public JointBreakerMode mode;
    /// <summary>Swings or turns it until then.</summary>
    public BaseDestroyableAnimation animToDestroyOnDeath;
    public bool clearParentOnDeath;

    public override void OnFirstFrame() { }

    public override void onDestroyableDeath()
    {
        var parent = Object.Parent;
        if (clearParentOnDeath) Object.SetParent(null);
        if (animToDestroyOnDeath)
        {
            animToDestroyOnDeath.Enabled = false;
            Destroy(animToDestroyOnDeath);
        }
        foreach (var body in Object.GetAllBelow<Body>(inactive: true)) body.Kinematic = false;
        switch (mode)
        {
            case JointBreakerMode.OnlyThisObjectJoints: remove(Object.Get<FixedJoint>()); break;
            case JointBreakerMode.OnlyJointsInChildren: removeAllBelow(Object, connected: null); break;
            case JointBreakerMode.JointsInChildrenAndJointsReferencingThisRB: if (parent && rb) removeAllBelow(parent, rb); break;
        }
    }

    /// <summary>Those that hold something to a certain body, or all.</summary>
    static void removeAllBelow(SceneObject o, Body connected)
    {
        foreach (var joint in o.GetAllBelow<FixedJoint>(inactive: true))
            if (!connected || joint.Connected == connected) remove(joint);
    }

    static void remove(FixedJoint joint)
    {
        if (joint) Destroy(joint);
    }
}
