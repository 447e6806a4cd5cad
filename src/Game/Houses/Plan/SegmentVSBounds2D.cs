using System.Numerics;

namespace Pellan.Game;

/// <summary>Whether a segment touches a rectangle: its ends are pulled onto the borders until that is plain.</summary>
public static class SegmentVSBounds2D
{
    public const int INSIDE = 0, LEFT = 1, RIGHT = 2, BOTTOM = 4, TOP = 8;

    /// <summary>The borders that a point lies beyond.</summary>
    public static int ComputeOutCode(double x, double y, double minX, double minY, double maxX, double maxY) =>
        (x < minX ? LEFT : x > maxX ? RIGHT : INSIDE) | (y < minY ? BOTTOM : y > maxY ? TOP : INSIDE);

    public static bool CheckFor2DBoundsVsLineCollision(double x0, double y0, double x1, double y1,
        double minX, double minY, double maxX, double maxY)
    {
        while (true)
        {
            int first = ComputeOutCode(x0, y0, minX, minY, maxX, maxY), second = ComputeOutCode(x1, y1, minX, minY, maxX, maxY);
            if ((first | second) == INSIDE) return true;
            if ((first & second) != 0) return false;
            if (first != INSIDE) (x0, y0) = pulledIn(first);
            else (x1, y1) = pulledIn(second);
        }

        (double, double) pulledIn(int code)
        {
            if ((code & (TOP | BOTTOM)) != 0)
            {
                double y = (code & TOP) != 0 ? maxY : minY;
                return (x0 + (x1 - x0) * (y - y0) / (y1 - y0), y);
            }
            double x = (code & RIGHT) != 0 ? maxX : minX;
            return (x, y0 + (y1 - y0) * (x - x0) / (x1 - x0));
        }
    }

    /// <summary>Seen from above.</summary>
    public static bool checkFor2DCollisionBoundsVsLineXZ(Bounds box, Vector3 a, Vector3 b) =>
        CheckFor2DBoundsVsLineCollision(a.X, a.Z, b.X, b.Z, box.Min.X, box.Min.Z, box.Max.X, box.Max.Z);

    /// <summary>Whether any edge of a closed outline touches the box, seen from above.</summary>
    public static bool checkFor2DCollisionBoundsVsLineLoopXZ(Bounds box, List<Vector3> poly)
    {
        for (int i = 0; i < poly.Count; i++)
            if (checkFor2DCollisionBoundsVsLineXZ(box, poly[i], poly[(i + 1) % poly.Count])) return true;
        return false;
    }
}
