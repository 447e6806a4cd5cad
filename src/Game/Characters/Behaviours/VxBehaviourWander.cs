namespace Pellan.Game;

/// <summary>Goes from one camp spot to any other.</summary>
public class VxBehaviourWander : VxBehaviourBase
{
    public CampSpot cs;

    public override bool updateBehaviour()
    {
        strollTo(ref cs);
        return false;
    }
}
