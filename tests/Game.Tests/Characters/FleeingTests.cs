/*
 * Plays short scenes in which characters run from the player and checks where they end up. Each
 * test lays out a field, places characters, gives them a pedestrian action or a behaviour, and
 * lets the game run with Frames, wait or until; moving or arming the player then provokes the next
 * reaction. The evidence is positions, distances and the behaviour stack as stackOf prints it.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>People who run from the player.</summary>
public class FleeingTests : SoldierTest
{
    static float distanceOf(VxThirdPersonAI ai) => MathF.Sqrt(ai.calcDistSquareToPlayer());

    [Fact]
    public void A_passer_by_runs_away_and_on_from_there_but_not_round_a_long_wall()
    {
        // The wall spans x from -30 to 40 with its near face at z = 11.5, so ending at Z < 12
        // means she turned aside and did not pass it.
        openField("- {position: [5, 2, 12], scale: [70, 4, 1], static: true, components: [BoxCollider]}");
        var lady = soldier(new(6, 0, 6), template: "OldLady");
        Frames();
        // A forced action needs a registered pedestrian behaviour: before registerPedBeh it leaves
        // the stack empty, and the same call afterwards makes her run.
        lady.simpleStartActionForced(PedAction.Flee);
        Assert.Equal("", stackOf(lady));
        lady.registerPedBeh();
        lady.simpleStartActionForced(PedAction.Flee);
        until(() => distanceOf(lady) > 30, 12);
        Assert.True(lady.Object.Position.Z < 12);
        var first = lady.Object.Position;
        // The player now stands 2 further along z than she does, so she has to choose a new way.
        putPlayer(first with { Y = 0, Z = first.Z + 2 });
        until(() => Vector3.Distance(lady.Object.Position, first) > 20, 20);
    }

    [Fact]
    public void In_a_dead_end_they_stand_side_by_side_with_their_hands_up_until_the_player_comes_close()
    {
        // The bounds reach from z = -7 to z = 17, so everyone past 14 is at the closed end.
        openField("- {name: Room, position: [0, 0, 5], components: [NavBounds: {size: [10, 10, 24]}]}");
        var people = Enumerable.Range(0, 4).Select(i => soldier(new(i - 1.5f, 0, 6 + i % 2), template: "OldLady")).ToList();
        Frames();
        foreach (var each in people)
        {
            each.registerPedBeh();
            each.simpleStartActionForced(PedAction.Flee);
        }
        wait(6);
        var places = people.ConvertAll(x => x.Object.Position);
        // A count of 1 is the person himself: nobody else stands within 0.6 of him.
        Assert.All(places, x => Assert.True(x.Z > 14 && places.Count(y => Vector3.Distance(x, y) < 0.6f) == 1, $"{x}"));
        wait(5);
        Assert.All(people, x => Assert.True(isAt(x, places[people.IndexOf(x)], 0.3f)));
        Assert.All(people, x => Assert.True(hasHandsUp(x)));
        putPlayer(new(0, 0, 12));
        until(() => people.Exists(x => !isAt(x, places[people.IndexOf(x)], 3)), 5);
    }

    [Fact]
    public void Behind_somebody_who_gives_up_nobody_stays_when_the_player_comes_close()
    {
        openField("- {name: Room, position: [0, 0, 5], components: [NavBounds: {size: [4, 10, 24]}]}");
        var (first, second) = (soldier(new(0, 0, 16), template: "OldLady"), soldier(new(0, 0, 8), template: "OldLady"));
        Frames();
        first.registerPedBeh();
        second.registerPedBeh();
        first.simpleStartActionForced(PedAction.HandsUpAndStand);
        second.simpleStartActionForced(PedAction.Flee);
        wait(6);
        Assert.InRange(second.Object.Position.Z, 14, 16);
        // The player blocks the way out from 2 in front, so Z < 5 is reached only by running past
        // him.
        putPlayer(second.Object.Position - Vector3.UnitZ * 2);
        until(() => second.Object.Position.Z < 5, 5);
    }

    [Theory]
    [InlineData(10, "Attack")]
    [InlineData(-1, "BanditRunAway")]
    public void A_bandit_may_turn_on_a_player_who_catches_up(float turnsAt, string then)
    {
        openField();
        var bandit = soldier(new(0, 0, 11));
        bandit.addBehaviourBanditRunAway(false).changeToAttackWhenPlayerIsNearerThan = turnsAt;
        until(() => distanceOf(bandit) > 18, 4);
        putPlayer(bandit.Object.Position - Vector3.UnitZ * 8);
        Frames(3);
        Assert.Equal(then, stackOf(bandit));
    }

    [Fact]
    public void A_brawler_flees_once_the_player_draws_a_gun()
    {
        openField();
        // He must be unarmed at first, or the pistol below would not be what changes the brawler's
        // mind.
        player.clearInventory();
        var brawler = soldier(new(0, 0, 6), 180, "BartenderWoman");
        wait(1);
        brawler.forceAddAttackBehaviourIgnoringLimits().bFleeWhenPlayerDrawsGun = true;
        brawler.setMyEnemy(player);
        until(() => distanceOf(brawler) < 2.5f, 5);
        player.addWeaponWithFullClip(ItemType.WP_Pistol);
        player.activateWeapon(ItemType.WP_Pistol);
        until(() => stackOf(brawler) == "Flee" && distanceOf(brawler) > 15, 8);
    }
}
