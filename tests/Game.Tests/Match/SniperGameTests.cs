/*
 * Plays the three kinds of sniper level on a plain field, with the enemy count set to 3.
 * beginLevel stores the kind and the count in MapDef's static settings and then starts the match,
 * so a test calls it before it asks for anybody. From there the tests pick people by team,
 * Military for the armed and Peds for the bystanders, cause a shot or a wound, and let game time
 * run until the expected reaction shows.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Those in the sniper's sights.</summary>
public class SniperGameTests : ArmiesTest
{
    /// <summary>
    /// The count of 3 is shared out by kind: three armed enemies, or one target and two bystanders,
    /// while captor and hostage make two people despite it.
    /// </summary>
    static void beginLevel(SniperGameMode kind)
    {
        (MapDef.sniperGameMode, MapDef.setting_enemiesCount) = (kind, 3);
        beginOnField(GameMode.SniperGame);
        Frames();
    }

    [Theory]
    [InlineData(SniperGameMode.EliminateAllEnemies, 3, 0)]
    [InlineData(SniperGameMode.EliminateTarget, 1, 2)]
    [InlineData(SniperGameMode.SaveHumanShieldVictim, 1, 1)]
    public void The_test_player_wins_each_kind_of_level(SniperGameMode kind, int enemies, int bystanders)
    {
        beginLevel(kind);
        Assert.Equal((enemies, bystanders), (of(AI_Team.Military).Count(x => x.hasGun()), of(AI_Team.Peds).Count));
        Assert.All(of(AI_Team.Peds), x => Assert.True(!x.hasWeapon() && x.charType is CharType.OldLady or CharType.BartenderWoman));
        wait(3);
        Assert.Equal(Outcome.Won, new TestMatch().Play(120));
        Assert.Equal((ItemType.WP_M40A3_Sniper, bystanders), (player.curGun.wpn.itemType, of(AI_Team.Peds).Count));
    }

    [Fact]
    public void A_shot_in_the_first_second_wins_too()
    {
        beginLevel(SniperGameMode.SaveHumanShieldVictim);
        kill(of(AI_Team.Military)[0]);
        until(() => MapDef.roundsGameState == RoundsGameState.Finishing, 6);
    }

    [Fact]
    public void They_walk_to_their_places_unaware_until_his_shot_makes_one_fight_and_the_others_give_up()
    {
        beginLevel(SniperGameMode.EliminateTarget);
        until(() => soldiers.TrueForAll(x => isAt(x, x.lastSpawnPos.Get<Spawn>().preferredGoToTarget.Position)), 20);
        Assert.DoesNotContain(soldiers, x => x.myEnemy);
        AISoundEvents.onPlayerShoot(player, player.Object);
        until(() => of(AI_Team.Military)[0].shotsFired > 0, 5);
        wait(0.5f);
        Assert.All(of(AI_Team.Peds), x => Assert.True(stackOf(x) == "SurrenderHandsUp" && hasHandsUp(x)));
    }

    [Fact]
    public void The_hurt_captor_fights_from_where_he_stands_and_his_hostage_steps_away()
    {
        beginLevel(SniperGameMode.SaveHumanShieldVictim);
        wait(3);
        var (captor, hostage) = (of(AI_Team.Military)[0], of(AI_Team.Peds)[0]);
        Assert.Equal((new(0, 0, 4), 0.4f), (captor.Object.Position, MathF.Round(4 - hostage.Object.Position.Z, 3)));
        // The line runs along +Z to a point 0.12 above the head position. The hostage stands at Z
        // 3.6, in front of the captor at 4, yet the first hitbox met must be the captor's.
        var head = captor.getHeadPosOrOrigin() + Vector3.UnitY * 0.12f;
        Assert.True(Physics.Line(head - Vector3.UnitZ * 5, head, out var hit, Layers.Mask("Hitbox")) && hit.Object.IsBelow(captor.Object));

        captor.applyDamage(1, null, player, DamageType.Bullet);
        until(() => hasHandsUp(hostage) && captor.shotsFired > 0, 5);
        // The hostage was held at Z 3.6, so this means a step of 0.6 to 1.1 away from the captor.
        Assert.InRange(hostage.Object.Position.Z, 2.5f, 3);
        Assert.Equal(("StayHere", 4), (stackOf(captor), captor.Object.Position.Z));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void In_the_sniper_edition_the_next_level_opens_unless_he_shot_a_bystander(bool shotBystander)
    {
        beginLevel(SniperGameMode.EliminateTarget);
        (CurrentProjectName.current, MapDef.currentLevelIndex) = (ProjectName.ProjVantor, 39);
        // One point of damage is enough, for a wounded bystander already spoils the level.
        if (shotBystander) of(AI_Team.Peds)[0].applyDamage(1, null, player, DamageType.Bullet);
        Rng.Seed(1);            // one press in ten only asks for an advertisement
        UIGameStatsWindow.Singleton.closeWindowInternal();
        // Level index 39 is being played, so success unlocks 40, and failure brings the question
        // whether to try again.
        Assert.Equal((!shotBystander, shotBystander), (UIViewManyLevels.hasLevelUnlocked(40), TestMatch.IsAsked(MsgBoxType.TryAgain)));
        CurrentProjectName.current = ProjectName.ProjPellan;
        Frames(40);
        Assert.Equal(shotBystander ? Field : "MainMenu_Pellan", Scenes.Active.Name);
    }
}
