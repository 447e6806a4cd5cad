/*
 * Tests obstacles that yield only to the right item in the player's hand. The constructor sets the
 * edition and clones the item definitions, hold gives the player an item and equips it, and swing
 * strikes once and returns what he was told. A shared theory covers fences, wires, ropes and
 * vents; the mug and the barrel have tests of their own, since they change what he carries or go
 * off after a delay.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>What is cleared with the right thing in hand, in the edition in which every item can be held.</summary>
public class ToolObstacleTests : LevelTest
{
    static readonly Vector3 ahead = new(0, 1.4f, 1.1f), size = new(1, 1.6f, 0.2f);

    public ToolObstacleTests()
    {
        CurrentProjectName.current = ProjectName.ProjQuillmoor;
        Templates.Get("MapCommon").Clone();
        Templates.Get("ItemDefs_Tools").Clone();
        Templates.Get("ItemDefs_Household").Clone();
    }

    /// <summary>Things of the house have no model for the hands: they borrow one.</summary>
    void hold(ItemType item)
    {
        // The model has to be lent before the item is activated, as activating needs something to
        // put into the hands. The frames then give him time to draw it.
        lendModel(item);
        player.addItem(item, 1);
        player.activateWeapon(item);
        Frames(100);
    }

    static void lendModel(ItemType item)
    {
        var def = ItemDef.findDefFor(item);
        if (def.pfb_weapon) return;
        // The clone hangs under an inactive parent, so it stays asleep in the world and serves
        // only as a pattern for the weapon.
        var shelf = new SceneObject("Shelf");
        shelf.SetActive(false);
        var model = Templates.Get("WireCutter").Clone(shelf).Get<Weapon>();
        (model.itemType, def.pfb_weapon) = (item, model);
    }

    string swing()
    {
        press(ButtonAction.Attack, 0.1f);
        Frames(130);
        // Joined by a bar, two messages would differ from any single one expected, and an empty
        // string means that nothing was told.
        return string.Join('|', told());
    }

    /// <summary>
    /// The columns are maker, tool, opening of the hint, number of blows and final message. Makers
    /// are functions because the obstacle has to be built inside the test's own world, after the
    /// constructor has run.
    /// </summary>
    public static readonly TheoryData<Func<ToolObstacle>, ItemType, string, int, string> Obstacles = new()
    {
        { () => put<InteractionableCuttableGrid>(ahead, size), ItemType.WireCutter, "It seems that you can cut", 4,
            "You have cut out the fence." },
        { () => put<InteractionableCuttableElectricWireFragment>(ahead, size), ItemType.WireCutter, "You can cut this wire", 1,
            "Good job! You have cut the wire!" },
        { () => put<InteractionableDestroyableRope>(ahead, size), ItemType.KnifeWithWoodenHandle, "This knot is too tight", 1,
            "Good job! You have cut the rope!" },
        { putVent, ItemType.RollingPin, "This vent door is stuck.", 4, "You have destroyed the old vent door." },
    };

    static ToolObstacle putVent()
    {
        var vent = put<InteractionableDestroyableDoor>(ahead, size);
        (vent.hintType, vent.reqItem) = (StuckDoorHintType.Vent, ItemType.RollingPin);
        return vent;
    }

    [Theory]
    [MemberData(nameof(Obstacles))]
    public void An_obstacle_gives_way_to_its_own_tool_only(Func<ToolObstacle> make, ItemType tool, string hint, int blows, string success)
    {
        var obstacle = make().Object;
        hold(ItemType.WP_BaseballBat);
        Assert.StartsWith(hint, use());
        Assert.Equal("", swing());
        hold(tool);
        // With 4 blows the loop strikes 3 times and the last blow comes below; with 1 it is
        // skipped.
        for (int i = 1; i < blows; i++) Assert.EndsWith("few more times.", swing());
        Assert.True(obstacle.Active);
        Assert.Equal(success, swing());
        // An obstacle may be destroyed or only switched off, and either counts as cleared.
        Assert.False(obstacle && obstacle.Active);
    }

    [Fact]
    public void The_mug_is_filled_at_the_water_and_emptied_on_the_fire()
    {
        // The full mug comes into his hands by filling and not through hold, so its model is lent
        // beforehand.
        lendModel(ItemType.Mug_Metal_Water);
        // Runs the whole story twice, filling once by use and once by a blow. Clearing the
        // inventory removes the empty mug left from the first round.
        foreach (var fill in new[] { use, swing })
        {
            var water = put<InteractionWaterSurface>(ahead, size);
            player.clearInventory();
            Assert.Equal("", use());
            hold(ItemType.Mug_Metal);
            Assert.Equal("You have filled empty mug with water.", fill());
            Assert.Equal((0, 1), mugs());
            // The fire takes the same place, so the water has to go first.
            Destroy(water.Object);

            var fire = put<InteractionableFire>(ahead, size);
            var flames = fire.fxEmitter = new("Flames");
            player.activateWeapon(ItemType.Mug_Metal_Water);
            Frames(100);
            Assert.StartsWith("You can't pass now.", use());
            Assert.Equal("Good job! You have extinguished the fire!", swing());
            Assert.Equal((1, 0), mugs());
            Assert.False(fire || flames.Active);
        }

        (int, int) mugs() => (player.getTotalAmmo(ItemType.Mug_Metal), player.getTotalAmmo(ItemType.Mug_Metal_Water));
    }

    [Fact]
    public void The_barrel_is_lit_with_the_lighter_and_takes_the_wall_along()
    {
        var barrel = Templates.Get("Powder_Barrel").Clone(new(0, 0.9f, 1.2f), Quaternion.Identity)
            .Get<InteractionableBarrelExploderRequiringMatches>();
        var wall = new SceneObject("Wall");
        barrel.destroyAlongWithMe = [null, wall];
        Frames(3);
        Assert.Equal(["[Hint] This barrel around here looks explosive."], told());
        Assert.Equal("You need to equip a lighter.", use());
        hold(ItemType.Lighter);
        Assert.Equal("The barrel will explode soon. Take cover!", use());
        // The fuse already burns, so a second use has nothing to say.
        Assert.Equal("", use());
        // The barrel has to last these 275 frames and be gone 20 later, together with the wall;
        // the null in the list must not stop it.
        Frames(275);
        Assert.True(barrel && wall && barrel.psFire.Object.Active);
        Frames(20);
        Assert.False(barrel || wall);
    }
}
