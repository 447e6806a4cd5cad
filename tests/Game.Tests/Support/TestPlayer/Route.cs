using System.Numerics;
using Pellan.Engine;

namespace Pellan.Game.Tests;

/// <summary>A line on the ground plan that the test player drives along, and how far he has come on it.</summary>
sealed class Route(IEnumerable<Vector3> through)
{
    /// <summary>Metres: he has rounded a corner when he is so near it.</summary>
    const float CutsCorners = 2.5f;

    readonly Vector3[] points = [.. through.Select(x => x.Flat())];
    int leg;
    float along;

    /// <summary>Metres to its end.</summary>
    public float Left { get; private set; } = float.MaxValue;

    /// <summary>The shortest way that the traffic could take, from the lane nearest to a vehicle to the one nearest to a place.</summary>
    public static List<Vector3> AlongLanes(SceneObject vehicle, Vector3 place)
    {
        const float TurningRound = 12;          // metres that a lane in the other direction counts as further away
        var lanes = RoadsManager.Singleton.roads;
        var first = lanes.MinBy(x => Apart(x, vehicle.Position) + (RunsAgainst(x, vehicle) ? TurningRound : 0));
        var last = lanes.MinBy(x => Apart(x, place));
        float from = Along(first, vehicle.Position);
        var open = new PriorityQueue<PolylineRoad[], float>([([first], 0)]);
        HashSet<PolylineRoad> entered = [];
        while (open.TryDequeue(out var way, out float length))
        {
            var lane = way[^1];
            float to = Along(lane, place);
            if ((lane == last || lane == last.complementRoad) && (way.Length > 1 || to >= from)) return [.. PointsOf(way, from, to), place];
            foreach (var next in lane.targetHub.exiting)
                if (next.road != lane.complementRoad && entered.Add(next.road)) open.Enqueue([.. way, next.road], length + next.lenSum);
        }
        return [place];
    }

    /// <summary>Takes note of where he is. He never goes back to a leg that he has left.</summary>
    public void Follow(Vector3 position)
    {
        for (; ; leg++)
        {
            along = Math.Clamp(Vector3.Dot(position - points[leg], (points[leg + 1] - points[leg]).Normalized()), 0, LengthOf(leg));
            if (leg == points.Length - 2 || along < LengthOf(leg) - CutsCorners) break;
        }
        Left = Vector3.Distance(position.Flat(), points[leg + 1]);
        for (int i = leg + 1; i < points.Length - 1; i++) Left += LengthOf(i);
    }

    /// <summary>The point so many metres further on, or the end.</summary>
    public Vector3 Ahead(float metres)
    {
        metres += along;
        for (int i = leg; i < points.Length - 1; metres -= LengthOf(i++))
            if (metres < LengthOf(i)) return Vector3.Lerp(points[i], points[i + 1], metres / LengthOf(i));
        return points[^1];
    }

    float LengthOf(int i) => Vector3.Distance(points[i], points[i + 1]);

    static IEnumerable<Vector3> PointsOf(PolylineRoad[] way, float from, float to)
    {
        const float Step = 4;
        foreach (var (i, lane) in way.Index())
        {
            float end = i == way.Length - 1 ? to : lane.line.lenSum;
            for (float at = i == 0 ? from + Step : 0; at < end; at += Step) yield return lane.line.getPointForDist(at);
            if (i < way.Length - 1) yield return lane.line.getEndWorld();
        }
    }

    static float Apart(PolylineRoad lane, Vector3 place) => (lane.line.findNearestPointWorldXZ(place) - place).Flat().Length();
    static float Along(PolylineRoad lane, Vector3 place) => lane.line.findTraveledForPointWorld(lane.line.findNearestPointWorldXZ(place));

    static bool RunsAgainst(PolylineRoad lane, SceneObject vehicle)
    {
        float at = Along(lane, vehicle.Position);
        return Vector3.Dot(lane.line.getPointForDist(at + 1) - lane.line.getPointForDist(Math.Max(0, at - 1)), vehicle.Forward) < 0;
    }
}
