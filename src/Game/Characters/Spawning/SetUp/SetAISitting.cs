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

    /// <summary>He is dead or was frightened away, or he sells and is not at his stall; and nobody else has taken his place.</summary>
    public bool isMissing()
    {
        var ai = Get<VxThirdPersonAI>();
        if (place.user && place.user != ai) return false;
        return !ai.bIsAlive || ai.getTopBeh() is not VxBehaviourPed life || life.hasPendingActionAndMustReact()
            || !place.canBeLeftAfterTime() && life.state != PedState.Sit_Sitting;
    }

    /// <summary>By somebody else of his template, whose name he bears.</summary>
    public void replace()
    {
        var template = Templates.Find(Name);
        if (!template) return;
        var next = template.Clone(place.Object.Position, place.Object.Rotation);
        var order = next.Add<SetAISitting>();
        (order.place, order.staysLongerBy) = (place, staysLongerBy);
        next.SetActive(true);
        Destroy(Object);
    }
}
