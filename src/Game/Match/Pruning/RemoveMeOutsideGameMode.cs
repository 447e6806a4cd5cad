namespace Pellan.Game;

/// <summary>Like <see cref="RemoveIfCurModeNot"/>, but only on its first frame: the object is created in every mode.</summary>
public class RemoveMeOutsideGameMode : Pruner
{
    public GameMode thisIsForMode;

    public override void OnFirstFrame()
    {
        if (MapDef.curMode != thisIsForMode) removeAtOnce();
    }
}
