/*
 * Tests the test player on foot: walking, opening doors, taking a gun, aiming, healing and
 * hunting. Some tests use whole maps, others an open field with just the walls, doors or soldiers
 * needed. Soldiers with bDisabledAI serve as still targets, so what happens there is the test
 * player's doing.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>
/// Other tests rely on this player, so a failure here can explain failures there that have nothing
/// to do with their maps.
/// </summary>
public class TestPlayerTests : SoldierTest
{
    [Theory]
    [InlineData(30)]
    [InlineData(100)]
    public void In_the_yard_he_takes_a_gun_fells_every_target_and_goes_into_the_hut(int framesASecond)
    {
        Rng.Seed(1);
        Play("Map_Training");
        var tester = new TestPlayer { FrameSeconds = 1.0 / framesASecond };
        takeRifle(tester);

        var targets = World.All<PracticeTarget>();
        foreach (var target in targets)
            Assert.True(tester.Shoot(target.Object, until: () => target.isHit), $"{target.Object.Position} from {tester.Feet}");

        var door = World.First<InteractionableFurnitureDoor>();
        // The goal is 2 m beyond the door along Z, so he has to pass through it, and the door must
        // be open afterwards.
        Assert.True(tester.WalkTo(door.getInteractionablePosition() + new Vector3(0, -0.8f, 2)), $"at {tester.Feet}");
        Assert.False(door.isClosed());
        // A goal he cannot get to must end in false and not in an error.
        Assert.False(tester.WalkTo(new(-80, 0, 20)));
    }

    [Fact]
    public void He_opens_the_door_behind_which_the_last_one_stands_a_step_away()
    {
        openField("- {template: Hut, position: [0, 0, 10]}");
        var door = World.First<InteractionableFurnitureDoor>().Get<Collider>().Bounds;
        // The lowest point of the leaf gives the height of the floor; both people are put 0.45 m
        // from it, 0.9 m apart with the door between them.
        var sill = door.Center with { Y = door.Min.Y };
        soldier(sill + Vector3.UnitZ * 0.45f).bDisabledAI = true;
        putPlayer(sill - Vector3.UnitZ * 0.45f);
        var tester = new TestPlayer();
        Assert.True(tester.HuntDown(30), $"he is at {tester.Feet}, the other at {World.First<VxThirdPersonAI>().Object.Position}");
    }

    [Fact]
    public void Who_lands_on_a_fence_before_the_border_is_not_pressed_through_it()
    {
        openField("""
            - {name: Border, components: [Polyline: {nodes: [[-30, 0, -10], [30, 0, -10]]}, Sweep: {onGround: false}]}
            - name: Fence
              components: [Polyline: {nodes: [[-30, 0, -9.3], [30, 0, -9.3]]}, Row: {templates: Fence, every: 3, turn: 90, joined: true}]
            """);
        var tester = new TestPlayer();
        for (int i = 0; i < 12; i++)
        {
            // He starts at Z -9.45, between the fence at -9.3 and the border at -10, and 1.7 m up.
            // Over the twelve tries X runs from -6 to 5 and the push slants from left to right;
            // his feet must not get past -9.75.
            putPlayer(new(i - 6, 1.7f, -9.45f));
            Assert.False(tester.Storm(new(i * 0.3f - 1.7f, 0, -1), 2, () => tester.Feet.Z < -9.75f), $"at {tester.Feet}");
        }
    }

    [Fact]
    public void He_clears_the_depot_of_its_guards()
    {
        open("Test_Soldiers");
        var tester = new TestPlayer();
        takeRifle(tester);
        Assert.True(tester.HuntDown(240), $"{AITargetBase.countNotTeamAlive(player.team)} are left; he is at {tester.Feet}");
        // Makes sure that his own bullets did part of the work.
        Assert.True(player.stat_bulletHitEnemies > 0);
    }

    [Fact]
    public void He_needs_a_moment_to_react_and_leaves_alone_whom_he_cannot_see()
    {
        // The wall covers X from -5 to -1 at Z 5. Seen from the origin, the line to the hidden one
        // at (-5, 10) crosses it at X -2.5, while the line to (3, 10) passes at 1.5 and is free.
        openField("- {name: Wall, position: [-3, 2, 5], scale: [4, 4, 0.2], components: [BoxCollider]}");
        player.rotation = default;
        wait(2);
        VxThirdPersonAI statue(float x, float z)
        {
            var made = soldier(new(x, 0, z));
            made.bDisabledAI = true;
            return made;
        }
        VxThirdPersonAI hidden = statue(-5, 10), behind = statue(0, -10);
        var tester = new TestPlayer();
        Assert.False(tester.WaitUntil(() => player.timeSinceLastAttack < 1, 2));

        var seen = statue(3, 10);
        // A shot within the first 0.2 s would be quicker than a person can react; after that he
        // has ten seconds to fell him.
        Assert.False(tester.WaitUntil(() => player.timeSinceLastAttack < 1, 0.2f));
        Assert.True(tester.WaitUntil(() => !seen.bIsAlive, 10));
        Assert.True(hidden.bIsAlive && behind.bIsAlive);
    }

    [Fact]
    public void He_heals_and_goes_on_with_another_gun_when_one_is_spent()
    {
        openField();
        player.clearInventory();
        player.addItem(ItemType.WP_Assault, 1);
        player.addItem(ItemType.WP_Pistol, 0);
        // These are the only spare rounds he is given and they fit the pistol, so once the rifle
        // is empty he has to change guns.
        player.addItem(ItemType.AmmoPistol, 60);
        player.addItem(ItemType.Bandage, 1);
        player.activateWeapon(ItemType.WP_Assault);
        // Low enough to need the bandage, which must be used up at the end.
        player.curHealth = 20;
        foreach (float x in (float[])[-8, 8]) soldier(new(x, 0, -12)).bDisabledAI = true;

        Assert.True(new TestPlayer().HuntDown(40));
        Assert.Equal((ItemType.WP_Pistol, false), (player.getActiveWeapon(), player.hasAny(ItemType.Bandage)));
    }

    [Fact]
    public void He_goes_round_a_door_that_stands_open_into_a_corridor()
    {
        // The corridor is 2 m wide, from X -0.4 to 1.6. The open leaf covers it up to 0.6, which
        // leaves a gap of 1 m, and the straight way to the goal runs into the leaf.
        openField("""
            - {name: Wall, position: [-0.5, 1.5, 0], scale: [0.2, 3, 30], components: [BoxCollider]}
            - {name: Wall, position: [1.7, 1.5, 0], scale: [0.2, 3, 30], components: [BoxCollider]}
            - {name: Leaf, position: [0.1, 1, 4], scale: [1, 2, 0.05], components: [BoxCollider, NavIgnored]}
            """);
        Assert.True(new TestPlayer().WalkTo(new(0, 0, 8), seconds: 5));
    }

    static void takeRifle(TestPlayer tester)
    {
        tester.WaitUntil(() => false, 0.5f);            // guns are laid out once the game is ready
        // Skips guns that are switched off or already carried by somebody.
        var rifle = Weapon.allWeaponInsts.Find(x => x.Object.Active && !x.owner && x.itemType == ItemType.WP_Assault);
        Assert.True(tester.Use(rifle.Object), $"at {tester.Feet}");
        Assert.True(tester.WaitUntil(() => player.getActiveWeapon() == ItemType.WP_Assault, 2));
    }
}
