using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Engine;

// How boxes, moving boxes and rays find their triangles in the tree.
public sealed partial class MeshTree
{
    /// <summary>A walk over the triangles near a box.</summary>
    public ref struct BoxWalk
    {
        readonly MeshTree tree;
        readonly Bounds box;
        Waiting waiting;
        int count, next, end;

        internal BoxWalk(MeshTree tree, Bounds box)
        {
            (this.tree, this.box) = (tree, box);
            if (tree.triangles.Length > 0) waiting[count++] = 0;
        }

        public readonly MeshTriangle Current => tree.triangles[next - 1];
        public readonly BoxWalk GetEnumerator() => this;
        /// <summary>For <see cref="TriangleAt"/>.</summary>
        internal readonly int Place => next - 1;

        public bool MoveNext()
        {
            while (true)
            {
                while (next < end)
                    if (tree.triangles[next++].MayTouch(box)) return true;
                if (count == 0) return false;
                ref var node = ref tree.nodes[waiting[--count]];
                if (!Touches(box, node.Min, node.Max)) continue;
                if (node.Count > 0) (next, end) = (node.First, node.First + node.Count);
                else (waiting[count++], waiting[count++]) = (node.First + 1, node.First);
            }
        }
    }

    internal MeshTriangle TriangleAt(int place) => triangles[place];

    /// <summary>All six sides at once: one by one, the processor guesses wrong at every other node.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static bool Touches(in Bounds box, Vector3 min, Vector3 max) =>
        Vector3.LessThanOrEqualAll(min, box.Max) & Vector3.LessThanOrEqualAll(box.Min, max);

    internal ref struct WayWalk
    {
        readonly MeshTree tree;
        readonly Vector3 center, half, inverse;
        Waiting waiting;
        int count, next, end;

        /// <summary>Counts in lengths of the way.</summary>
        public float Limit;

        public WayWalk(MeshTree tree, Vector3 center, Vector3 half, Vector3 way, float limit)
        {
            (this.tree, this.center, this.half, inverse, Limit) = (tree, center, half, Inverse(way), limit);
            if (tree.triangles.Length > 0) waiting[count++] = 0;
        }

        public readonly MeshTriangle Current => tree.triangles[next - 1];

        public bool MoveNext()
        {
            while (true)
            {
                while (next < end)
                {
                    var (a, b, c, _) = tree.triangles[next++];
                    if (Enters(Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c))) <= Limit) return true;
                }
                if (count == 0) return false;
                ref var node = ref tree.nodes[waiting[--count]];
                if (Enters(node.Min, node.Max) > Limit) continue;
                if (node.Count > 0)
                {
                    (next, end) = (node.First, node.First + node.Count);
                    continue;
                }
                ref Node left = ref tree.nodes[node.First], right = ref tree.nodes[node.First + 1];
                bool leftFirst = Enters(left.Min, left.Max) <= Enters(right.Min, right.Max);
                waiting[count++] = leftFirst ? node.First + 1 : node.First;
                waiting[count++] = leftFirst ? node.First : node.First + 1;
            }
        }

        readonly float Enters(Vector3 min, Vector3 max) => MeshTree.Enters(min - half, max + half, center, inverse);
    }

    /// <summary>Of a direction. A huge number stands for 1/0, since 0 times infinity is no number.</summary>
    static Vector3 Inverse(Vector3 v)
    {
        static float Of(float x) => MathF.Abs(x) > 1e-20f ? 1 / x : 1e20f;
        return new(Of(v.X), Of(v.Y), Of(v.Z));
    }

    /// <summary>Where a line comes into a box, or the largest number.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Enters(Vector3 min, Vector3 max, Vector3 origin, Vector3 inverse)
    {
        // A line that runs within an upper face would leave at once, and so pass between two meshes that meet there.
        const float Skin = 1e-10f;
        Vector3 a = (min - origin) * inverse, b = (max - origin + new Vector3(Skin)) * inverse;
        // The native ones are one instruction each: they take no care of what is no number, and nothing here is.
        Vector3 near = Vector3.MinNative(a, b), far = Vector3.MaxNative(a, b);
        float enter = float.MaxNative(float.MaxNative(0, near.X), float.MaxNative(near.Y, near.Z));
        float leave = float.MinNative(far.X, float.MinNative(far.Y, far.Z));
        return enter <= leave * 1.000001f ? enter : float.MaxValue;
    }

    [InlineArray(64)]
    struct Waiting { int first; }

    /// <summary>
    /// Seen along the ray a corner that several triangles share is the same point for all of them, and the sign of a difference
    /// of two float products is exact in double: no ray slips through between two triangles.
    /// </summary>
    readonly struct RayTest
    {
        readonly Vector3 origin, direction, inverse;
        readonly Vector3 across, up;            // what a point measures in them is its place as seen along the ray
        readonly bool bothSides;

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public RayTest(Vector3 origin, Vector3 direction, bool bothSides)
        {
            (this.origin, this.direction, this.bothSides, inverse) = (origin, direction, bothSides, Inverse(direction));
            var (size, d) = (Vector3.Abs(direction), direction);
            if (size.X >= size.Y && size.X >= size.Z) (across, up) = (new(-d.Y / d.X, 1, 0), new(-d.Z / d.X, 0, 1));
            else if (size.Y >= size.Z) (across, up) = (new(1, -d.X / d.Y, 0), new(0, -d.Z / d.Y, 1));
            else (across, up) = (new(1, 0, -d.X / d.Z), new(0, 1, -d.Y / d.Z));
        }

        public float Enters(in Node node) => MeshTree.Enters(node.Min, node.Max, origin, inverse);

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public bool Hits(in MeshTriangle t, out float distance)
        {
            Vector3 a = t.A - origin, b = t.B - origin, c = t.C - origin;
            double ax = Vector3.Dot(a, across), ay = Vector3.Dot(a, up), bx = Vector3.Dot(b, across), by = Vector3.Dot(b, up);
            double cx = Vector3.Dot(c, across), cy = Vector3.Dot(c, up);
            double u = cx * by - cy * bx, v = ax * cy - ay * cx, w = bx * ay - by * ax;
            distance = 0;
            if ((u < 0 || v < 0 || w < 0) && (u > 0 || v > 0 || w > 0)) return false;
            var normal = Vector3.Cross(b - a, c - a);
            float towards = Vector3.Dot(direction, normal);
            if (towards == 0 || towards > 0 && !bothSides) return false;
            distance = Vector3.Dot(a, normal) / towards;
            return distance >= 0;
        }
    }
}
