/*
 * Gives a hint on use, and parts at the first blow that ToolObstacle lets through, taking
 * destroyOnDestroyed with it.
 */
namespace Pellan.Game;

/// <summary>A wire that one cut parts.</summary>
public class InteractionableCuttableElectricWireFragment : CrumblingObstacle
{
    /// <summary>Goes with it: what it has powered.</summary>
    public SceneObject destroyOnDestroyed;

    /// <summary>
    /// This choice also makes getMeleeMatter answer CuttingWire when the cutters are held.
    /// </summary>
    protected override ItemType tool => ItemType.WireCutter;

    public override void onPlayerInteraction(MovementControllerTarnwick player) =>
        AddNotification("You can cut this wire, but you need to find and equip the wire cutters.", Color.White, FontStyle.Italic);

    protected override void onToolHit(MovementControllerTarnwick player, in Hit hit)
    {
        burst();
        AddNotification("Good job! You have cut the wire!", Color.Green);
        if (destroyOnDestroyed) Destroy(destroyOnDestroyed);
        Destroy(Object);
    }
}
