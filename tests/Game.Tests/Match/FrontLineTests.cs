/*
 * Tests the front-line mode from both sides: trenches that fill their camps and send chargers, a
 * squad of comrades that moves up with the player, and mortars that shell the field. Scenes are
 * written as YAML, with Trench and openSquad supplying the common layouts. Tests then move the
 * player, kill soldiers and wait until the controllers have answered. Children's positions are
 * relative to their parent, so the trench at z = 20 puts its spawn at z = 30 and its entry trigger
 * at z = -10.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Trenches, comrades and shells.</summary>
public class FrontLineTests : ArmiesTest
{
    /// <summary>Behind the wall, where they do not see the player.</summary>
    const string Trench = """
        - name: Trench
          position: [0, 0, 20]
          components: [AITemplateList: {templates: SoldierHostile}, FrontLineArea: {pfbList: ., prespawnCount: 1}]
          children:
          - {position: [-5, 0, 0], rotation: [0, 90, 0], components: [FrontLineCamp]}
          - {position: [5, 0, 0], components: [FrontLineCamp]}
          - {position: [0, 0, 10], components: [FrontLineSpawn]}
          - {position: [0, 2, -30], components: [BoxCollider: {size: [50, 4, 2], trigger: true}, TriggerFrontlineSpawn]}
          - {position: [25, 2, 0], components: [BoxCollider: {size: [2, 4, 2], trigger: true}, TriggerFrontlineReached]}

        """;

    static AdvancerController squad => AdvancerController.Singleton;
    /// <summary>
    /// Single throws unless exactly one living comrade has the flank, so during a replacement this
    /// works only once the new one has arrived.
    /// </summary>
    static VxThirdPersonAI on(FlankType flank) => squad.ais.Single(x => x.bIsAlive && x.flank == flank);
    /// <summary>
    /// The cast fails if something other than advancing is on top of his behaviours, so ask only
    /// when he is settled or moving up.
    /// </summary>
    static AdvancerNode nodeOf(VxThirdPersonAI comrade) => ((VxBehaviourAdvancer)comrade.getTopBeh()).target;

    /// <summary>Two rows of places, ten metres apart.</summary>
    static void openSquad() => openField("""
        - components: [AITemplateList: {templates: SoldierComrade}, AdvancerController: {pfbList: ., attackTarget: Goal}]
          children:
          - {name: Goal, position: [0, 0, 100]}
          - {position: [0, 0, -38], components: [AdvancerSpawn]}

        """ + string.Concat(from z in new[] { -30, -20 } from x in new[] { -8, 0, 8 }
            select $"  - {{position: [{x}, 0, {z}], components: [AdvancerNode]}}\n"));

    [Fact]
    public void The_test_player_takes_one_trench_after_the_other_while_shells_fall()
    {
        beginOnField(GameMode.FrontlineAttack, takesBonus: true);
        Assert.Equal(Outcome.Won, new TestMatch().Play(400));
        Assert.Equal("Victory! Frontline taken!", centerText);
        Assert.Contains(squad.ais, x => x.flank != FlankType.FollowPlayer && x.Object.Position.Z > -30);
        Assert.True(World.Find("Mortar_Crater"));
    }

    [Fact]
    public void A_trench_fills_its_camps_and_sends_chargers_from_his_coming_until_he_takes_it()
    {
        // The second area has no camps or triggers; it makes the trench one of two, so that taking
        // it does not end the game.
        begin(GameMode.FrontlineAttack, objects: Trench + "- components: [FrontLineArea]");
        var (trench, other) = (FrontlineGameManager.frontlines[0], FrontlineGameManager.frontlines[1]);
        wait(6);
        // prespawnCount is 1, so one man stands in the first camp before the player comes, facing
        // +X because the camp is turned by 90 degrees.
        var first = Assert.Single(soldiers);
        Assert.True(isAt(first, new(-5, 0, 20)) && first.Object.Forward.X > 0.9f);
        // Gives him an enemy behind his back who dies at once. He must then turn to the front
        // again by himself.
        first.setMyEnemy(soldier(new(-15, 0, 20), template: "SoldierComrade"));
        kill(first.myEnemy);
        first.Object.Forward = -Vector3.UnitX;
        wait(2);
        Assert.True(first.Object.Forward.X > 0.9f, "He turns his back to the front for a dead enemy");

        // This is inside the trench's spawn trigger, and crossing it starts the attack.
        putPlayer(new(0, 0, -10));
        wait(1.3f);
        // The second camp is now filled too, and two chargers are on their way.
        Assert.Equal(["Frontline", "Attack", "Attack", "Frontline"], soldiers.Select(stackOf));
        kill(first);
        until(() => trench.camps[0].user, 6);
        Assert.Equal(1, FrontlineGameManager.countStartedButNotTaken());
        until(() =>
        {
            // Only chargers are killed. Their deaths make room for new ones, while the men in the
            // camps stay.
            foreach (var charger in soldiers.FindAll(x => x.getTopBeh() is not VxBehaviourFrontline)) kill(charger);
            return trench.totalSpawnedSoldiers > 5;
        }, 120);

        int coins = CoinsSystem.getTotal();
        told();
        // The trigger that marks the trench as taken is at 0 + 25 and 20 + 0.
        putPlayer(new(25, 0, 20));
        wait(0.2f);
        Assert.Equal("Trench taken! Good job!|Remaining trenches: 1/2.", told());
        soldiers.ForEach(kill);
        wait(12);
        // With all of them dead and time passed, a trench that has been taken must send nobody.
        Assert.Empty(soldiers);
        other.disableByTrigger(null, player);
        // The same call again must not pay a second time; the 10 coins are all he has gained since
        // before the first trench.
        other.disableByTrigger(null, player);
        Assert.Equal(coins + 10, CoinsSystem.getTotal());
    }

    [Fact]
    public void Comrades_hold_their_flanks_follow_his_lead_and_are_replaced()
    {
        openSquad();
        putPlayer(new(0, 0, -34));
        wait(9);
        Assert.True(isAt(on(FlankType.Left), new(-8, 0, -30)) && isAt(on(FlankType.Right), new(8, 0, -30)));
        Assert.True(isAt(on(FlankType.Center), new(0, 0, -30)));
        // The three comrades fill the row at -30, so the next free place is in the row at -20.
        Assert.Equal((-20, -38), (squad.findEmptyCamp().Object.Position.Z, squad.findRandomSpawn().Object.Position.Z));

        var fallen = on(FlankType.Center);
        kill(fallen);
        putPlayer(new(0, 0, -5));
        // His move to -5 draws the left man to the second row, while the follower has to come
        // within 7 m of him.
        until(() => nodeOf(on(FlankType.Left)).Object.Position.Z == -20 && isAt(on(FlankType.FollowPlayer), new(0, 0, -5), 7), 10);
        // A dead man must give up his camp, or his replacement could not use it.
        Assert.DoesNotContain(squad.camps, x => x.user == fallen);
        Assert.Equal(4, soldiers.Count);

        MapDef.Singleton.adSoldiersHandler(MyAdResult.Finished);
        wait(1.5f);
        // The finished ad adds two followers to the one already there.
        Assert.Equal(3, soldiers.Count(x => x.flank == FlankType.FollowPlayer));
    }

    [Fact]
    public void A_revived_comrade_leaves_his_place_to_whoever_has_replaced_him()
    {
        openSquad();
        putPlayer(new(0, 0, -34));
        wait(9);
        var fallen = on(FlankType.Left);
        kill(fallen);
        wait(5);
        var next = on(FlankType.Left);
        Assert.Equal(new(-8, 0, -30), nodeOf(next).Object.Position);
        fallen.reviveByPlayer(null);
        wait(9);
        // The replacement keeps the node at (-8, 0, -30), so the revived man has to be given
        // another one and walk there.
        Assert.NotEqual(nodeOf(next), nodeOf(fallen));
        Assert.True(isAt(fallen, nodeOf(fallen).Object.Position) && !isAt(fallen, next.Object.Position));
    }

    [Fact]
    public void Defenders_come_from_where_the_player_does_not_see_them_appear()
    {
        // Adds a second spawn to the trench at z = 20 - 25 = -5, only 5 m before the player. Every
        // arrival has to use the other one, behind the wall at z = 30.
        begin(GameMode.FrontlineAttack, objects: Trench + "  - {position: [0, 0, -25], components: [FrontLineSpawn]}");
        putPlayer(new(0, 0, -10));
        soldiers.ForEach(kill);             // they were there before him
        List<VxThirdPersonAI> known = [];
        until(() =>
        {
            var arrivals = soldiers.Except(known).ToList();
            Assert.All(arrivals, x => Assert.True(isAt(x, new(0, 0, 30))));
            known.AddRange(arrivals);
            // Each arrival is killed so that the next one is sent, until seven have been checked.
            arrivals.ForEach(kill);
            return known.Count > 6;
        }, 60);
    }

    [Fact]
    public void Neither_the_dead_nor_who_stands_with_the_player_keep_comrades_from_moving_up()
    {
        openSquad();
        putPlayer(new(0, 0, -37));
        wait(9);
        kill(on(FlankType.Left));
        putPlayer(new(0, 0, -37));
        wait(15);
        // Behind the first row he does not draw them on, so the centre still holds his node there.
        Assert.Equal(-30, nodeOf(on(FlankType.Center)).Object.Position.Z);
        putPlayer(new(0, 0, -28));
        // Once he has passed the first row, the centre must leave for the one at -20, although a
        // comrade has died and another walks with the player.
        until(() => on(FlankType.Center).Object.Position.Z > -22, 6);
    }

    [Fact]
    public void Shells_fall_only_where_they_may_and_a_crew_fires_salvos_ahead()
    {
        // The mortar's area covers x from 25 to 35 and z from -5 to 5, but lies 9 m underground.
        // It limits where shells land and not how high. The slab reaches from z = 40 to 200 with
        // its top at 0, so that the crew's shells have ground to hit.
        openField("""
            - position: [30, -9, 0]
              components: [BoxCollider: {size: [10, 1, 10], trigger: true}, FakeMortar: {mortarTemplate: Mortar_Shell, allowedAreas: .}]
            - {template: Mortar_Crew, position: [-20, 0, -30], set: {Leader/MortarSquadLeader.fireChance3outof5: 5}}
            - {position: [0, -0.5, 120], scale: [200, 1, 160], static: true, components: [BoxCollider]}
            """);
        // A set of positions counts a burst once, though it is seen in many frames.
        HashSet<Vector3> bursts = [];
        until(() =>
        {
            bursts.UnionWith(World.All<Explosion_Mortar_80mm>().Select(x => x.Object.Position));
            return bursts.Count(x => x.Z > 5) == 3;
        }, 30);
        Assert.Contains(bursts, x => x.Z <= 5);
        Assert.DoesNotContain(bursts, x => FakeMortar.PointInOABB(x, World.First<FakeMortar>().allowedAreas[0]));           // all above it
        // Beyond z = 45 a burst belongs to the crew; any other must lie within 5 m of the area's
        // centre on both axes.
        Assert.All(bursts, x => Assert.True(Math.Abs(x.Y) < 1 && (x.Z > 45 || Math.Abs(x.X - 30) < 5 && Math.Abs(x.Z) < 5), $"{x}"));
    }

    [Fact]
    public void Of_the_craters_that_shells_make_the_oldest_go_and_those_of_the_map_stay()
    {
        openField("- {template: Mortar_Crater, position: [0, 0, -9]}");
        for (int i = 0; i < 103; i++)
        {
            Templates.Get("Mortar_Burst").Clone(new(i - 50, 0, 9), Quaternion.Identity).SetActive(true);
            wait(0.1f);
        }
        wait(0.5f);
        var left = World.AllNamed("Mortar_Crater").Where(x => x.Active && !x.Parent).Select(x => x.Position).ToList();
        // The 103 bursts leave 100 craters, and the map's own makes 101.
        Assert.Equal((101, true), (left.Count, left.Contains(new(0, 0, -9))));
        // They were made from x = -50 upwards, so the three oldest, -50, -49 and -48, are gone and
        // -47 is the first left.
        Assert.Equal(-47, left.Where(x => x.Z > 0).Min(x => x.X));
    }

    [Fact]
    public void A_battery_fires_one_round_a_mortar_at_each_order_and_no_crew_fires_during_a_pause()
    {
        openField("""
            - {template: Mortar_Battery, position: [-20, 0, -30]}
            - {template: Mortar_Crew, position: [20, 0, -30], set: {Leader/MortarSquadLeader.fireChance3outof5: 5}}
            """);
        Key("Escape");
        // Long enough for an order to fall due, which must wait for the end of the pause.
        wait(16);
        Assert.Equal((true, 0, 0), (PauseState.bPaused, World.All<MortarShell>().Count, World.All<Explosion_Mortar_80mm>().Count));
        Key("Escape");
        var (commander, salvo) = (World.First<Squad_Leader_Mortar>(), new HashSet<MortarShell>());
        for (int frame = 0; frame < 200; frame++)         // the order that came during the pause
        {
            Frames();
            // The 5 m around the commander leave out the crew, which stands 40 m away. The set
            // counts a shell once over its many frames.
            salvo.UnionWith(World.All<MortarShell>().Where(x => isAt(x, commander.Object.Position, 5)));
        }
        // One shell from each of two mortars; a second order or a repeated shot would give more.
        Assert.Equal(2, salvo.Count);
    }

    [Theory]
    [InlineData("Map_Frontline2")]
    [InlineData("Map_WaterMillVillage")]
    public void On_the_real_maps_everybody_gets_to_his_place_and_defenders_see_out(string scene)
    {
        TestMatch.Begin(scene, GameMode.FrontlineAttack);
        var places = World.All<Component>().FindAll(x => x is FrontLineCamp or FrontLineSpawn or AdvancerNode or AdvancerSpawn);
        // Each place needs walkable ground within 0.8 m and a way there from the player, or
        // soldiers sent to it would not arrive.
        Assert.All(places.Select(x => x.Object.Position), place => Assert.True(Navigation.Nearest(place, 0.8f, out var floor)
            && NavDistanceUtil.IsNavReachable(player.Object.Position, floor, NavDistanceUtil.MASK_ALL), $"no way to {place:0.0}"));
        // Looks 5 m ahead from 1.5 m above each camp; a hit means that its defender faces a wall.
        Assert.All(World.All<FrontLineCamp>().Select(x => x.Object), camp => Assert.False(
            Physics.Ray(camp.Position + Vector3.UnitY * 1.5f, camp.Forward, out var wall, 5, Layers.Default),
            $"no view at {camp.Position:0.0}"));
    }

    [Fact]
    public void In_the_snipers_game_a_shared_map_has_no_front_line()
    {
        // Without ordinary enemies, a soldier found here could only have come from the trench.
        MapDef.setting_enemiesCount = 0;
        begin(GameMode.SniperGame, objects: "- components: [PrepareSceneForSniperMode]\n" + Trench);
        Assert.Empty(soldiers);
        Assert.Empty(FrontlineGameManager.frontlines);
    }
}
