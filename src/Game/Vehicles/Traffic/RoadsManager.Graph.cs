/*
 * Builds the network that traffic drives on and answers searches in it. cacheRoadsData fills roads
 * and hubs, so it must run before the searches that read them. It makes the lanes first, because
 * junctions reach them through line.road. getNearestPointOnRoad sifts the lanes by worldBounds,
 * then measures to the outlines of those left.
 */
using System.Numerics;

namespace Pellan.Game;

// The lanes and junctions below this object, and which of them are near a place.
public partial class RoadsManager
{
    static readonly Vector3 anyHeight = new(0, 2500, 0);

    [NotStored] public List<PolylineRoad> roads = [];
    [NotStored] public List<RoadHub> hubs = [];

    /// <summary>Makes a lane of every outline, lays it on the road, and links it to its way back and to its junctions.</summary>
    [EditorAction]
    public void cacheRoadsData()
    {
        roads = Object.GetAllBelow<Polyline>(inactive: false).ConvertAll(makeLane);
        // Only the lane with the "b" looks for its partner, and it sets both links: "North1b"
        // finds "North1".
        foreach (var back in roads)
            if (back.Name.EndsWith('b') && findRoadByName(back.Name[..^1]) is var there && there)
                (back.complementRoad, there.complementRoad) = (there, back);
        hubs = Object.GetAllBelow<RoadHub>(inactive: false);
        hubs.ForEach(link);
        foreach (var lane in roads)
        {
            if (!lane.complementRoad) Log.Error($"[{lane.Name}] has no complement");
            // At a dead end the way back is the only exit: getRandomExitExcept returns null there
            // and the car brakes.
            if (!lane.targetHub) Log.Error($"[{lane.Name}] ends at no junction");
            else if (lane.targetHub.exiting.TrueForAll(x => x.road == lane.complementRoad)) Log.Error($"[{lane.Name}] is a dead end");
        }
    }

    public PolylineRoad findRoadByName(string s) => roads.Find(x => x.Name == s);
    public List<RoadHub> findHubsWithinRadius(Vector3 center, float rad) => hubs.FindAll(x => apart(x.Object.Position, center) < rad);

    /// <summary>
    /// If roadsToIgnore is null, the test compares null with true, so no lane is left out.
    /// </summary>
    public List<PolylineRoad> getBoundsRoadsXZ(Bounds b, List<PolylineRoad> roadsToIgnore) =>
        roads.FindAll(x => roadsToIgnore?.Contains(x) != true && x.worldBounds.Touches(heightened(b)));

    /// <summary>Within a square that is rad wide: half of it to each side.</summary>
    public List<PolylineRoad> getBoundsRoadsRadius(Vector3 pos, float rad, List<PolylineRoad> roadsToIgnore) =>
        getBoundsRoadsXZ(Bounds.FromCenter(pos, new(rad)), roadsToIgnore);

    /// <summary>
    /// maxDist is the width of the square searched: 20 reaches 10 to each side. A lane counts once
    /// its bounds touch that square, so the point found may lie further off. If none does, the
    /// answer is false, with a null road and a zero point.
    /// </summary>
    public bool getNearestPointOnRoad(Vector3 from, out Vector3 to, out PolylineRoad bestRoad, float maxDist,
        List<PolylineRoad> roadsToIgnore)
    {
        bestRoad = getBoundsRoadsRadius(from, maxDist, roadsToIgnore).MinBy(x => apart(x.line.findNearestPointWorldXZ(from), from));
        to = bestRoad ? bestRoad.line.findNearestPointWorldXZ(from) : Vector3.Zero;
        return bestRoad;
    }

    static float apart(Vector3 a, Vector3 b) => (a - b).Flat().Length();
    static Bounds heightened(Bounds box) => new(box.Min - anyHeight, box.Max + anyHeight);

    static PolylineRoad makeLane(Polyline line)
    {
        var lane = line.road = line.Object.GetOrAdd<PolylineRoad>();
        (lane.line, lane.worldBounds) = (line, heightened(line.calcWorldBounds()));
        // Moving the points alters the edges, so their lengths are taken afterwards.
        line.dropPointsToFloor();
        line.calcEdgeLens();
        return lane;
    }

    static void link(RoadHub hub)
    {
        // With fewer lanes out than in, Zip would stop early and leave a lane without its
        // targetHub, and cars would brake at its end.
        if (hub.exiting.Count < hub.entering.Count || hub.entering.Concat(hub.exiting).Any(x => !x || !x.road))
        {
            Log.Error($"[{hub.Name}] needs as many lanes out as in, all of them below the RoadsManager");
            (hub.entering, hub.exiting) = ([], []);
        }
        foreach (var (into, outOf) in hub.entering.Zip(hub.exiting)) into.road.targetHub = outOf.road.sourceHub = hub;
    }
}
