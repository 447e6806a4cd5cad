using System.Numerics;

namespace Pellan.Game;

/// <summary>Puts copies along its outline, facing along it: lamps, fences, sandbags, street houses, spawns.</summary>
[Needs<Polyline>]
public class Row : Component
{
    const float LeastStep = 0.1f;
    const int MostCopies = 5000;
    const float NearlyUpright = 0.985f, LeanStep = 1 / 8f;

    /// <summary>Each copy is one of these, by chance.</summary>
    public List<SceneObject> templates = [];
    /// <summary>Metres from one to the next.</summary>
    public float every = 10;
    /// <summary>Metres along the outline to the first.</summary>
    public float start;
    /// <summary>Metres to the right of the outline; negative to the left.</summary>
    public float side;
    /// <summary>Metres above the ground.</summary>
    public float lift;
    /// <summary>Degrees to the right.</summary>
    public float turn;
    /// <summary>One stands at every corner and at both ends of every gap, the others evenly between them: pillars.</summary>
    public bool corners;
    /// <summary>They lie between those places, end to end, stretched to fit and following the slope, with upright posts: fences.</summary>
    public bool joined;
    /// <summary>Stretches without any, each from and to in metres along the outline.</summary>
    public List<Vector2> gaps = [];
    /// <summary>
    /// Metres without any on both sides of each corner, at the ends, and round the junctions of streets. What stands at a kerb needs 19,
    /// or a car that has turned left stops before it.
    /// </summary>
    public float offCorners;
    /// <summary>Otherwise at the height of the nodes.</summary>
    public bool onGround = true;
    /// <summary>Above 0 each strays by up to so many metres and is turned anyhow: trees, rocks.</summary>
    public float scatter;
    /// <summary>The least and the greatest.</summary>
    public Vector2 scale = Vector2.One;
    public int seed;

    Course course;
    Terrain terrain;
    Random chance;
    List<Vector3> junctions;
    readonly Dictionary<(Mesh, int, Vector3), Mesh> upright = [];

    public override void OnCreate()
    {
        if (templates.Exists(x => !x) || (course = Course.of(this, 2)) == null) return;     // both have been reported
        if (templates.Count == 0) { Report("a row needs templates"); return; }
        if (!(every >= LeastStep)) { Report($"a row's step must be at least {LeastStep} m"); return; }
        if (!(start >= 0)) { Report("a row cannot start before its outline"); return; }
        if (course.length / every > MostCopies) { Report($"a row has {MostCopies} copies at most"); return; }
        (terrain, chance) = (onGround ? Terrain.Around(Object) : null, new Random(seed));
        junctions = offCorners > 0 ? [.. World.All<Street>().SelectMany(x => x.junctions)] : [];
        var stretches = course.without(gaps.Concat(cornerGaps()));
        foreach (var (from, to) in stretches)
        {
            var stops = corners || joined ? course.stops(from, to, true, x => (int)MathF.Round(x / every)) : paces(from, to);
            if (joined)
                for (int i = 1; i < stops.Count; i++) putBetween(pointAt(stops[i - 1]), pointAt(stops[i]));
            else
                foreach (float stop in stops)
                    if (!(course.isClosed && stop > course.length - LeastStep && stretches[0].from == 0)) putAt(stop);
        }
    }

    IEnumerable<Vector2> cornerGaps() =>
        offCorners > 0 ? course.stops(0, course.length, true, _ => 1).Select(x => new Vector2(x - offCorners, x + offCorners)) : [];

    List<float> paces(float from, float to)
    {
        var found = new List<float>();
        for (int i = 0; start + i * every <= to + 0.001f; i++)
            if (start + i * every >= from) found.Add(start + i * every);
        return found;
    }

    Vector3 pointAt(float distance, Vector3 stray = default)
    {
        var point = course.pointAt(distance) + course.rightAt(distance) * side + stray;
        return point with { Y = (terrain ? terrain.HeightAt(point) : point.Y) + lift };
    }

    void putAt(float distance)
    {
        if (junctions.Exists(x => (x - pointAt(distance)).Flat().Length() < offCorners)) return;
        var stray = scatter > 0 ? new Vector3(between(-scatter, scatter), 0, between(-scatter, scatter)) : Vector3.Zero;
        // A square pillar stands straight at a corner only when it follows one of the two edges.
        var along = Maths.LookRotation(course.directionAt(corners ? Math.Min(distance + LeastStep, course.length - LeastStep) : distance));
        put(pointAt(distance, stray), along * Maths.Euler(0, scatter > 0 ? between(0, 360) : turn, 0), new(between(scale.X, scale.Y)));
    }

    void putBetween(Vector3 from, Vector3 to)
    {
        float stretch = Vector3.Distance(from, to) / every;
        bool liesAlongX = MathF.Abs(MathF.Sin(turn * Maths.Radians)) > 0.7f;
        var copy = put((from + to) / 2, Maths.LookRotation(to - from) * Maths.Euler(0, turn, 0), liesAlongX ? new(stretch, 1, 1) : new(1, 1, stretch));
        if (copy) standUpright(copy);
    }

    /// <summary>
    /// The copy has been turned to follow the slope. Where one would notice, this bends its posts back, so that they also meet those
    /// of the next one. Copies that lean nearly alike share their meshes, or each would be drawn by itself.
    /// </summary>
    void standUpright(SceneObject copy)
    {
        if (copy.Up.Y > NearlyUpright) return;
        var up = Vector3.Round(copy.InverseVector(Vector3.UnitY) / LeanStep) * LeanStep;
        var bend = new Matrix4x4(1, 0, 0, 0, up.X, up.Y, up.Z, 0, 0, 0, 1, 0, 0, 0, 0, 1);
        int number = 0;
        foreach (var collider in copy.GetAllBelow<MeshCollider>(inactive: true)) collider.Mesh = bentBack(collider.Mesh, collider.Object);
        foreach (var renderer in copy.GetAllBelow<MeshRenderer>(inactive: true)) renderer.Mesh = bentBack(renderer.Mesh, renderer.Object);

        Mesh bentBack(Mesh mesh, SceneObject o)
        {
            var key = (mesh, number++, up);
            if (!mesh) return null;
            if (upright.TryGetValue(key, out var made)) return made;
            return upright[key] = bent(mesh, o.LocalToWorld * copy.WorldToLocal * bend * copy.LocalToWorld * o.WorldToLocal);
        }
    }

    static Mesh bent(Mesh mesh, Matrix4x4 bend)
    {
        Matrix4x4.Invert(bend, out var back);
        back = Matrix4x4.Transpose(back);
        var copy = mesh.Copy();
        copy.Positions = Array.ConvertAll(mesh.Positions, x => Vector3.Transform(x, bend));
        copy.Normals = Array.ConvertAll(mesh.Normals, x => Vector3.TransformNormal(x, back).Normalized());
        return copy;
    }

    SceneObject put(Vector3 position, Quaternion rotation, Vector3 size)
    {
        var copy = PutCopy(templates[chance.Next(templates.Count)], position, rotation);
        if (copy) copy.LocalScale *= size;
        return copy;
    }

    float between(float a, float b) => float.Lerp(a, b, chance.NextSingle());
}
