namespace Pellan.Game;

/// <summary>
/// Answers blows of the player in its own way: doors that break, wires, ropes, fences, fires, parts of cars.
/// Of several on the object of the collider the first one is told.
/// </summary>
public interface PlayerMeleeTarget
{
    void onPlayerMeleeHit(MovementControllerTarnwick player, Weapon weapon, in Hit hit);

    /// <summary>What the blow of a tool sounds and looks like; Default leaves that to the surface.</summary>
    MatterType getMeleeMatter(ItemType tool) => MatterType.Default;
}
