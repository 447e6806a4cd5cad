/*
 * Checks the layout of Map_Town1 in one go, after the streamed objects have been spawned. Lanes
 * and parking bays are sampled for obstacles, the links between pedestrian nodes are tested for
 * detours, and sights and car doors must be reachable from the player's start. Each check lists
 * what it found when it fails.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Whatever has been put into the town, it leaves room for cars and people.</summary>
public class TownPlaceTests : TownTest
{
    /// <summary>The end of the pier, the beach, the ship's deck, the oil port, the beer garden, the pitch.</summary>
    static readonly Vector3[] sights =
        [new(-134, 0, 234), new(-170, 0, 174), new(40, 1.6f, 235.5f), new(200, 0, 187), new(40, 0, 108), new(-9, 0, -78)];

    [Fact]
    public void Nothing_stands_on_a_lane_or_a_parking_place_or_bars_a_pavement_and_all_sights_can_be_walked_to()
    {
        open("Map_Town1");
        // Streamed objects otherwise appear when the player is near, and those still absent would
        // escape the checks.
        if (TownObjectsStreamer.Singleton is var streamer && streamer)
            streamer.cache.FindAll(x => !x.inst).ForEach(streamer.spawnTownObject);
        Frames(2);

        var onLanes = roads.roads.Select(x => new Course(x.line.getWorldNodes(), false))
            .SelectMany(lane => lane.stops(0, lane.length, false, x => (int)x).Select(lane.pointAt));
        // Three spheres of 1 m radius, 1.4 m apart, cover 4.8 m of the bay's length.
        var onBays = ParkedTrafficCarSpawn.allParks.SelectMany(x => new[] { -1.4f, 0, 1.4f }.Select(z => x.Object.Point(new(0, 0, z))));
        assertNone("in the way of cars", onLanes.Concat(onBays).SelectMany(obstaclesAt).Distinct());

        var edges = PedsManager.Singleton.nodes.SelectMany(x => x.connectedTo.Select(y => (a: x.Object.Position, b: y.Object.Position)));
        // Written as a negation so that a missing path, which is not a number, counts as barred
        // too. A link of 10 m may be walked in less than 16 m.
        assertNone("barred", edges.Where(x => !(wayBetween(x.a, x.b, areasOf(x.a, x.b)) < Vector3.Distance(x.a, x.b) + 6)));

        var carDoors = ParkedTrafficCarSpawn.allParks.Select(x => x.Object.Point(new(-1.6f, -0.6f, 0)));
        var start = player.Object.Position - Vector3.UnitY;
        assertNone("out of reach", sights.Concat(carDoors).Where(x => float.IsNaN(wayBetween(start, x))));
    }

    static void assertNone<T>(string fault, IEnumerable<T> found) => Assert.False(found.Any(), $"{fault}: {string.Join("; ", found)}");

    /// <summary>A crossing is no walkway in its middle.</summary>
    static int areasOf(Vector3 from, Vector3 to) =>
        Navigation.Nearest((from + to) / 2, 0.5f, out _, NavDistanceUtil.MASK_PEDWALK)
            ? NavDistanceUtil.MASK_PEDWALK : NavDistanceUtil.MASK_ALL;

    static IEnumerable<string> obstaclesAt(Vector3 place)
    {
        List<Collider> found = [];
        // The sphere reaches from 0.25 m to 2.25 m above zero, so low kerbs do not count.
        // Colliders with a body are left out below.
        Physics.OverlapSphere(place with { Y = 1.25f }, 1, found, Layers.Mask("Default", "InvisibleWall"), triggers: false);
        return found.Where(x => !x.Body).Select(x => $"{x.Object.Name} at {x.Object.Position:0}");
    }

    /// <summary>Metres, or no number.</summary>
    static float wayBetween(Vector3 from, Vector3 to, int areas = Navigation.AllAreas)
    {
        var path = new NavPath();
        // An incomplete path has a length as well, so its status must be asked before that length
        // is used.
        return Navigation.FindPath(from, to, path, areas) && path.Status == NavPathStatus.Complete ? path.Length : float.NaN;
    }
}
