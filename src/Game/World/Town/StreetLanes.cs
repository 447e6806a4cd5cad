using System.Numerics;
using static Pellan.Game.StreetPlan;

namespace Pellan.Game;

/// <summary>Makes the junctions of a plan and the lanes between them, below the RoadsManager.</summary>
sealed class StreetLanes(StreetPlan plan, SceneObject manager)
{
    /// <summary>Metres from the kerb of the crossing street: a waiting car leaves room for one that turns.</summary>
    const float EndsBefore = 4.5f;
    /// <summary>Of the street's width, from its middle.</summary>
    const float Aside = 0.28f;

    readonly Dictionary<Place, RoadHub> hubs = [];

    public void build()
    {
        foreach (var place in plan.places.Where(x => x.isJunction))
            hubs[place] = new SceneObject($"Junction {hubs.Count + 1}", manager) { Position = place.at }.Add<RoadHub>();
        HashSet<Stretch> done = [];
        foreach (var first in plan.stretches.Where(x => x.from.isJunction && !done.Contains(x)))
        {
            List<Stretch> way = [first];
            while (!way[^1].to.isJunction) way.Add(way[^1].next);
            done.Add(way[^1].back);
            string name = $"{first.street.Name} {done.Count}";
            addLane(name, way);
            addLane(name + "b", [.. way.Select(x => x.back).Reverse()]);
        }
    }

    static float aside(Stretch x) => x.street.width * Aside;

    /// <summary>Metres from the junction that it leaves. More beside an acute corner: no turn is tighter than a square one.</summary>
    static float keepsOff(Stretch x)
    {
        float corner = x.from.leaving.Where(other => other != x).Min(other => Maths.Angle(x.ahead, other.ahead));
        return (x.from.halfWidth + EndsBefore) / MathF.Tan(Math.Min(corner, 90) / 2 * Maths.Radians);
    }

    void addLane(string name, List<Stretch> way)
    {
        Stretch first = way[0], last = way[^1];
        float startsAfter = keepsOff(first), endsBefore = keepsOff(last.back);
        if (first.length - startsAfter - (first == last ? endsBefore : 0) < 2)
            first.street.Report($"the stretch from {first.from.at} to {first.to.at} leaves no room for a car to wait");
        List<Vector3> nodes =
        [
            first.from.at + first.right * aside(first) + first.ahead * startsAfter,
            .. way.Zip(way.Skip(1), (a, b) => a.cornerWith(b, aside(a), aside(b))),
            last.to.at + last.right * aside(last) - last.ahead * endsBefore,
        ];
        var lane = Street.outline(name, manager, nodes, false);
        hubs[first.from].exiting.Add(lane);
        hubs[last.to].entering.Add(lane);
    }
}
