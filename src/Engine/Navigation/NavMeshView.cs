using System.Numerics;

namespace Pellan.Engine;

/// <summary>The navigation mesh for authors: blue what the starts can reach, or green in other areas than 0, and red the rest.</summary>
public sealed class NavMeshView : Renderer
{
    /// <summary>Metres above the ground, and the longest piece that is drawn flat on ground that is not.</summary>
    const float Lift = 0.12f, Longest = 1.5f;

    /// <summary>Half the width of a line, as a share of its distance from the eye.</summary>
    const float LineWidth = 0.0009f;

    static readonly Color reached = new(0, 0.5f, 1), marked = new(0.1f, 0.9f, 0.3f), cutOff = new(1, 0, 0);

    /// <summary>Without any, all counts as reached.</summary>
    public readonly List<Vector3> Starts = [];

    readonly List<(Vector3 A, Vector3 B, Vector3 C, uint Color)> triangles = [];
    readonly List<(Vector3 A, Vector3 B, uint Color)> lines = [];
    (int Version, int Starts) shown = (-1, 0);

    public override Bounds Bounds => new(new(-1e6f), new(1e6f));

    public override void OnCreate() => SharedMaterial = new(Shader.Particle, nameof(NavMeshView));

    public override void OnLateFrame()
    {
        var mesh = Navigation.Mesh;
        if (shown == (mesh.Version, Starts.Count)) return;
        shown = (mesh.Version, Starts.Count);
        triangles.Clear();
        lines.Clear();
        var inReach = Reached(mesh);
        foreach (var polygon in mesh.Polygons)
            Add(polygon, Starts.Count > 0 && !inReach.Contains(polygon) ? cutOff : polygon.AreaBit == 1 ? reached : marked);
    }

    internal override void Draw(DrawList list)
    {
        if (list.View.IsShadow) return;
        int first = list.Dust.Count;
        var eye = list.View.Eye;
        // Dust fades near solid things over a distance that grows with its first side, so that side is given no length.
        foreach (var (a, b, c, color) in triangles) list.Dust.Add(a, a, b, c, new(0, 0, 1, 1), color, color, 0);
        foreach (var (a, b, color) in lines)
        {
            var across = Vector3.Cross(b - a, eye - a).Normalized() * (LineWidth * Vector3.Distance(eye, a));
            list.Dust.Add(a - across, a + across, b + across, b - across, new(0, 0, 1, 1), color, color, 0);
        }
        list.AddDust(SharedMaterial, first, eye);
    }

    HashSet<NavPolygon> Reached(NavMesh mesh)
    {
        var found = new HashSet<NavPolygon>();
        var waiting = new Stack<NavPolygon>(Starts.Select(start => mesh.Under(start, Navigation.Near, Navigation.AllAreas).Polygon));
        while (waiting.TryPop(out var polygon))
        {
            if (polygon == null || !found.Add(polygon)) continue;
            foreach (var gate in polygon.Gates) waiting.Push(gate.To);
        }
        return found;
    }

    void Add(NavPolygon polygon, Color color)
    {
        var corners = polygon.Corners;
        uint fill = CanvasBatch.Pack(color with { A = 0.4f }), line = CanvasBatch.Pack(color with { A = 0.8f });
        for (int i = 2; i < corners.Length; i++) AddTriangle(polygon, corners[0], corners[i - 1], corners[i], fill);
        for (int i = 0; i < corners.Length; i++) AddLine(polygon, corners[i], corners[(i + 1) % corners.Length], line);
    }

    void AddTriangle(NavPolygon polygon, Vector2 a, Vector2 b, Vector2 c, uint color)
    {
        if (Vector2.Distance(b, c) > Vector2.Distance(a, b)) (a, c) = (c, a);
        if (Vector2.Distance(a, c) > Vector2.Distance(a, b)) (b, c) = (c, b);
        if (polygon.Sheet.IsLevel || Vector2.Distance(a, b) < Longest)
        {
            triangles.Add((Above(polygon, a), Above(polygon, b), Above(polygon, c), color));
            return;
        }
        AddTriangle(polygon, a, (a + b) / 2, c, color);
        AddTriangle(polygon, (a + b) / 2, b, c, color);
    }

    void AddLine(NavPolygon polygon, Vector2 a, Vector2 b, uint color)
    {
        int pieces = (int)(Vector2.Distance(a, b) / Longest) + 1;
        for (float i = 0; i < pieces; i++)
            lines.Add((Above(polygon, Vector2.Lerp(a, b, i / pieces)), Above(polygon, Vector2.Lerp(a, b, (i + 1) / pieces)), color));
    }

    static Vector3 Above(NavPolygon polygon, Vector2 point) => polygon.OnGround(point) + new Vector3(0, Lift, 0);
}
