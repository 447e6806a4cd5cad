/*
 * Runs keepOne over its direct children on creation and from an editor action.
 */
namespace Pellan.Game;

/// <summary>Shows one of its children.</summary>
public class ActivateSingleRandomChild : Component
{
    public override void OnCreate() => fReactivateRandom();

    [EditorAction] public void fReactivateRandom() => ActivateRandomlyOneFromList.keepOne(Object.Children);
}
