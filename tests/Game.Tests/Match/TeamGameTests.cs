/*
 * Runs the team modes with bots and checks how they choose, hold and give up camp spots, how they
 * come back after death, and how rounds and the bomb mission end. A test first writes the team
 * sizes to MapDef's static settings, where the player counts as one of his team, and then begins a
 * match on the ready field or on one built from spot lines. After that it watches the bots through
 * spotOf while game time passes. The last test needs no camp spots: it puts weapons on the ground
 * and lets two unarmed bots fetch them.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Bots that go from camp spot to camp spot.</summary>
public class TeamGameTests : ArmiesTest
{
    /// <summary>
    /// Gives one list entry of a scene, with its line break, so that several can simply be joined.
    /// The attackers are the default, as most tests set spots for them.
    /// </summary>
    static string spot(float x, float z, string team = "Attackers") =>
        $"- {{position: [{x}, 0, {z}], components: [CampSpot: {{team: {team}}}]}}\n";

    /// <summary>
    /// The cast demands that the team behaviour is on top of the bot's stack; with another one
    /// there it throws instead of returning no spot.
    /// </summary>
    static CampSpot spotOf(VxThirdPersonAI bot) => ((VxBehaviourTDM)bot.getTopBeh()).cs;

    [Fact]
    public void Both_teams_advance_and_decide_the_round_without_the_player()
    {
        (MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount) = (4, 3);
        beginOnField(GameMode.TeamDeathMatch_Round, AI_Team.Attackers);
        kill(player);
        // Taken now, so that the check of how far they came also covers those who have fallen by
        // the end.
        var bots = soldiers;
        HashSet<VxThirdPersonAI> tookCover = [];
        until(() =>
        {
            var spots = soldiers.Select(spotOf).Where(x => x).ToList();
            // No two bots may hold the same spot at any moment of the round.
            Assert.Equal(spots.Count, spots.Distinct().Count());
            tookCover.UnionWith(soldiers.Where(x => spotOf(x) is var at && at && at.team == x.team && isAt(x, at.Object.Position)));
            return MapDef.roundsGameState == RoundsGameState.Finishing;
        }, 300);
        // Four against three makes seven with the player, so six bots, and each must have stood at
        // a spot of its own team at some time.
        Assert.Equal(6, tookCover.Count);
        Assert.Contains(bots, x => Math.Abs(x.Object.Position.Z) < 20);
        Assert.DoesNotContain(CampSpot.campSpots, x => x.user && !x.user.bIsAlive);
    }

    [Fact]
    public void A_bot_passes_quiet_spots_by_and_stops_where_an_enemy_is_near_even_after_a_fall()
    {
        (MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount) = (1, 1);
        // The attackers' spots lie 3 m apart from Z -38 to -11, and the one at -39 belongs to the
        // other team. The first goal, -23, is the sixth of them (i = 5).
        begin(GameMode.TeamDeathMatch_Round, AI_Team.Defenders,
            string.Concat(Enumerable.Range(0, 10).Select(i => spot(-10, -38 + 3 * i))) + spot(-10, -39, "Defenders"));
        var bot = Assert.Single(soldiers);
        until(() => spotOf(bot), 1);
        Assert.Equal(-23, spotOf(bot).Object.Position.Z);
        bot.startRagdoll();
        until(() => isAt(bot, new(-10, 0, -23)), 12);
        putPlayer(new(-10, 0, -3));             // within 15 m of the spots from -17 on
        wait(4);
        Assert.Equal(-23, spotOf(bot).Object.Position.Z);
        // From -20 the player at -3 is 17 m away, from -17 he is 14 m away, so the bot skips the
        // first and stops at the second.
        until(() => isAt(bot, new(-10, 0, -17)), 4);
        // With no spot left beyond -11 (i = 9) the search fails and is logged, and the bot stays
        // where it is.
        until(() => log.Exists(x => x.EndsWith("failed to find CampSpost")), 25);
        Assert.True(isAt(bot, new(-10, 0, -11)));
    }

    [Fact]
    public void Comrades_bear_the_noise_that_the_player_makes_among_them()
    {
        (MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount) = (4, 1);
        begin(GameMode.TeamDeathMatch_Round, AI_Team.Attackers);
        // The player must be a possible target here, or the lack of enemies among his comrades
        // would prove nothing.
        player.bNoTarget = false;
        var comrade = soldiers.Find(x => x.team == player.team);
        putPlayer(comrade.Object.Position + Vector3.UnitX);
        hold("Shift", 0.5f);
        hold("MouseLeft", 0.5f);
        Assert.Equal(11, player.getTotalAmmo(ItemType.WP_Pistol));
        Assert.DoesNotContain(soldiers, x => x.team == player.team && x.myEnemy);
    }

    [Fact]
    public void In_the_endless_battle_the_fallen_start_anew_unless_their_team_is_full()
    {
        (MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount, MapDef.setting_extraEnemiesToAddOnSpawnWithoutRespawn) = (1, 1, 1);
        begin(GameMode.TeamDeathMatch_Endless, AI_Team.Defenders, string.Concat(Enumerable.Range(0, 7).Select(i => spot(i, -30))));
        var (first, second) = (soldiers[0], soldiers[1]);
        wait(1);
        kill(first);
        wait(1);
        kill(second);
        // The first bot has now been dead for 29 seconds and the second for 28. After 2.5 more the
        // first is back with a spot, while the second's object is gone, because the enemy team of
        // one is full again.
        wait(28);
        Assert.Empty(soldiers);
        wait(2.5f);
        Assert.True(first.bIsAlive && spotOf(first));
        Assert.False(second);
    }

    [Theory]
    [InlineData(GameMode.TeamDeathMatch_Endless, AI_Team.Attackers, "Good job! 10C")]
    [InlineData(GameMode.BombDisarm, AI_Team.Defenders, "Enemies eliminated!")]
    public void The_test_player_wins(GameMode mode, AI_Team team, string praise)
    {
        (MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount) = (2, 2);
        beginOnField(mode, team, takesBonus: true);
        Assert.Equal(Outcome.Won, new TestMatch().Play(400));
        Assert.StartsWith(praise, question);
    }

    [Fact]
    public void The_bomb_is_carried_to_its_site_and_wins()
    {
        (MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount) = (1, 1);
        beginOnField(GameMode.BombDisarm, AI_Team.Attackers);
        // The lone defender must outlive the test, so that the bomb decides the match and not his
        // death.
        soldiers[0].curHealth = 100_000;
        var tester = new TestPlayer { FightsBack = false };
        Assert.True(tester.Use(World.First<InteractionableRequireItemToActivateObject>().Object));
        Assert.False(player.hasAny(ItemType.WP_Bomb_OldTimer));
        tester.WalkTo(Vector3.Zero);
        until(() => question == "Target blown up! Good job!", 30);
    }

    [Fact]
    public void A_camper_never_leaves_his_spot()
    {
        (MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount) = (1, 0);
        begin(GameMode.TeamDeathMatch_Endless, AI_Team.Defenders, spot(0, -20) + spot(0, -10));
        map.spawnExtraEnemyAtCampSpot(CampSpot.campSpots[0], AI_Team.Attackers);
        wait(10);
        Assert.Equal(CampSpot.campSpots[0], spotOf(soldiers[0]));
        // One of the two spots is taken, so the random choice can fall on the other alone.
        Assert.Equal(CampSpot.campSpots[1], CampSpot.getRandomForTeam(AI_Team.Attackers));
        Assert.Null(CampSpot.getRandomForTeam(AI_Team.Defenders));
    }

    [Fact]
    public void In_the_front_line_edition_defenders_start_at_the_spots_nearest_to_the_attackers()
    {
        CurrentProjectName.current = ProjectName.ProjDrovik;
        (MapDef.setting_playerTeamCount, MapDef.setting_enemyTeamCount) = (1, 2);
        begin(GameMode.TeamDeathMatch_Endless, AI_Team.Attackers,
            spot(0, 30, "Defenders") + spot(0, -8, "Defenders") + spot(0, -20, "Defenders"));
        // Two defenders for three spots: the one at Z 30 is left empty.
        Assert.Equal([-20, -8], soldiers.Select(x => MathF.Round(x.Object.Position.Z)));
    }

    [Fact]
    public void Unarmed_bots_each_run_for_a_weapon_of_their_own()
    {
        openField("""
            - {template: Ground_Weapon, position: [10, 1, 20], set: {Guns/Gun/ItemDef.type: WP_UMP45}}
            - {template: Ground_Weapon, position: [-20, 1, 20], set: {Guns/Gun/ItemDef.type: WP_Assault}}
            """);
        (player.bNoTarget, MapDef.Singleton.bHasWeaponsOnGround) = (true, true);
        var bots = new[] { 0, 2 }.Select(x => MapDef.Singleton.instantiateRandomAIAt(new(x, 0, 20), null, AI_Team.Defenders)).ToList();
        wait(1);
        bots[1].startRagdoll();
        until(() => bots.TrueForAll(x => x.hasWeapon()), 15);
        // Both bots are nearer to the weapon at X 10, the second one even more so (8 m against
        // 10). It still has to go to X -20, since the first bot gets the near one.
        Assert.Equal([ItemType.WP_UMP45, ItemType.WP_Assault], bots.Select(x => x.getWeapon().itemType));
        Assert.True(isAt(bots[1], new(-20, 0, 20), 3));
        Frames();
        Assert.Null(Weapon.findNearestWeaponPickup(Vector3.Zero));
    }
}
