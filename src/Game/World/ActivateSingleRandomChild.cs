namespace Pellan.Game;

/// <summary>Shows one of its children.</summary>
public class ActivateSingleRandomChild : Component
{
    public override void OnCreate() => fReactivateRandom();

    [Operation] public void fReactivateRandom() => ActivateRandomlyOneFromList.keepOne(Object.Children);
}
