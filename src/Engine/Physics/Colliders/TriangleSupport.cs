/*
 * Answers the geometric questions about one triangle that contact finding asks. The library's
 * narrow phase reaches it through SupportMap and GetCenter, while MeshContacts also calls Nearest
 * and Crossing directly. The corners are relative to a point the caller chose, so arguments must
 * be measured from that same point.
 */
using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>A triangle as the physics library's collision tests want it.</summary>
readonly struct TriangleSupport(Vector3 a, Vector3 b, Vector3 c) : ISupportMappable
{
    public readonly Vector3 A = a, B = b, C = c;

    public void SupportMap(in JVector direction, out JVector result)
    {
        Vector3 d = direction;
        float inA = Vector3.Dot(A, d), inB = Vector3.Dot(B, d), inC = Vector3.Dot(C, d);
        // On a tie the later corner wins: a direction square to the face yields C.
        result = inA > inB ? inA > inC ? A : C : inB > inC ? B : C;
    }

    public void GetCenter(out JVector point) => point = (A + B + C) / 3;

    public Vector3 Normal => Vector3.Cross(B - A, C - A).Normalized();

    /// <summary>The point of the triangle that lies nearest to p.</summary>
    public Vector3 Nearest(Vector3 p)
    {
        // Rules out corners and edges in turn; what is left lies over the face.
        Vector3 ab = B - A, ac = C - A, ap = p - A;
        float d1 = Vector3.Dot(ab, ap), d2 = Vector3.Dot(ac, ap);
        if (d1 <= 0 && d2 <= 0) return A;
        var bp = p - B;
        float d3 = Vector3.Dot(ab, bp), d4 = Vector3.Dot(ac, bp);
        if (d3 >= 0 && d4 <= d3) return B;
        // Up to a common factor this is the weight of C; zero or less puts p beyond edge AB. With
        // AB 4 long and p 1 along it, d1 = 4 and d3 = -12, a share of 1/4.
        float inC = d1 * d4 - d3 * d2;
        if (inC <= 0 && d1 >= 0 && d3 <= 0) return A + ab * (d1 / (d1 - d3));
        var cp = p - C;
        float d5 = Vector3.Dot(ab, cp), d6 = Vector3.Dot(ac, cp);
        if (d6 >= 0 && d5 <= d6) return C;
        float inB = d5 * d2 - d1 * d6;
        if (inB <= 0 && d2 >= 0 && d6 <= 0) return A + ac * (d2 / (d2 - d6));
        float inA = d3 * d6 - d5 * d4;
        if (inA <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0) return B + (C - B) * ((d4 - d3) / (d4 - d3 + d5 - d6));
        float share = 1 / (inA + inB + inC);
        return A + ab * (inB * share) + ac * (inC * share);
    }

    /// <summary>
    /// Where a line passes nearest to an edge, somewhere between the ends of both. False when it comes nearest at an end.
    /// </summary>
    public bool Crossing(Vector3 from, Vector3 to, out Vector3 onEdge, out Vector3 onLine)
    {
        (onEdge, onLine) = (default, default);
        // Doubles as the sign of success: it keeps this value when no edge qualifies.
        float least = float.MaxValue;
        Nearer(A, B, from, to, ref least, ref onEdge, ref onLine);
        Nearer(B, C, from, to, ref least, ref onEdge, ref onLine);
        Nearer(C, A, from, to, ref least, ref onEdge, ref onLine);
        return least < float.MaxValue;
    }

    static void Nearer(Vector3 a, Vector3 b, Vector3 from, Vector3 to, ref float least, ref Vector3 onEdge, ref Vector3 onLine)
    {
        Vector3 edge = b - a, line = to - from, apart = a - from;
        float ee = edge.LengthSquared(), ll = line.LengthSquared(), el = Vector3.Dot(edge, line);
        float e = Vector3.Dot(edge, apart), l = Vector3.Dot(line, apart);
        float scale = ee * ll - el * el;
        // scale is ee * ll times the squared sine of the angle between them, so the limit means a
        // sine of 0.001 at any length.
        if (scale < 1e-6f * ee * ll) return;            // side by side
        // Here the gap between both points is square to edge and line alike.
        float s = (el * l - ll * e) / scale, t = (ee * l - el * e) / scale;
        if (s is <= 0 or >= 1 || t is <= 0 or >= 1) return;
        Vector3 p = a + edge * s, q = from + line * t;
        float distance = (p - q).LengthSquared();
        if (distance < least) (least, onEdge, onLine) = (distance, p, q);
    }
}
