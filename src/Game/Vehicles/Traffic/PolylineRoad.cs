namespace Pellan.Game;

/// <summary>A lane: its outline runs in the direction of travel, a metre above the road. The RoadsManager fills it in.</summary>
[Needs<Polyline>]
public class PolylineRoad : Component
{
    [NotStored] public Polyline line;
    /// <summary>So high that only the ground plan counts.</summary>
    [NotStored] public Bounds worldBounds;
    [NotStored] public RoadHub targetHub, sourceHub;
    /// <summary>The way back. Its name is this one's with a "b" at the end, or without.</summary>
    [NotStored] public PolylineRoad complementRoad;

    public bool isLastPoint(int curPoint) => line.isLastPoint(curPoint);
}
