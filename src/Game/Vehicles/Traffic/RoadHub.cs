/*
 * Lets cars cross one at a time and picks the lane they leave by. CarAI claims the junction
 * through curUser and asks getRandomExitExcept for its next lane, while RoadsManager links the
 * lanes in entering and exiting to it. The editor actions fill both lists with the nearest
 * outlines.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>A junction. One car at a time may cross it.</summary>
public class RoadHub : Component
{
    const float MarkSize = 10;

    /// <summary>The lanes that end here, and as many that start here.</summary>
    public List<Polyline> entering = [], exiting = [];

    [NotStored] public CarAI curUser;

    public override void OnFrame()
    {
        if (!DebugLines.On) return;
        DebugLines.ShowBox(Bounds.FromCenter(Vector3.Zero, new(MarkSize)), Object.LocalToWorld, Color.Blue);
        foreach (var lane in entering) DebugLines.Show(lane.getEndWorld(), Object.Position, Color.Blue);
        foreach (var lane in exiting) DebugLines.Show(Object.Position, lane.getStartWorld(), Color.Blue);
    }

    /// <summary>Null when there is no other.</summary>
    public PolylineRoad getRandomExitExcept(PolylineRoad r)
    {
        // Needs lane.road, which RoadsManager.cacheRoadsData sets. If r is null, any lane that has
        // a road will do.
        foreach (var lane in exiting.FromAnywhere())
            if (lane.road != r) return lane.road;
        return null;
    }

    [EditorAction] public void AutoConnectNearest2TwoLanesRoads() => connectNearestNRoads(2);
    [EditorAction] public void AutoConnectNearest3TwoLanesRoads() => connectNearestNRoads(3);

    public void connectNearestNRoads(int n)
    {
        Log.Info("AutoConnectNearest3TwoLanesRoads");
        // An outline without nodes has no end to measure from.
        var outlines = World.All<Polyline>().FindAll(x => x.nodes.Count > 0);
        if (outlines.Count < n)
        {
            Report($"there are not {n} outlines to connect");
            return;
        }
        exiting = nearest(x => x.getStartWorld());
        entering = nearest(x => x.getEndWorld());

        List<Polyline> nearest(Func<Polyline, Vector3> end)
        {
            outlines.ForEach(x => x.sortValue = (end(x) - Object.Position).Flat().Length());
            // Both calls share sortValue, so the list is built at once, before the next call
            // overwrites it.
            return [.. outlines.OrderBy(x => x.sortValue).Take(n)];
        }
    }
}
