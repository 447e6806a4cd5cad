namespace Pellan.Game;

/// <summary>Lets a townsperson begin at a hint: on a seat, at a shelf or behind a counter. In a town he is one of its regulars.</summary>
public class SetAISitting : AISetUp
{
    public Hint_Base place;
    /// <summary>Seconds more than a passer-by would stay.</summary>
    public float staysLongerBy;

    protected override void applyTo(VxThirdPersonAI ai)
    {
        place.setupSittingPedNow(ai, -staysLongerBy);
        if (PedsManager.Singleton) PedsManager.Singleton.regulars.Add(this);
    }

    /// <summary>He is dead or was frightened away, or he sells and is not at his stall.</summary>
    public bool isMissing()
    {
        var ai = Get<VxThirdPersonAI>();
        return !ai.bIsAlive || ai.getTopBeh() is not VxBehaviourPed life || life.hasPendingActionAndMustReact()
            || !place.canBeLeftAfterTime() && life.state != PedState.Sit_Sitting;
    }

    /// <summary>He goes, and somebody else of his template, whose name he bears, can be switched on at his place.</summary>
    public SetAISitting leaveToSuccessor()
    {
        var next = Templates.Get(Name).Clone(place.Object.Position, place.Object.Rotation);
        var order = next.Add<SetAISitting>();
        (order.place, order.staysLongerBy) = (place, staysLongerBy);
        if (place.user == Get<VxThirdPersonAI>()) place.user = null;
        Destroy(Object);
        return order;
    }
}
