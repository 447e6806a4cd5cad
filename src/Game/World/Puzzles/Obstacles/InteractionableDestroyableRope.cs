/*
 * Gives way to a single blow of the knife, while the use button brings no more than a hint.
 */
namespace Pellan.Game;

/// <summary>A knot that keeps a door shut until it is cut.</summary>
public class InteractionableDestroyableRope : CrumblingObstacle
{
    protected override ItemType tool => ItemType.KnifeWithWoodenHandle;

    public override void onPlayerInteraction(MovementControllerTarnwick player) =>
        AddNotification("This knot is too tight, you can't untie it by hand.", Color.White, FontStyle.Italic);

    protected override void onToolHit(MovementControllerTarnwick player, in Hit hit)
    {
        // Comes before Destroy, since the debris is spawned from this object.
        burst();
        AddNotification("Good job! You have cut the rope!", Color.Green);
        Destroy(Object);
    }
}
