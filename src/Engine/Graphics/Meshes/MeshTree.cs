using System.Numerics;
using System.Runtime.CompilerServices;

namespace Pellan.Engine;

/// <summary>
/// The triangles of a mesh in a tree of boxes, in the mesh's own space: finds those on a line or in a box without looking at all.
/// There is one for each mesh, shared by everybody who asks: colliders, bullet marks, decals.
/// </summary>
public sealed partial class MeshTree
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

    /// <summary>Builds the trees on another thread: those of large meshes take longer than a frame.</summary>
    public static void Prepare(IEnumerable<Mesh> meshes)
    {
        Mesh[] waiting = [.. meshes.Where(x => x).Distinct()];
        Task.Run(() => Array.ForEach(waiting, x => Of(x)));
    }

    /// <summary>Builds those that are missing side by side, and waits for them.</summary>
    internal static void BuildAll(IEnumerable<Mesh> meshes) => Parallel.ForEach(meshes.Distinct().ToArray(), x => Of(x));

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    MeshTree(Vector3[] points, int[] corners, int version)
    {
        this.version = version;
        triangles = new MeshTriangle[corners.Length / 3];
        for (int i = 0; i < triangles.Length; i++)
            triangles[i] = new(points[corners[3 * i]], points[corners[3 * i + 1]], points[corners[3 * i + 2]], i);
        nodes = new Node[Math.Max(1, 2 * triangles.Length)];
        Build(0, 0, triangles.Length, 0);
        Array.Resize(ref nodes, nodeCount);         // a third of the most that there could have been
    }

    public Bounds Bounds => triangles.Length == 0 ? default : new(nodes[0].Min, nodes[0].Max);

    /// <summary>
    /// The nearest triangle on a ray, from the front only unless both sides count. The distance counts in lengths of the direction.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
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
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Build(int at, int first, int count, int depth)
    {
        var box = Bounds.Empty;
        var centers = Bounds.Empty;
        for (int i = first; i < first + count; i++)
        {
            var (a, b, c, _) = triangles[i];
            Grow(ref box, a, b, c);
            var center = (a + b + c) / 3;
            centers = new(Vector3.MinNative(centers.Min, center), Vector3.MaxNative(centers.Max, center));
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

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    int Split(int first, int count, Bounds centers)
    {
        var size = centers.Size;
        int axis = size.X > size.Y ? size.X > size.Z ? 0 : 2 : size.Y > size.Z ? 1 : 2;
        float from = centers.Min[axis], scale = Bins / size[axis];
        if (!float.IsFinite(scale)) return first + count / 2;
        var along = new Vector3 { [axis] = 1 };
        Span<Bounds> boxes = stackalloc Bounds[Bins];
        Span<int> counts = stackalloc int[Bins];
        Span<float> leftCosts = stackalloc float[Bins];
        boxes.Fill(Bounds.Empty);
        counts.Clear();
        for (int i = first; i < first + count; i++)
        {
            var (a, b, c, _) = triangles[i];
            int bin = BinOf(triangles[i], along, from, scale);
            Grow(ref boxes[bin], a, b, c);
            counts[bin]++;
        }
        var sum = Bounds.Empty;
        for (int bin = 0, n = 0; bin < Bins; bin++)
        {
            if (counts[bin] > 0) Grow(ref sum, boxes[bin].Min, boxes[bin].Max, boxes[bin].Max);
            n += counts[bin];
            leftCosts[bin] = n == 0 ? 0 : n * Surface(sum);
        }
        sum = Bounds.Empty;
        float best = float.MaxValue;
        int border = Bins / 2;
        for (int bin = Bins - 1, n = 0; bin > 0; bin--)
        {
            if (counts[bin] == 0) continue;
            Grow(ref sum, boxes[bin].Min, boxes[bin].Max, boxes[bin].Max);
            n += counts[bin];
            float cost = leftCosts[bin - 1] + n * Surface(sum);
            if (n < count && cost < best) (best, border) = (cost, bin);
        }
        int middle = first;
        for (int i = first; i < first + count; i++)
        {
            if (BinOf(triangles[i], along, from, scale) >= border) continue;
            (triangles[i], triangles[middle]) = (triangles[middle], triangles[i]);
            middle++;
        }
        return middle == first || middle == first + count ? first + count / 2 : middle;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static int BinOf(in MeshTriangle t, Vector3 along, float from, float scale) =>
        Math.Clamp(float.ConvertToIntegerNative<int>((Vector3.Dot(t.A + t.B + t.C, along) / 3 - from) * scale), 0, Bins - 1);

    /// <summary>The processor's own minimum and maximum are several times as fast as those that mind signed zeros.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static void Grow(ref Bounds box, Vector3 a, Vector3 b, Vector3 c) => box = new(
        Vector3.MinNative(Vector3.MinNative(a, b), Vector3.MinNative(c, box.Min)),
        Vector3.MaxNative(Vector3.MaxNative(a, b), Vector3.MaxNative(c, box.Max)));

    static float Surface(Bounds b)
    {
        var size = b.Size;
        return size.X * size.Y + size.Y * size.Z + size.Z * size.X;
    }
}
