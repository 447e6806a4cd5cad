namespace Pellan.Geometry.Tests;

/// <summary>What can be measured on a set of faces.</summary>
static class Surfaces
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

    public static double Volume(this Brush b) => b.sides.Where(s => s.winding != null).Volume();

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

    /// <summary>How much of all directions the faces cover from a point: 1 from inside a closed surface, 0 from outside.</summary>
    public static double Enclosure(this IEnumerable<BrushSide> faces, dVec3 point)
    {
        double sum = 0;
        foreach (BrushSide f in faces)
        {
            List<dVec3> p = f.winding!.p;
            for (int i = 2; i < p.Count; i++)
            {
                dVec3 a = p[0] - point, b = p[i - 1] - point, c = p[i] - point;
                double la = a.len(), lb = b.len(), lc = c.len();
                sum += 2 * Math.Atan2(a.dotProduct(b.crossProduct(c)),
                    la * lb * lc + a.dotProduct(b) * lc + b.dotProduct(c) * la + c.dotProduct(a) * lb);
            }
        }
        return sum / (4 * Math.PI);
    }
}
