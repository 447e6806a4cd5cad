/*
 * Chooses the player's kit by the type of the spawn point at which he appeared. Some roles add to
 * what he already carries, while others go through only, which empties the inventory first;
 * armHero does that too and then gives spare ammunition for the gun. After the kit is complete,
 * weapon 0 is activated and the job on foot is started.
 */
using static Pellan.Game.ItemType;

namespace Pellan.Game;

/// <summary>Gives the player the kit of the role whose starting point he appeared at.</summary>
public class PostSpawnController_TownRoles : PostSpawnController
{
    public override void postProcessPlayerSpawn(Spawn sp2, MovementControllerTarnwick pm)
    {
        switch (sp2.spawnType)
        {
            case SpawnType.StartingPoint_Police: add(pm, (WP_Makarov, 8), (AmmoPistol, 150), (Bandage, 3)); break;
            case SpawnType.StartingPoint_Medic: add(pm, (WP_BaseballBat, 1), (WP_MedKit, 15), (Bandage, 15)); break;
            case SpawnType.StartingPoint_Taxi or SpawnType.StartingPoint_Citizen: only(pm, (WP_BaseballBat, 1), (Bandage, 1)); break;
            case SpawnType.StartingPoint_Driver or SpawnType.StartingPoint_Tanker: only(pm, (WP_SledgeHammer, 1), (Bandage, 1)); break;
            case SpawnType.StartingPoint_Bomber: only(pm, (WP_BaseballBat, 1), (WP_Bomb_OldTimer, 10)); break;
            case SpawnType.StartingPoint_FlyingHero_PlasmaGun: armHero(pm, WP_SciFiBluePlasmaGun, 5, 150); break;
            case SpawnType.StartingPoint_FlyingHero_Rocketeer: armHero(pm, WP_SciFiRocketLauncher, 1, 50); break;
            case SpawnType.StartingPoint_FlyingHero_AK47: armHero(pm, WP_AK74u, 30, 250); break;
            // Any other point gives a rifle with one full clip and 300 rounds besides, on top of
            // what he has.
            default: add(pm, (WP_AK74u, ItemDef.getWeaponClipSize(WP_AK74u)), (AmmoAssault, 300)); break;
        }
        // This has to follow the kit, because a role may just have cleared the inventory.
        pm.activateWeapon(0);
        VehicleMissionsController.startJobOnFootSafe();
    }

    static void add(MovementControllerTarnwick player, params ReadOnlySpan<(ItemType type, int count)> kit)
    {
        foreach (var (type, count) in kit) player.addItem(type, count);
    }

    static void only(MovementControllerTarnwick player, params ReadOnlySpan<(ItemType type, int count)> kit)
    {
        // Clearing must come before adding, or the new kit would be lost with the old things.
        player.clearInventory();
        add(player, kit);
    }

    static void armHero(MovementControllerTarnwick player, ItemType gun, int loaded, int spare)
    {
        only(player, (gun, loaded));
        player.giveAmmoFor(gun, spare);
    }
}
