/*
 * Loads the real team maps and checks their markers, which no compiler can do. One test counts the
 * spawns and camp spots, asks the navigation whether each spot can be reached, and lets the match
 * run until the bots are armed. The other draws lines from the camp spots to the defenders' spawns
 * in the endless maps and demands that something blocks them. Faults are gathered into one string
 * that is compared with an empty one, so a failure names the bad places.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>The markers of the real maps, which a moved prop spoils unnoticed: its bots would stand about somewhere.</summary>
public class TeamMapTests : MatchTest
{
    [Theory]
    [InlineData("Map_Aim_Egypt_1", GameMode.TeamDeathMatch_Round, 16, 16)]
    [InlineData("Map_Aim_Egypt_2", GameMode.TeamDeathMatch_Round, 16, 16)]
    [InlineData("Map_Aim_Egypt_3", GameMode.TeamDeathMatch_Round, 16, 16)]
    [InlineData("Map_Aim_Egypt_4", GameMode.TeamDeathMatch_Round, 16, 16)]
    [InlineData("Map_Aim_Egypt_5", GameMode.TeamDeathMatch_Round, 16, 16)]
    [InlineData("Map_Aim_Egypt_6", GameMode.TeamDeathMatch_Round, 16, 16)]
    [InlineData("Map_BombAttack", GameMode.BombDisarm, 5, 7)]
    [InlineData("Map_BombDefence", GameMode.BombDisarm, 8, 5)]
    [InlineData("Map_DesertTown", GameMode.TeamDeathMatch_Endless, 8, 8)]
    [InlineData("Map_MilitaryBase", GameMode.TeamDeathMatch_Endless, 8, 8)]
    public void Both_teams_start_unseen_get_their_guns_and_can_stand_at_every_spot(string scene, GameMode mode, int reds, int blues)
    {
        Rng.Seed(1);
        TestMatch.Begin(scene, mode, takesBonus: false);
        foreach (var team in new[] { AI_Team.Attackers, AI_Team.Defenders })
        {
            var points = Spawn.getSpawnsByType(team);
            var spots = CampSpot.campSpots.Where(x => x.team == team).Select(x => x.Object.Position).ToList();
            // The spawn count differs by map and team, whereas 30 camp spots per team is the rule
            // for all the maps listed.
            Assert.Equal((team == AI_Team.Attackers ? reds : blues, 30), (points.Count, spots.Count));
            Assert.Equal("", string.Join(" ", spots.Where(x => !canStandAt(x, points[0].getTransform_DroppedToFloor()))));
        }
        // The check reports through the log, so its findings have to be looked up there.
        Spawn.debug_checkSpawnsConsistenty();
        Assert.DoesNotContain(log, x => x.Contains("bad spawn found"));
        wait(1);
        Assert.DoesNotContain(soldiers, x => x.myEnemy);
        until(() => soldiers.TrueForAll(x => x.hasWeapon()), 8);
    }

    [Theory]
    [InlineData("Map_DesertTown")]
    [InlineData("Map_MilitaryBase")]
    public void Nobody_sees_a_killed_enemy_come_back_from_where_the_endless_battle_is_fought(string scene)
    {
        const float Head = 1.6f;
        TestMatch.Begin(scene, GameMode.TeamDeathMatch_Endless, takesBonus: false);
        var heads = Spawn.getSpawnsByType(AI_Team.Defenders).ConvertAll(x => x.getTransform_DroppedToFloor() + Vector3.UnitY * Head);
        var eyes = CampSpot.campSpots.ConvertAll(x => x.Object.Position + Vector3.UnitY * Head);
        // Physics.Line is true when something is hit, so a pair is listed when the view from eye
        // to head is free.
        Assert.Equal("", string.Join(" ", from head in heads from eye in eyes
            where !Physics.Line(eye, head, out _, Layers.Default) select $"{head} from {eye}"));
    }

    /// <summary>
    /// A spot passes if walkable floor lies less than half a metre from it and a path leads there
    /// from the given start. The wider search of 1 finds floor that is then still refused for
    /// distance.
    /// </summary>
    static bool canStandAt(Vector3 spot, Vector3 from) => Navigation.Nearest(spot, 1, out var floor)
        && Vector3.Distance(spot, floor) < 0.5f && NavDistanceUtil.IsNavReachable(from, floor, NavDistanceUtil.MASK_ALL);
}
