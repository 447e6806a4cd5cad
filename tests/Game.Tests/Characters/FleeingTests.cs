using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>People who run from the player.</summary>
public class FleeingTests : SoldierTest
{
    static float distanceOf(VxThirdPersonAI ai) => MathF.Sqrt(ai.calcDistSquareToPlayer());

    [Fact]
    public void A_passer_by_runs_away_and_on_from_there_but_not_round_a_long_wall()
    {
        openField("- {position: [5, 2, 12], scale: [70, 4, 1], static: true, components: [BoxCollider]}");
        var lady = soldier(new(6, 0, 6), template: "OldLady");
        Frames();
        lady.simpleStartActionForced(PedAction.Flee);
        Assert.Equal("", stackOf(lady));
        lady.registerPedBeh();
        lady.simpleStartActionForced(PedAction.Flee);
        until(() => distanceOf(lady) > 30, 12);
        Assert.True(lady.Object.Position.Z < 12);
        var first = lady.Object.Position;
        putPlayer(first with { Y = 0, Z = first.Z + 2 });
        until(() => Vector3.Distance(lady.Object.Position, first) > 20, 20);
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
