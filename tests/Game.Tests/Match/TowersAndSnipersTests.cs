/*
 * Plays the five sniper maps from their own level launcher, then checks the skyscraper maps and
 * the stairs of one tower. beginLevel brings a sniper level to the point where the rifle is in the
 * player's hands, and the tests go on from there: they watch people reach their places, let
 * TestMatch play to a win, or compare bystanders before and after. The tower tests start a scene
 * directly and measure sight, distance and height.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The sniper's five maps, and team rounds among the towers.</summary>
public class TowersAndSnipersTests : ArmiesTest
{
    /// <summary>
    /// The seed comes first, so that the random choices at the start of the level repeat from run
    /// to run. The great health keeps the player alive through long matches, and the wait for the
    /// rifle matters because some tests shoot soon afterwards.
    /// </summary>
    static void beginLevel(string scene, SniperGameMode kind, int people)
    {
        Rng.Seed(1);
        UIMainMenu.bWasEverMainMenuLoaded = true;
        SniperLevels.runSniperLevel(new SniperLevelDef(0, MissionSeason.Winter, scene, kind, people));
        TestMatch.AwaitStart(takesBonus: false);
        player.curHealth = 100_000;
        until(() => player.getActiveWeapon() == ItemType.WP_M40A3_Sniper, 2);
    }

    /// <summary>
    /// The answer comes at once, after 0.4 seconds or after 2, so that the gift arrives at
    /// different moments of the start. In each case the assault rifle must be added without taking
    /// the scoped one's place.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.4f)]
    [InlineData(2)]
    public void Who_accepts_the_free_rifle_keeps_the_scoped_one_in_his_hands(float seconds)
    {
        UIMainMenu.bWasEverMainMenuLoaded = true;
        SniperLevels.runSniperLevel(
            new SniperLevelDef(0, MissionSeason.Summer, SniperLevels.City3, SniperGameMode.SaveHumanShieldVictim, 1));
        until(() => TestMatch.IsAsked(MsgBoxType.StartingBonus), 10);
        wait(seconds);
        MessageBoxYesNoAd.Singleton.onClickedYes();
        wait(2);
        Assert.True(player.hasAny(ItemType.WP_Assault));
        Assert.Equal(ItemType.WP_M40A3_Sniper, player.getActiveWeapon());
    }

    [Theory]
    [InlineData(SniperLevels.City1)]
    [InlineData(SniperLevels.City2)]
    [InlineData(SniperLevels.City3)]
    [InlineData(SniperLevels.House)]
    [InlineData(SniperLevels.Hill)]
    public void All_twenty_reach_their_places_or_stroll_and_are_shot_from_the_nest(string scene)
    {
        beginLevel(scene, SniperGameMode.EliminateAllEnemies, 20);
        Assert.Equal(20, of(AI_Team.Military).Count);
        // The walking behaviour is kept from the start, so that progress can still be judged if
        // something else gets on top of a soldier's stack. Any other behaviour on top now would
        // give null and fail the test at its first use.
        var onTheirWay = soldiers.ToDictionary(x => x, x => x.getTopBeh() as VxBehaviourSniperGameEnemy);
        until(() =>
        {
            // Removing entries while walking through a Dictionary is allowed in current .NET. Who
            // has arrived once is struck off and may move on, so the twenty need not be in place
            // at the same time.
            foreach (var (ai, walk) in onTheirWay)
                if (walk.externalWanderTarget ? isAt(ai, walk.externalWanderTarget.Position)
                    : walk.cs && isAt(ai, walk.cs.Object.Position, 2))
                    onTheirWay.Remove(ai);
            return onTheirWay.Count == 0;
        }, 60);
        Assert.DoesNotContain(soldiers, x => x.myEnemy);
        // If the match is not won, the message gives the positions of those still standing.
        Assert.True(new TestMatch().Play(240) == Outcome.Won, string.Join(" ", soldiers.Select(x => $"{x.Object.Position:0.#}")));
    }

    [Theory]
    [InlineData(SniperLevels.City1)]
    [InlineData(SniperLevels.City3)]
    [InlineData(SniperLevels.House)]
    [InlineData(SniperLevels.Hill)]
    public void The_captor_must_be_found_and_is_shot_past_his_hostage_who_then_raises_her_hands(string scene)
    {
        beginLevel(scene, SniperGameMode.SaveHumanShieldVictim, 1);
        wait(2);
        var hostage = Assert.Single(of(AI_Team.Peds));
        var (held, health) = (hostage.Object.Position, hostage.curHealth);
        // A shot without aiming. The captor must survive it, which shows that the rifle does not
        // point at him from the start.
        Key("MouseLeft");
        wait(1);
        Assert.Single(of(AI_Team.Military), x => x.bIsAlive);
        Assert.Equal(Outcome.Won, new TestMatch().Play(30));
        until(() => stackOf(hostage).EndsWith("SurrenderHandsUp"), 2.5f);
        Assert.Equal(health, hostage.curHealth);
        // The hostage's height may change by 0.3 at most, so a fall from a roof or floor would be
        // noticed.
        Assert.Equal(held.Y, hostage.Object.Position.Y, 0.3);
    }

    [Fact]
    public void The_target_is_found_among_nineteen_women_who_stop_where_the_first_shot_finds_them()
    {
        beginLevel(SniperLevels.City3, SniperGameMode.EliminateTarget, 20);
        wait(8);
        AISoundEvents.onPlayerShoot(player, player.Object);
        wait(1);
        // Noted a second after the shot, when the women should have stopped. At the end of the
        // match each of the 19 must be within 0.2 of this place, so nobody may have walked on.
        var stood = of(AI_Team.Peds).ToDictionary(x => x, x => x.Object.Position);
        Assert.Equal(Outcome.Won, new TestMatch().Play(90));
        Assert.Equal(19, of(AI_Team.Peds).Count(x => stackOf(x) == "SurrenderHandsUp" && isAt(x, stood[x], 0.2f)));
    }

    [Theory]
    [InlineData("Map_Skyscraper_Aim_1")]
    [InlineData("Map_Skyscraper_Aim_2")]
    public void Two_full_teams_start_out_of_each_others_sight_and_can_walk_to_all_their_spots(string scene)
    {
        TestMatch.Begin(scene, GameMode.TeamDeathMatch_Round, takesBonus: false);
        Assert.DoesNotContain(UIPanelNotifications.instance.Object.Children.Skip(1), x => x.Get<Text>().Value.Contains("fallen out"));
        var (reds, blues) = (Spawn.getSpawnsByType(SpawnType.AttackerSpawn), Spawn.getSpawnsByType(SpawnType.DefenderSpawn));
        Assert.Equal((16, 16, 60), (reds.Count, blues.Count, CampSpot.campSpots.Count));
        var eye = Vector3.UnitY * 0.4f;
        // All 256 pairs of spawns are tried, and a hit on the way means that the two cannot see
        // each other.
        Assert.All(reds, red => Assert.All(blues, blue =>
            Assert.True(Physics.Line(red.Object.Position + eye, blue.Object.Position + eye, out _, Layers.Default))));
        // Measured along the walkable ground from one red spawn to the spots of both teams, so a
        // spot that is cut off or far out of the way is noticed.
        Assert.All(CampSpot.campSpots, spot =>
            Assert.InRange(NavDistanceUtil.GetNavDist(reds[0].getTransform_DroppedToFloor(), spot.Object.Position), 0, 90));
    }

    [Fact]
    public void The_south_towers_stairs_lead_from_the_street_to_the_roof()
    {
        // Just the ground, the south tower and a spawn at street level, so the stairs are the
        // thing under test, without enemies or a game mode.
        SceneFiles.Add("Climb", """
            objects:
            - template: MapBase
            - template: Towers_Land
            - template: Towers_South
            - {position: [0, 20, -45], components: [NavBounds: {size: [60, 44, 36]}]}
            - {position: [27, 1.3, -45], components: [Spawn]}
            """);
        TestMatch.Begin("Climb", GameMode.NotSet, takesBonus: false);
        Assert.True(new TestPlayer(seed: 1).WalkTo(new(0, 36, -38), seconds: 120));
        // The height is checked apart from WalkTo's answer, so that a stop on a lower floor
        // beneath the goal cannot pass.
        Assert.InRange(player.Object.Position.Y, 36, 38);
    }
}
