namespace Pellan.Geometry.Tests;

/// <summary>What can be measured on a set of faces.</summary>
internal static class Surfaces
{
    public static double Area(this dWinding w)
    {
        dVec3 sum = dVec3.zero;
        for (int i = 2; i < w.p.Count; i++)
            sum += (w.p[i - 1] - w.p[0]).crossProduct(w.p[i] - w.p[0]);
        return sum.len() / 2;
    }

    public static double Area(this IEnumerable<BrushSide> faces) => faces.Sum(f => f.winding!.Area());

    /// <summary>The volume that the faces enclose; only right when they close.</summary>
    public static double Volume(this IEnumerable<BrushSide> faces)
        => faces.Sum(f => f.winding!.Area() * -f.plane.normal.dotProduct(f.winding.p[0])) / 3;

    public static bool Covers(this BrushSide face, dVec3 point)
    {
        if (Math.Abs(face.plane.distanceTo(point)) > 1e-6)
            return false;
        List<dVec3> p = face.winding!.p;
        for (int i = 0; i < p.Count; i++)
        {
            if ((p[(i + 1) % p.Count] - p[i]).crossProduct(face.plane.normal).dotProduct(point - p[i]) < 0)
                return false;
        }
        return true;
    }
}
