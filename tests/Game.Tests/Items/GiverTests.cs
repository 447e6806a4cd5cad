/*
 * Loads a level with two giving components and, after a wait, checks exact amounts, so a component
 * that gave repeatedly would fail.
 */
namespace Pellan.Game.Tests;

public class GiverTests : SoldierTest
{
    [Fact]
    public void A_level_hands_out_its_weapons_once()
    {
        openField("- components: [GivePlayerWeapon: {wpnToGive: AmmoRifle, countToGive: 20}, GiveAllMeleeWeaponsToPlayer]");
        wait(2);
        Assert.Equal(20, player.getTotalAmmo(ItemType.AmmoRifle));
        Assert.All(ItemDef.getMeleeWeaponsDefs(), def => Assert.Equal(1, player.getTotalAmmo(def.type)));
        Assert.True(player.hasAny(ItemType.WP_BaseballBat));
    }
}
