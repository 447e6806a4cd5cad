using System.Numerics;

namespace Pellan.Game;

/// <summary>A place where one of a team stops on his way, or stays. He looks along its forward.</summary>
public class CampSpot : Component
{
    const float NoDistance = 1e8f, TooNearToEnemySpawn = 10;
    const int Draws = 10;

    public static readonly List<CampSpot> campSpots = [];
    /// <summary>The walk to the spot that the last search found, in metres.</summary>
    public static float lastBestDist;

    public AI_Team team;
    [NotStored] public VxThirdPersonAI user;

    /// <summary>By the Id of where they start. Two teams ask for a thousand at once, which takes several frames to find.</summary>
    readonly Dictionary<int, (Vector3 start, float length)> walks = [];

    public override void OnCreate() => campSpots.Add(this);
    public override void OnDestroy() => campSpots.Remove(this);

    /// <summary>Taken or not.</summary>
    public static CampSpot getRandom_ignoreUsersField() => Rng.Pick(campSpots);

    /// <summary>A free one; null when there is none.</summary>
    public static CampSpot getRandomForTeam(AI_Team t)
    {
        int count = campSpots.Count, index = 0;
        for (int i = 0; i < Draws + count && count > 0; i++)
        {
            if (i < Draws) index = Rng.Range(0, count);
            else if (i > Draws) index = (index + 1) % count;
            if (campSpots[index].isFreeFor(t, null)) return campSpots[index];
        }
        return null;
    }

    /// <summary>By the length of the walk. One that cannot be reached counts as very far.</summary>
    public static CampSpot findNearestCampspotButFartherThan(SceneObject refPos, float minDist, AI_Team team, List<CampSpot> skips)
    {
        CampSpot best = null;
        lastBestDist = NoDistance;
        foreach (var spot in campSpots)
        {
            if (!spot.isFreeFor(team, skips)) continue;
            float walk = spot.walkFrom(refPos);
            if (walk >= minDist && walk <= lastBestDist) (best, lastBestDist) = (spot, walk);
        }
        return best;
    }

    /// <summary>The free spot nearest to one of the enemy's spawn points. Those that lose to it join <paramref name="ignored"/>.</summary>
    public static CampSpot findQuickSpawnSpotFor(AI_Team myTeam, AI_Team enemyTeam, List<CampSpot> skips, List<CampSpot> ignored)
    {
        CampSpot best = null;
        lastBestDist = NoDistance;
        var enemySpawn = Spawn.getRandomSpawnOfType(enemyTeam);
        if (!enemySpawn) return null;
        foreach (var spot in campSpots)
        {
            if (!spot.isFreeFor(myTeam, skips)) continue;
            float walk = spot.walkFrom(enemySpawn.Object);
            if (walk < TooNearToEnemySpawn) continue;
            var loser = walk > lastBestDist ? spot : best;
            if (loser) ignored?.Add(loser);
            if (loser != spot) (best, lastBestDist) = (spot, walk);
        }
        return best;
    }

    /// <summary>Does the work of later searches now, while the map is still covered.</summary>
    public static void measureWalksFrom(SceneObject start, AI_Team team)
    {
        foreach (var spot in campSpots)
            if (spot.team == team) spot.walkFrom(start);
    }

    bool isFreeFor(AI_Team t, List<CampSpot> skips) => team == t && !user && skips?.Contains(this) != true;

    float walkFrom(SceneObject start)
    {
        if (!walks.TryGetValue(start.Id, out var walk) || walk.start != start.Position)
            walks[start.Id] = walk = (start.Position, NavDistanceUtil.GetNavDist(start.Position, Object.Position));
        return walk.length;
    }
}
