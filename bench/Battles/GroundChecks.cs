/*
 * Tests the ground of a map: whether markers are well placed, whether soldiers reach the top
 * floors of houses, and whether the player can run out of the map or into a hole. Markers inspects
 * the scene as it opens; the other two first empty it with OpenEmpty, so that no fight or ending
 * disturbs the runs. Ways are judged from the player's start, which is read right after opening,
 * before anybody is moved.
 */
using System.Numerics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;
using static Trial;

/// <summary>Whether one gets everywhere that one should, and nowhere else.</summary>
static class GroundChecks
{
    const float WalkSeconds = 10, SecondsToGetBack = 60;

    /// <summary>Metres that are free before the eyes of a player who has just appeared.</summary>
    const float LeastView = 3;

    /// <summary>Every spawn point has room, a floor and a view, and a way leads to it, to camp spots, patrol nodes and the goal.</summary>
    public static void Markers(Trial trial)
    {
        trial.Open();
        var start = Player.Object.Position;
        var markers = World.All<Spawn>().Select(x => x.Object)
            .Concat(World.All<CampSpot>().Select(x => x.Object))
            .Concat(World.All<PatrolPath>().SelectMany(x => x.getNodes())).Concat(World.All<AIAlarmSpawn>().Select(x => x.Object))
            .Concat(World.All<PlayerAttackGoal>().Select(x => x.Object)).Concat(World.All<TriggerLevelFinish>().Select(x => x.Object));
        // FaultOf gives null for a good marker, so those that remain each carry the first fault
        // found.
        var faults = markers.Select(x => (marker: x, fault: FaultOf(x, start))).Where(x => x.fault != null).ToList();
        foreach (var (marker, fault) in faults) Remark($"{marker.Name} at {marker.Position:0.0}: {fault}");
        var spawns = World.All<Spawn>().CountBy(x => x.spawnType).Select(x => $"{x.Value} {x.Key}");
        Remark($"{string.Join(", ", spawns)}; {World.All<VxThirdPersonAI>().Count} soldiers at the start");
        Row("markers: with a fault", faults.Count, "0");
    }

    /// <summary>A soldier runs from the player's start into the highest room of each house.</summary>
    public static void Houses(Trial trial)
    {
        OpenEmpty(trial);
        var (start, runs) = (Player.Object.Position, new List<(VxThirdPersonAI soldier, Vector3 goal)>());
        int closed = 0;
        foreach (var house in HouseGrid.allHouseGrids)
        {
            var rooms = house.hRooms.SelectMany(x => x.gFloor).Select(x => house.Object.Point(x.winding.getCenter())).ToList();
            // Rooms whose floor lies within a metre of the highest count as the top, and the first
            // with a way from the start is taken. A house without rooms leaves the list empty and
            // is counted as closed.
            var top = rooms.Where(x => x.Y > rooms.Max(other => other.Y) - 1 && Connects(start, x)).Take(1).ToList();
            if (top is not [var room] || !Navigation.Nearest(room, 2, out var goal))
            {
                Remark($"no way to the top floor of the house at {house.Object.Position:0}");
                closed++;
                continue;
            }
            // The soldiers all set out from the same place and run at the same time, so the houses
            // share one wait.
            var soldier = MapDef.Singleton.instantiateEnemyMilitaryAt(start);
            soldier.addInspectBehaviourToTop(goal);
            runs.Add((soldier, goal));
        }
        // Up to 7500 frames of 0.02 s, or 150 s in all, and less when everybody has arrived.
        for (int i = 0; i < 150 * 50 && runs.Count > 0; i++)
        {
            Loop.Frame(0.02);
            // Whoever has once come within 1.8 m is struck off, even if he walks on. Those left at
            // the end have failed.
            runs.RemoveAll(x => Vector3.Distance(x.soldier.Object.Position, x.goal) < 1.8f);
        }
        foreach (var (soldier, goal) in runs) Remark($"one got to {soldier.Object.Position:0.0} and not to {goal:0.0}");
        Row($"houses: of {HouseGrid.allHouseGrids.Count}, those whose top floor no soldier reaches", closed + runs.Count, "0");
    }

    /// <summary>He runs and jumps straight on: from anywhere in any direction, and from the rim outwards.</summary>
    public static void WaysOut(Trial trial)
    {
        OpenEmpty(trial);
        var (chance, tester, start, path) = (new Random(1), new TestPlayer(), Player.Object.Position, new NavPath());
        var places = Places(trial.Seeds * 15, chance);
        int faults = 0;
        for (int i = 0; i < places.Count; i++)
        {
            var (from, heading) = (places[i], AnyHeading(chance));
            // Every second run starts at the rim, where it is easiest to leave the map.
            if (i % 2 == 1) from = LastPlaceTowards(from, heading, path);
            PutPlayer(from);
            tester.Storm(heading, WalkSeconds, () => !Player.bIsAlive);
            // Kept for the remark, because GetsBack moves the player on.
            var end = tester.Feet;
            if (GetsBack(tester, start, chance)) continue;
            faults++;
            Remark($"{(Player.bIsAlive ? "no way back" : "dead")} at {end:0.0}, coming from {from:0.0} along {heading:0.00}");
            // He is dead or cut off now, so the next run needs a fresh scene.
            OpenEmpty(trial);
        }
        Row($"ways: of {places.Count} wild runs, those out of the map or into a hole", faults, "0");
    }

    /// <summary>
    /// Gives a map without fighters, story or exits. The exits are switched off so that a wild run
    /// cannot finish the level.
    /// </summary>
    static void OpenEmpty(Trial trial)
    {
        trial.OpenWithoutFilm();
        ScriptManager.Singleton.Enabled = false;                        // a story would be lost with its people, and stop the game
        AITargetBase.removeAllAIs();
        MapDef.Singleton.bTimeOut = Player.bNoTarget = true;            // no waves, no end
        foreach (var exit in World.All<TriggerLevelFinish>().ToList()) exit.Object.SetActive(false);
    }

    /// <summary>
    /// Gives the first fault, or null. The tests for room, height and view are for spawn points
    /// alone; other markers need a way, and camp spots also ground to stand on within half a metre.
    /// </summary>
    static string FaultOf(SceneObject marker, Vector3 start)
    {
        if (!Connects(start, marker.Position)) return "no way leads there";
        if (marker.Get<CampSpot>() && !Navigation.Nearest(marker.Position, 0.5f, out _)) return "nobody can stand there";
        if (marker.Get<Spawn>() is var spawn && !spawn) return null;
        float height = marker.Position.Y - spawn.getTransform_DroppedToFloor().Y;
        if (height is < 1.2f or > 1.8f) return $"{height:0.00} m above the floor, not 1.3";
        // Looks in eight directions, 45 degrees apart, for a wall nearer than 0.35 m.
        for (int yaw = 0; yaw < 360; yaw += 45)
            if (Physics.Ray(marker.Position, Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, yaw, 0)), out var wall, 0.35f, Layers.Default))
                return $"too near to {wall.Object.Name}";
        // Where the player defends the base, the attackers' points are not his, so what they face
        // does not matter.
        bool isHis = spawn.spawnType != SpawnType.AttackerSpawn || MapDef.curMode != GameMode.PlayerSoloDefendingBase;
        return isHis && Physics.Ray(marker.Position + Vector3.UnitY * 0.3f, marker.Forward, out var ahead, LeastView, Layers.Default)
            ? $"faces {ahead.Object.Name} from {ahead.Distance:0.0} m" : null;
    }

    static Vector3 AnyHeading(Random chance) => Vector3.Transform(Vector3.UnitZ, Maths.Euler(0, chance.NextSingle() * 360, 0));

    /// <summary>
    /// Tries points from 400 m down to 4 m along the heading, so the first that has a way is the
    /// farthest. The end of that way is the place; if there is none, he stays where he is.
    /// </summary>
    static Vector3 LastPlaceTowards(Vector3 from, Vector3 heading, NavPath path)
    {
        for (float far = 400; far > 0; far -= 4)
            if (Navigation.Nearest(from + heading * far, 25, out var beyond) && Navigation.FindPath(from, beyond, path))
                return path.Corners[^1];
        return from;
    }

    /// <summary>From a roof or a slope that no way leads to, he may still jump down.</summary>
    static bool GetsBack(TestPlayer tester, Vector3 start, Random chance)
    {
        // He is back when walkable ground lies within half a metre of his feet and a way joins it
        // to the start.
        bool IsBack() => Navigation.Nearest(tester.Feet, 0.5f, out var place) && Connects(place, start);
        // Fifteen tries of 4 s, the first and each third after it straight towards the start, the
        // others in a chance direction. A player already dead gets none and counts as not back.
        for (int i = 0; i < SecondsToGetBack / 4 && Player.bIsAlive; i++)
            if (tester.Storm(i % 3 == 0 ? start - tester.Feet : AnyHeading(chance), 4, IsBack)) return Player.bIsAlive;
        return false;
    }
}
