/*
 * Hands its material to the player's arms when one of the static hooks is called; without a
 * published component, a material or a player, the call does nothing.
 */
namespace Pellan.Game;

/// <summary>Gives the player of a map other sleeves.</summary>
public class ReskinArmsMaterial_SciFi : Published<ReskinArmsMaterial_SciFi>
{
    public Material mat;

    public static void onMapDefSpawnEnemies() => applyReskinIfPossible();
    public static void onPlayerRespawn() => applyReskinIfPossible();

    public static void applyReskinIfPossible()
    {
        if (Singleton) Singleton.applyReskin();
    }

    public void applyReskin()
    {
        var player = MovementControllerTarnwick.Singleton;
        if (mat && player) player.reskinArmsMaterial(mat);
    }
}
