namespace Pellan.Game;

/// <summary>The object belongs to one kind of sniper level.</summary>
public class RemoveIfNotSniperGameMode : Component
{
    public SniperGameMode requiredMode;

    public override void OnFirstFrame()
    {
        if (MapDef.sniperGameMode != requiredMode) Destroy(Object);
    }
}
