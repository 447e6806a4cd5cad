/*
 * Blocks the way until a blow with the full mug puts it out; the use button gives just a hint.
 */
namespace Pellan.Game;

/// <summary>A fire in the way. A mug of water puts it out.</summary>
public class InteractionableFire : ToolObstacle
{
    /// <summary>The flames.</summary>
    public SceneObject fxEmitter;

    BoxCollider objCollider;

    protected override ItemType tool => ItemType.Mug_Metal_Water;

    public override void OnCreate() => objCollider = Get<BoxCollider>();

    public override void onPlayerInteraction(MovementControllerTarnwick player) =>
        AddNotification("You can't pass now. Find some way to extinguish the fire.", Color.White, FontStyle.Italic);

    protected override void onToolHit(MovementControllerTarnwick player, in Hit hit)
    {
        if (fxEmitter) fxEmitter.SetActive(false);
        if (objCollider) objCollider.Object.SetActive(false);
        AddNotification("Good job! You have extinguished the fire!", Color.Green);
        // Does not end the method: the splash and the exchange of mugs below still run.
        Destroy(Object);
        PlayerAudio.playWaterSplashSoundSafe();
        // The full mug becomes an empty one, so the player can fill it again at an
        // InteractionWaterSurface.
        player.takeAmmo(ItemType.Mug_Metal_Water, 1);
        player.addItem(ItemType.Mug_Metal, 1);
    }
}
