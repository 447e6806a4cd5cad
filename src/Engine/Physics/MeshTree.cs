using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Engine;

/// <summary>
/// The triangles of a mesh in a tree of boxes, in the mesh's own space: finds those on a line or in a box without looking at all.
/// There is one for each mesh, shared by everybody who asks: colliders, bullet marks, decals.
/// </summary>
public sealed class MeshTree
{
    const int LeafSize = 4, Bins = 12;

    static readonly ConditionalWeakTable<Mesh, MeshTree> known = [];

    /// <summary>A leaf has triangles from First on; a branch has two nodes from First on and no triangles.</summary>
    internal struct Node
    {
        public Vector3 Min;
        public int First;
        public Vector3 Max;
        public int Count;
    }

    internal readonly Node[] nodes;
    internal readonly MeshTriangle[] triangles;     // in the order of the leaves
    readonly int version;
    int nodeCount = 1;

    /// <summary>The tree of a mesh as it is now.</summary>
    public static MeshTree Of(Mesh mesh)
    {
        if (known.TryGetValue(mesh, out var tree) && tree.version == mesh.Version) return tree;
        tree = new MeshTree(mesh.Positions, mesh.Triangles, mesh.Version);
        known.AddOrUpdate(mesh, tree);
        return tree;
    }

    MeshTree(Vector3[] points, int[] corners, int version)
    {
        this.version = version;
        triangles = new MeshTriangle[corners.Length / 3];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = new(points[corners[3 * i]], points[corners[3 * i + 1]], points[corners[3 * i + 2]], i);
        nodes = new Node[Math.Max(1, 2 * triangles.Length)];
        Build(0, 0, triangles.Length, 0);
    }

    public Bounds Bounds => triangles.Length == 0 ? default : new(nodes[0].Min, nodes[0].Max);

    /// <summary>
    /// The nearest triangle on a ray, from the front only unless both sides count. The distance counts in lengths of the direction.
    /// </summary>
    public bool Ray(Vector3 origin, Vector3 direction, float length, out MeshTriangle triangle, out float distance, bool bothSides = false)
    {
        triangle = default;
        distance = length;
        if (triangles.Length == 0) return false;
        var test = new RayTest(origin, direction, bothSides);
        int found = -1;
        Span<(int node, float enter)> waiting = stackalloc (int, float)[64];
        int count = 1;
        waiting[0] = (0, 0);
        while (count > 0)
        {
            var (at, enter) = waiting[--count];
            if (enter >= distance) continue;
            ref var node = ref nodes[at];
            if (node.Count > 0)
            {
                for (int i = node.First; i < node.First + node.Count; i++)
                    if (test.Hits(triangles[i], out float d) && d < distance) (distance, found) = (d, i);
            }
            else
            {
                int near = node.First, far = near + 1;
                float first = test.Enters(nodes[near]), second = test.Enters(nodes[far]);
                if (second < first) (near, far, first, second) = (far, near, second, first);
                if (second < distance) waiting[count++] = (far, second);
                if (first < distance) waiting[count++] = (near, first);
            }
        }
        if (found < 0) return false;
        triangle = triangles[found];
        return true;
    }

    /// <summary>All triangles whose boxes touch a box, for foreach.</summary>
    public BoxWalk Touching(Bounds box) => new(this, box);

    /// <summary>The triangles that a box may meet on its way, the near ones first. Whoever found a hit lowers the walk's Limit.</summary>
    internal WayWalk Along(Vector3 center, Vector3 half, Vector3 way, float limit) => new(this, center, half, way, limit);

    // Splits where the expected cost of a ray is least, judged by the surfaces of the two halves.
    void Build(int at, int first, int count, int depth)
    {
        var box = Bounds.Empty;
        var centers = Bounds.Empty;
        for (int i = first; i < first + count; i++)
        {
            var (a, b, c, _) = triangles[i];
            box = box.With(a).With(b).With(c);
            centers = centers.With((a + b + c) / 3);
        }
        nodes[at] = new Node { Min = box.Min, Max = box.Max, First = first, Count = count };
        if (count <= LeafSize) return;
        int middle = depth < 40 ? Split(first, count, centers) : first + count / 2;
        int left = nodeCount;
        nodeCount += 2;
        nodes[at].First = left;
        nodes[at].Count = 0;
        Build(left, first, middle - first, depth + 1);
        Build(left + 1, middle, first + count - middle, depth + 1);
    }

    int Split(int first, int count, Bounds centers)
    {
        var size = centers.Size;
        int axis = size.X > size.Y ? size.X > size.Z ? 0 : 2 : size.Y > size.Z ? 1 : 2;
        float from = centers.Min[axis], scale = Bins / size[axis];
        if (!float.IsFinite(scale)) return first + count / 2;
        Span<Bounds> boxes = stackalloc Bounds[Bins];
        Span<int> counts = stackalloc int[Bins];
        Span<float> leftCosts = stackalloc float[Bins];
        boxes.Fill(Bounds.Empty);
        counts.Clear();
        for (int i = first; i < first + count; i++)
        {
            var (a, b, c, _) = triangles[i];
            int bin = BinOf(triangles[i]);
            boxes[bin] = boxes[bin].With(a).With(b).With(c);
            counts[bin]++;
        }
        var sum = Bounds.Empty;
        for (int bin = 0, n = 0; bin < Bins; bin++)
        {
            sum = sum.With(boxes[bin]);
            n += counts[bin];
            leftCosts[bin] = n == 0 ? 0 : n * Surface(sum);
        }
        sum = Bounds.Empty;
        float best = float.MaxValue;
        int border = Bins / 2;
        for (int bin = Bins - 1, n = 0; bin > 0; bin--)
        {
            sum = sum.With(boxes[bin]);
            n += counts[bin];
            float cost = leftCosts[bin - 1] + (n == 0 ? 0 : n * Surface(sum));
            if (n > 0 && n < count && cost < best) (best, border) = (cost, bin);
        }
        int middle = first;
        for (int i = first; i < first + count; i++)
            if (BinOf(triangles[i]) < border) { (triangles[i], triangles[middle]) = (triangles[middle], triangles[i]); middle++; }
        return middle == first || middle == first + count ? first + count / 2 : middle;

        int BinOf(in MeshTriangle t) => Math.Clamp((int)(((t.A[axis] + t.B[axis] + t.C[axis]) / 3 - from) * scale), 0, Bins - 1);
    }

    static float Surface(Bounds b)
    {
        var size = b.Size;
        return size.X * size.Y + size.Y * size.Z + size.Z * size.X;
    }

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

        public bool MoveNext()
        {
            while (true)
            {
                while (next < end)
                {
                    var (a, b, c, _) = tree.triangles[next++];
                    if (box.Touches(new(Vector3.Min(a, Vector3.Min(b, c)), Vector3.Max(a, Vector3.Max(b, c))))) return true;
                }
                if (count == 0) return false;
                ref var node = ref tree.nodes[waiting[--count]];
                if (!box.Touches(new(node.Min, node.Max))) continue;
                if (node.Count > 0) (next, end) = (node.First, node.First + node.Count);
                else (waiting[count++], waiting[count++]) = (node.First + 1, node.First);
            }
        }
    }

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
    static float Enters(Vector3 min, Vector3 max, Vector3 origin, Vector3 inverse)
    {
        Vector3 a = (min - origin) * inverse, b = (max - origin) * inverse;
        Vector3 near = Vector3.Min(a, b), far = Vector3.Max(a, b);
        float enter = MathF.Max(0, MathF.Max(near.X, MathF.Max(near.Y, near.Z))), leave = MathF.Min(far.X, MathF.Min(far.Y, far.Z));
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

        public RayTest(Vector3 origin, Vector3 direction, bool bothSides)
        {
            (this.origin, this.direction, this.bothSides, inverse) = (origin, direction, bothSides, Inverse(direction));
            var (size, d) = (Vector3.Abs(direction), direction);
            if (size.X >= size.Y && size.X >= size.Z) (across, up) = (new(-d.Y / d.X, 1, 0), new(-d.Z / d.X, 0, 1));
            else if (size.Y >= size.Z) (across, up) = (new(1, -d.X / d.Y, 0), new(0, -d.Z / d.Y, 1));
            else (across, up) = (new(1, 0, -d.X / d.Z), new(0, 1, -d.Y / d.Z));
        }

        public float Enters(in Node node) => MeshTree.Enters(node.Min, node.Max, origin, inverse);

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
