namespace Pellan.Game;

/// <summary>For authors only: nothing of the object ever acts.</summary>
public class RemoveInGame : Pruner
{
    public override void OnCreate() => removeAtOnce();
}
