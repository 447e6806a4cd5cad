using System.Numerics;
using Pellan.Geometry;

namespace Pellan.Game;

/// <summary>The face of a hole through which one looks into a room: the one on the far side from that room.</summary>
public class HouseGridPortal
{
    public BrushSide bs;
    public Vector3[] bsWindingAsArray;
    /// <summary>Its place in the house's list, and that of its hole.</summary>
    public int portalIndex, doorInfoIndex;
    public fBounds bb;
}
