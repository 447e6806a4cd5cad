namespace Pellan.Game;

/// <summary>Lets a townsperson begin at a hint: on a seat, at a shelf or behind a counter.</summary>
public class SetAISitting : AISetUp
{
    public Hint_Base place;
    /// <summary>Seconds more than a passer-by would stay.</summary>
    public float staysLongerBy;

    protected override void applyTo(VxThirdPersonAI ai) => place.setupSittingPedNow(ai, -staysLongerBy);
}
