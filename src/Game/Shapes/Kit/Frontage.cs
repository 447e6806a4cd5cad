using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// Lines the right side of its outline with buildings that face it, wall to wall and stretched to fit: clockwise round a block,
/// they fill that. It makes way for its own children. What each takes up is told by its <see cref="Lot"/>, its house or its box collider.
/// </summary>
[Needs<Polyline>]
public class Frontage : Component
{
    /// <summary>A bend of more degrees than this is a corner, where one row ends at the other. At a lesser one the fronts meet.</summary>
    const float Corner = 60;
    /// <summary>Of its own width: a gap that would squeeze a building more stays open.</summary>
    const float Narrowest = 0.6f;
    /// <summary>Metres by which two may reach into each other and only touch.</summary>
    const float Touch = 0.05f;
    const int Tries = 6;

    /// <summary>Their fronts face +z. Each comes once before any comes again.</summary>
    public List<SceneObject> templates = [];
    /// <summary>For the corners, with a second front on +x. Without any, the end of a row stands there.</summary>
    public List<SceneObject> corners = [];
    /// <summary>Metres from the outline to the fronts: so the nodes can be those of the streets.</summary>
    public float setback = 7;
    public int seed;

    /// <summary>A straight piece of the line of the fronts.</summary>
    sealed class Side(Vector3 from, Vector3 to)
    {
        public readonly Vector3 from = from, to = to;
        /// <summary>Degrees; positive to the right.</summary>
        public float turnAtStart, turnAtEnd;

        public Vector3 ahead => (to - from).Flat().Normalized();
        public Vector3 inwards => Vector3.Cross(Vector3.UnitY, ahead);
        public float length => (to - from).Flat().Length();
    }

    readonly List<SceneObject> given = [], built = [];
    Terrain terrain;
    Random chance;

    public override void OnCreate()
    {
        if (templates.Concat(corners).Any(x => !x) || Course.of(this, 2) is not { } course) return;     // both have been reported
        if (templates.Count == 0 || templates.Concat(corners).Any(x => !(footprintOf(x).Size.X >= 1)))
        {
            Report("a frontage needs templates, each with a Lot or a BoxCollider that is 1 m wide or more");
            return;
        }
        (terrain, chance) = (Terrain.Around(Object), new Random(seed));
        given.AddRange(Object.Children.Where(x => !footprintOf(x).IsEmpty));
        var line = course.stops(0, course.length, false, _ => 1).ConvertAll(x => course.pointAt(x) + course.rightAt(x) * setback);
        List<Side> sides = [.. line.Zip(line.Skip(1), (from, to) => new Side(from, to))];
        foreach (var (side, next) in sides.Zip(sides.Skip(1).Concat(course.isClosed ? [sides[0]] : [])))
        {
            side.turnAtEnd = next.turnAtStart = Maths.Angle(side.ahead, next.ahead) * MathF.Sign(Vector3.Dot(next.ahead, side.inwards));
            if (corners.Count > 0 && side.turnAtEnd > Corner) putCorner(side);
        }
        // The rows that lie like the first run through, and the others take what is left between them.
        foreach (var side in sides.OrderBy(x => Maths.Angle(x.ahead, sides[0].ahead) is > Corner and < 180 - Corner))
            foreach (var (from, to) in freeStretches(side)) fill(side, from, to);
    }

    static Bounds footprintOf(SceneObject o)
    {
        if (o.Get<IHasFootprint>() is var lot && Exists(lot)) return lot.footprint;
        return o.Get<BoxCollider>() is var walls && walls ? Bounds.FromCenter(walls.Center, walls.Size) : Bounds.Empty;
    }

    /// <summary>Metres that a building keeps from a pointed corner, or its back would stand on the other street's pavement.</summary>
    static float keepsOff(float turn, float depth) => depth * MathF.Tan(Math.Max(0, turn - 90) * Maths.Radians);

    void putCorner(Side side)
    {
        var template = corners[chance.Next(corners.Count)];
        var size = footprintOf(template).Size;
        float end = side.length - keepsOff(side.turnAtEnd, size.Z), start = end - size.X;
        if (!given.Exists(x => takenBy(x, side, size.Z) is var taken && taken.X < end - Touch && taken.Y > start + Touch))
            put(template, side, start, 1);
    }

    List<(float from, float to)> freeStretches(Side side)
    {
        float depth = templates.Max(x => footprintOf(x).Size.Z);
        // Those round a corner count only near the front, or a corner that is not square would leave a gap.
        var neighbours = built.Where(x => Maths.Angle(x.Forward, -side.inwards) is > Corner or < 0.1f);
        var taken = given.Select(x => takenBy(x, side, depth)).Concat(neighbours.Select(x => takenBy(x, side, depth / 2)));
        Vector2[] ends = [new(0, keepsOff(side.turnAtStart, depth)), new(side.length - keepsOff(side.turnAtEnd, depth), side.length)];
        return new Course([side.from, side.to], false).without(taken.Concat(ends).Where(x => x.X < x.Y));
    }

    /// <summary>From and to in metres along a side, of what stands within that depth behind it. Reversed when nothing does.</summary>
    static Vector2 takenBy(SceneObject o, Side side, float depth)
    {
        var box = footprintOf(o);
        Vector3[] rim = [box.Min, box.Min with { X = box.Max.X }, box.Max, box.Min with { Z = box.Max.Z }];
        var points = Array.ConvertAll(rim, p => o.Point(p) - side.from)
            .Select(p => new Vector2(Vector3.Dot(p, side.ahead), Vector3.Dot(p, side.inwards))).ToArray();
        var taken = new Vector2(float.MaxValue, float.MinValue);
        for (int i = 0; i < points.Length; i++)
        {
            Vector2 a = points[i], b = points[(i + 1) % points.Length];
            if (Math.Max(a.Y, b.Y) < Touch || Math.Min(a.Y, b.Y) > depth - Touch) continue;
            foreach (var end in (Vector2[])[a, b])
            {
                float within = Math.Clamp(end.Y, Touch, depth - Touch);
                float along = within == end.Y ? end.X : float.Lerp(a.X, b.X, (within - a.Y) / (b.Y - a.Y));
                taken = new(Math.Min(taken.X, along), Math.Max(taken.Y, along));
            }
        }
        return taken;
    }

    void fill(Side side, float from, float to)
    {
        float stretchOf(List<SceneObject> row) => (to - from) / row.Sum(x => footprintOf(x).Size.X);
        var best = Enumerable.Range(0, Tries).Select(_ => draw(to - from)).MinBy(x => MathF.Abs(MathF.Log(stretchOf(x))));
        float stretch = stretchOf(best);
        if (stretch < Narrowest) return;
        foreach (var template in best)
        {
            put(template, side, from, stretch);
            from += footprintOf(template).Size.X * stretch;
        }
    }

    /// <summary>One or more, which together are about so many metres wide.</summary>
    List<SceneObject> draw(float width)
    {
        List<SceneObject> row = [], comingNext = [];
        while (true)
        {
            if (comingNext.Count == 0) comingNext.AddRange(templates.OrderBy(x => row.Count > 0 && x == row[^1] ? -1 : chance.Next()));
            float own = footprintOf(comingNext[^1]).Size.X;
            if (row.Count > 0 && width < own / 2) return row;
            row.Add(comingNext[^1]);
            comingNext.RemoveAt(comingNext.Count - 1);
            width -= own;
        }
    }

    void put(SceneObject template, Side side, float start, float stretch)
    {
        var box = footprintOf(template);
        var at = side.from + side.ahead * (start - box.Min.X * stretch) + side.inwards * box.Max.Z;
        var copy = PutCopy(template, terrain ? at with { Y = terrain.HeightAt(at) } : at, Maths.LookRotation(-side.inwards));
        if (!copy) return;
        copy.LocalScale *= new Vector3(stretch, 1, 1);
        built.Add(copy);
    }
}
