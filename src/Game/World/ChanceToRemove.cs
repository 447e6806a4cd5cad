namespace Pellan.Game;

/// <summary>Is not there in every game.</summary>
public class ChanceToRemove : Component
{
    public int chancePercentage = 50;

    public override void OnFirstFrame()
    {
        if (Rng.Percent(chancePercentage)) Destroy(Object);
    }
}
