/*
 * Measures signed distances to a line and cuts other lines with it. Distances are true lengths
 * only for a unit normal, which the constructor does not enforce.
 */
namespace Pellan.Geometry;

/// <summary>A line of the plane: all points p with normal · p = dist.</summary>
public struct dPlane2D
{
    public dVec2 normal;
    public double dist;

    public dPlane2D(dVec2 normal, double dist)
    {
        this.normal = normal;
        this.dist = dist;
    }

    public static dPlane2D fromTwoPoints(dVec2 pa, dVec2 pb)
    {
        // The points (0, 1) and (2, 1) give the normal (0, 1) and dist 1; swapping them flips both
        // signs. Equal points leave a zero normal.
        dVec2 normal = (pa - pb).getNormalized().getPerpendicular();
        return new(normal, normal.dotProduct(pa));
    }

    public readonly double distanceTo(dVec2 p) => normal.dotProduct(p) - dist;

    public readonly bool intersectLineInfinite(dVec2 from, dVec2 to, out dVec2 hit)
    {
        hit = dVec2.zero;
        double denom = (to - from).dotProduct(normal);
        if (Math.Abs(denom) < 1e-7)
            return false;
        // Distance changes by denom over the whole way: from (0, 0) to (0, 4) against y = 1 it
        // runs from -1 to 3, so the hit is 1 / 4 along.
        hit = from + (to - from) * (-distanceTo(from) / denom);
        return true;
    }

    /// <summary>True when the hit lies between the ends; an end on the line does not count.</summary>
    public readonly bool intersectLineSegment(dVec2 from, dVec2 to, out dVec2 hit)
        => intersectLineInfinite(from, to, out hit)
            && (from - hit).getNormalized().dotProduct((to - hit).getNormalized()) <= -0.98;

    public readonly void getLineOnPlane(out dVec2 a, out dVec2 b, double span)
    {
        // The segment is centred on the line's point nearest to the origin, which normal * dist is
        // only for a unit normal.
        dVec2 along = normal.getPerpendicular() * (span / 2);
        a = normal * dist + along;
        b = normal * dist - along;
        if (distanceTo(a) > 1e-4)
            GeometryLog.Error("getLineOnPlane error");
        if (distanceTo(b) > 1e-4)
            GeometryLog.Error("getLineOnPlane error");
    }
}
