using System.Numerics;

namespace Pellan.Geometry;

/// <summary>A sphere moving from one point to another, and how far it has come.</summary>
public class dRaycastHit
{
    public dVec3 from, to;
    public double radius, fraction = 1;

    public void setFractionIfSmaller(double f) => fraction = Math.Min(fraction, f);

    public Vector3 calcHitPos() => dVec3.lerp(from, to, fraction);
}
