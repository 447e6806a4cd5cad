using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Draws a cross-section along its outline and makes it solid: walls, kerbs, asphalt, rails, the lining of a trench, a tunnel,
/// the water of a brook. Without a material it is an invisible wall.
/// </summary>
[Needs<Polyline>]
public class Sweep : Component, ITerrainEdit
{
    /// <summary>Metres between two cross-sections on the ground, and the length of one mesh, so that far ones can be left out.</summary>
    const float Pace = 2, PieceLength = 40;
    const int MostProfilePoints = 64;

    /// <summary>
    /// Metres to the right and up, as seen along the outline. Clockwise it is seen from outside, and its ends are closed: up the
    /// left side, over the top, down the right. The other way round it is seen from inside.
    /// </summary>
    public List<Vector2> profile = [new(-0.25f, -10), new(-0.25f, 40), new(0.25f, 40), new(0.25f, -10)];
    public Material material;
    /// <summary>Stretches that are left out, each from and to in metres along the outline.</summary>
    public List<Vector2> gaps = [];
    /// <summary>Otherwise at the height of the nodes.</summary>
    public bool onGround = true;
    /// <summary>Water never is: one hears the player walk into it.</summary>
    public bool solid = true;
    /// <summary>The share of the sky's light that does not reach it: the inside of a tunnel.</summary>
    public float dark;

    Course course;
    Terrain terrain;
    Vector3 middle;

    public TerrainStage Stage => TerrainStage.Paint;

    bool hasProfile => profile.Count is >= 2 and <= MostProfilePoints;

    /// <summary>Nothing is planted where it lies on the ground.</summary>
    public void Edit(Terrain land)
    {
        if (material && onGround && hasProfile && Course.of(this, 2) is { } way)
            new Patch(way, 2 * profile.Max(p => MathF.Abs(p.X)) + land.Cover.Spot.X).clear(land);
    }

    public override void OnCreate()
    {
        if (!material && IsWritten(nameof(material)) || (course = Course.of(this, 2)) == null) return;      // both have been reported
        if (!hasProfile) { Report($"a profile has from 2 to {MostProfilePoints} points"); return; }
        terrain = onGround ? Terrain.Around(Object) : null;
        middle = Object.InversePoint(course.points.Aggregate(Bounds.Empty, (box, p) => box.With(p)).Center);
        foreach (var (from, to) in course.without(gaps))
        {
            var stops = course.stops(from, to, false, x => (int)MathF.Ceiling(x / (terrain ? Pace : PieceLength)));
            if (profile.Count == 2) unfold(stops, course.stops(from, to, false, _ => 1));
            build(stops);
        }
    }

    /// <summary>Inside a corner a wide sheet would fold over itself and show its back: no cross-section lies within the mitre.</summary>
    void unfold(List<float> stops, List<float> nodes)
    {
        float half = profile.Max(p => MathF.Abs(p.X));
        foreach (float node in nodes)
        {
            float mitre = half * MathF.Sqrt(Math.Max(0, course.rightAt(node).LengthSquared() - 1));
            stops.RemoveAll(x => MathF.Abs(x - node) < mitre && !nodes.Exists(other => MathF.Abs(x - other) < 0.01f));
        }
    }

    void build(List<float> stops)
    {
        var data = new MeshData();
        bool hasEnds = !course.isClosed || stops[^1] - stops[0] < course.length - 0.01f;
        if (hasEnds) close(data, stops[0], false);
        for (int i = 1, first = 0; i < stops.Count; i++)
        {
            List<Vector3> near = section(profile, stops[i - 1]), far = section(profile, stops[i]);
            for (int k = 1; k < profile.Count; k++) data.addQuad(near[k - 1], far[k - 1], far[k], near[k]);
            bool isLast = i == stops.Count - 1;
            if (isLast && hasEnds) close(data, stops[i], true);
            if (!isLast && stops[i] - stops[first] < PieceLength && data.points.Count < 20_000) continue;
            KitMesh.put(this, data, material, solid, dark, middle);
            first = i;
        }
    }

    /// <summary>In the object's space.</summary>
    List<Vector3> section(List<Vector2> points, float distance)
    {
        Vector3 at = course.pointAt(distance), right = course.rightAt(distance);
        if (terrain) at.Y = terrain.HeightAt(at);
        return points.ConvertAll(p => Object.InversePoint(at + right * p.X + Vector3.UnitY * p.Y));
    }

    void close(MeshData data, float distance, bool atEnd)
    {
        if (profile.Count < 3 || !KitMesh.isClockwise(profile)) return;
        foreach (var piece in KitMesh.convexPieces(profile))
        {
            if (atEnd) piece.Reverse();
            KitMesh.addFan(data, section(piece, distance));
        }
    }
}
