/*
 * Runs scripts in a live world and checks that what they copy, from a template or from an object
 * in play, stands on its own and works. Each test opens the ground, starts a script and steps
 * frames so that it can act, then judges by the log or by the objects in the world.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Scripts copy templates, and what is in play already.</summary>
public class CopyTests : DrivingTest
{
    [Fact]
    public void The_second_copy_of_a_template_is_like_the_first()
    {
        openGround();
        log.Clear();
        // The first crate is changed before the second is made, so a scale of 3 or a position of 5
        // leaking into the template would show in the second. The last 1 means the lookup by name
        // returns the first crate though it is inactive.
        Scripts.Start("""
            first = findTemplateByNameAndInstantiate('Crate');
            setScale(first, 3); setPosition(first, 5, 5, 5); setSceneObjectActive(first, 0);
            second = findTemplateByNameAndInstantiate('Crate');
            printf(second.localScale, second.position, isActiveInHierarchy(second), findInActiveObjectByName('Crate') == first);
            """);
        Frames(3);
        Assert.Equal("(1.0, 1.0, 1.0)|(0.0, 0.0, 0.0)|1|1", Scripts.Said(log));
    }

    [Theory]
    [InlineData("PassengerCar")]
    [InlineData("PoliceCar")]
    [InlineData("BattleTank")]
    public void A_vehicle_copied_in_play_drives_and_has_each_part_once(string template)
    {
        openGround();
        var first = park<BaseWheeledVehicle>(template, new(0, 0, 20));
        var passenger = soldier(new(0, 0, 30));
        Frames();
        // Puts a person below the vehicle before it is copied; the copy must come out without one.
        passenger.Object.SetParent(first.Object);
        passenger.curVeh = first;
        if (first is CarNew damaged) damaged.door_left.applyHitInternal();
        drive("", 1);
        log.Clear();
        Scripts.Start($"copy = instantiate(${template}); copy.name = 'Copy'; setPosition(copy, 0, 1, 0-10);");
        drive("", 2);
        var copy = World.Find("Copy").Get<BaseWheeledVehicle>();
        Assert.Equal(partsOf(first), partsOf(copy));
        Assert.False(copy.Object.GetBelow<VxThirdPersonAI>(inactive: true));

        var start = copy.Object.Position;
        player.warpToVehicle(copy);
        drive("W", 4);
        Assert.True(Vector3.Distance(start, copy.Object.Position) > 5, $"{copy.Object.Position}");
        Assert.DoesNotContain(log, x => x.StartsWith("Error"));

        Scripts.Start("second = instantiate($Copy); printf(isSceneObject(second));");       // with the player in it
        Frames(3);
        Assert.Contains("there is only one player", Scripts.Said(log));
    }

    /// <summary>
    /// Counts inactive parts too, and subclasses under their base kind. Parts on or below a person
    /// are left out, or the passenger in the first vehicle would make its counts differ from the
    /// copy's.
    /// </summary>
    static string partsOf(BaseWheeledVehicle vehicle)
    {
        Type[] kinds = [typeof(WheelCollider), typeof(CarPart), typeof(Joint), typeof(Body), typeof(BoxCollider), typeof(CarGlass)];
        var all = vehicle.Object.GetAllBelow<Component>(inactive: true).Where(x => !x.Object.GetAbove<VxThirdPersonAI>()).ToList();
        return string.Join(", ", kinds.Select(kind => $"{all.Count(kind.IsInstanceOfType)} {kind.Name}"));
    }

    [Fact]
    public void A_soldier_copied_in_play_uses_the_gun_in_his_hand()
    {
        openGround();
        var first = soldier(new(0, 0, 30));
        first._tps.setWeaponFromItemType(ItemType.WP_Assault);
        drive("", 1);
        Scripts.Start("copy = instantiate($SoldierDefender); setPosition(copy, 0, 0, 8); setupBehaviourAttackLocalPlayer(copy);");
        Frames(3);
        var copy = World.All<VxThirdPersonAI>().Single(x => x != first);
        // With the first soldier gone before the wait, the damage has to come without him, and a
        // gun still tied to him fails the owner check.
        Destroy(first.Object);
        until(() => player.curHealth < 100_000, 15);
        Assert.Equal((ItemType.WP_Assault, copy), (copy._tps.curWeapon.itemType, copy._tps.curWeapon.owner));
    }
}
