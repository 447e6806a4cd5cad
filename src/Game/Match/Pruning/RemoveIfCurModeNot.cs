namespace Pellan.Game;

/// <summary>The object and all below it belong to one mode. It must stand after the map's <see cref="MapDef"/> in the scene.</summary>
public class RemoveIfCurModeNot : Pruner
{
    public GameMode requiredMode;

    public override void OnCreate()
    {
        if (MapDef.curMode != requiredMode) removeAtOnce();
    }
}
