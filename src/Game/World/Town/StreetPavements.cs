/*
 * Lays a plan's pavements round by round, then goes through its stretches for walkways, crossings
 * and paint, and places the nodes last. In a round the pavement is on the right of each stretch,
 * and next leads on to the following one. Kerbs, walkways and nodes are therefore offsets to the
 * right, cut or joined with those of the next stretch. The painting steps only gather quads in one
 * shared mesh, which goes into the scene once the loop is over.
 */
using System.Numerics;
using static Pellan.Game.StreetPlan;

namespace Pellan.Game;

/// <summary>
/// Lays the pavement round each block of a plan and paints the roads. Pavements and crossings are one walkway, with the nodes of
/// the passers-by on it where the map has any.
/// </summary>
sealed class StreetPavements(StreetPlan plan, SceneObject parent, PedsManager people)
{
    const float KerbHeight = 0.1f, KerbWidth = 0.2f, GutterWidth = 0.3f, CornerRadius = 4.5f;     // metres
    /// <summary>So steep that it keeps a face of its own: on one that is rounded off the texture falls apart.</summary>
    const float SlopeWidth = 0.17f;

    /// <summary>
    /// The asphalt's profile lies at 0.02, so paint and gutter at PaintHeight show above it and
    /// stay below the top of the kerb.
    /// </summary>
    const float CrossingBehindKerb = 1.6f, CrossingWidth = 2.4f, PaintHeight = 0.035f;
    const float NodesApart = 12, SharedWithin = 3;

    /// <summary>So much of it is a walkway from each end. If all were, people would chat across the street, and meet in it.</summary>
    const float CrossingPart = 0.2f;

    readonly Terrain terrain = Terrain.Around(parent);
    readonly Dictionary<Stretch, List<PedNode>> nodes = [];
    readonly MeshData paint = new();
    readonly List<Paving> areas = World.All<Paving>();

    public void build()
    {
        foreach (var round in plan.rounds()) layPavement(round);
        HashSet<Stretch> painted = [];
        foreach (var stretch in plan.stretches)
        {
            // This strip belongs to the next stretch: it runs from the corner where that one
            // begins to the corner where it ends.
            markWalkway(walkCorner(stretch), walkCorner(stretch.next), stretch.next.street.pavement);
            if (stretch.to.isCrossing) layCrossing(stretch);
            // The plan holds a street's stretch in both directions. The one met first paints the
            // middle line; its back then finds it in the set and adds nothing.
            if (painted.Add(stretch) && !painted.Contains(stretch.back)) paintMiddle(stretch);
        }
        KitMesh.put(parent.Get<Street>(), paint, Resources.Get<Material>("Road_Paint"), solid: false);
        if (people) placeNodes();
    }

    /// <summary>Behind the kerb: one piece for each run of equal paving on the way round a block.</summary>
    void layPavement(List<Stretch> round)
    {
        layKerb([.. round.SelectMany(kerbAtEnd)]);
        float width = round.Max(x => x.street.pavement);
        var paved = round.ConvertAll(pavingOf);
        // Starts where the material changes, so that no run is cut at the list's end. With A A B A
        // it is 2, and the runs are B, then A at 3, 0 and 1. When all are equal FindIndex gives
        // -1, which becomes 0.
        int change = Math.Max(0, paved.FindIndex(x => x != paved[^1]));
        for (int first = change, next; first < change + round.Count; first = next)
        {
            Stretch at(int i) => round[i % round.Count];
            var material = paved[first % round.Count];
            for (next = first + 1; next < change + round.Count && paved[next % round.Count] == material;) next++;
            bool isWhole = next - first == round.Count;
            var way = Enumerable.Range(first, next - first).SelectMany(i => kerbAtEnd(at(i)));
            // A single run is a closed loop. Any other begins at the last kerb point of the
            // stretch before it, or a gap would open between two materials. Adding Count - 1
            // instead of subtracting 1 keeps the index from going negative.
            Street.sweep(parent, isWhole ? way : way.Prepend(kerbAtEnd(at(first + round.Count - 1)).Last()), isWhole, new Sweep
            {
                profile = [new(KerbWidth, -0.2f), new(KerbWidth, KerbHeight), new(width, KerbHeight), new(width + SlopeWidth, -0.02f)],
                material = material,
            });
        }
    }

    void layKerb(List<Vector3> line)
    {
        Street.sweep(parent, line, true, new Sweep
        {
            profile = [new(-GutterWidth, PaintHeight), new(0, PaintHeight)],
            material = Resources.Get<Material>("Road_Gutter"),
            solid = false,
        });
        Street.sweep(parent, line, true, new Sweep
        {
            profile =
            [
                new(0, -0.2f), new(0, KerbHeight - 0.03f), new(0.03f, KerbHeight), new(KerbWidth, KerbHeight), new(KerbWidth, -0.2f),
            ],
            material = Resources.Get<Material>("Road_Kerb"),
        });
    }

    Material pavingOf(Stretch x)
    {
        // The middle of the pavement halfway along decides for the whole stretch, so an outline
        // that covers only one end of it changes nothing. Where outlines overlap, the first in the
        // list wins.
        var beside = Vector3.Lerp(x.from.at, x.to.at, 0.5f) + x.right * walkAside(x);
        var area = areas.Find(area => area.Get<Polyline>().isInsideXZ(beside));
        return area ? area.material : Resources.Get<Material>("Road_Pavement");
    }

    static float walkAside(Stretch x) => (x.street.width + x.street.pavement) / 2;
    static Vector3 walkCorner(Stretch x) => x.cornerWith(x.next, walkAside(x), walkAside(x.next));

    /// <summary>Where the crossing at its end begins.</summary>
    static Vector3 walkEnd(Stretch x) => middleEnd(x) + x.right * walkAside(x);
    static Vector3 walkStart(Stretch x) => middleEnd(x.back) + x.right * walkAside(x);
    /// <summary>
    /// The cap of a third keeps start and end of a short stretch from passing each other. At a
    /// place 8 m wide the distance is 4 + 1.6 = 5.6 m, and the cap takes over below a length of
    /// 16.8 m.
    /// </summary>
    static Vector3 middleEnd(Stretch x) => x.to.at - x.ahead * Math.Min(x.to.halfWidth + CrossingBehindKerb, x.length / 3);

    /// <summary>A corner that juts out is rounded.</summary>
    static IEnumerable<Vector3> kerbAtEnd(Stretch x)
    {
        var next = x.next;
        var corner = x.cornerWith(next, x.street.width / 2, next.street.width / 2);
        float turn = x.turnTo(next);
        // Left turns are negative, so they keep their plain corner too.
        if (turn < 45) return [corner];
        // The arc begins where a circle of this radius touches the kerb: 4.5 m before the corner
        // at a turn of 90 degrees, with points at 0, 22.5, 45, 67.5 and 90 degrees round the
        // centre.
        var start = corner - x.ahead * (CornerRadius * MathF.Tan(turn / 2 * Maths.Radians));
        var center = start + x.right * CornerRadius;
        return Enumerable.Range(0, 5).Select(i => center + Vector3.Transform(start - center, Maths.Euler(0, turn * i / 4, 0)));
    }

    Vector3 onGround(Vector3 p, float lift) => p with { Y = (terrain ? terrain.HeightAt(p) : p.Y) + lift };

    void markWalkway(Vector3 from, Vector3 to, float width)
    {
        (from, to) = (onGround(from, 0), onGround(to, 0));
        // The box is turned only about the upright axis, so its height has to take in the slope.
        // It is longer by one width, half at each end, so that strips overlap at the corners.
        new SceneObject("Walkway", parent) { Position = (from + to) / 2, Rotation = Maths.LookRotation((to - from).Flat()) }
            .Attach(new NavArea { Size = new(width, 2 + MathF.Abs(to.Y - from.Y), (to - from).Flat().Length() + width) });
    }

    void layCrossing(Stretch x)
    {
        // With 8 m of street and 2 m of pavement the ends are 10 m apart, and each part is 2 m.
        // With the half width that markWalkway adds, 3.6 m in the middle stay free.
        Vector3 end = walkEnd(x), otherEnd = walkStart(x.back), part = (otherEnd - end) * CrossingPart;
        markWalkway(end, end + part, CrossingWidth);
        markWalkway(otherEnd, otherEnd - part, CrossingWidth);
        // One metre apart and centred on the street: 8 m give 7 stripes, from 3 m left to 3 m
        // right.
        int stripes = (int)x.street.width - 1;
        for (int i = 0; i < stripes; i++) paintStripe(middleEnd(x) + x.right * (i - (stripes - 1) / 2f), x, 0.5f, CrossingWidth);
    }

    void paintMiddle(Stretch x)
    {
        // Where no junction is, 1.5 m is just more than half a dash of 2.4 m, so the dash does not
        // reach past the node.
        static float free(Place end) => end.isJunction ? end.halfWidth + 5 : 1.5f;
        for (float along = free(x.from); along <= x.length - free(x.to); along += 6)
            paintStripe(x.from.at + x.ahead * along, x, 0.16f, 2.4f);
    }

    void paintStripe(Vector3 center, Stretch along, float width, float length)
    {
        // Each corner takes its own height from the ground, so a stripe follows a slope.
        Vector3 corner(int right, int ahead) =>
            parent.InversePoint(onGround(center + along.right * (right * width / 2) + along.ahead * (ahead * length / 2), PaintHeight));
        paint.addQuad(corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1));
    }

    void placeNodes()
    {
        foreach (var x in plan.stretches)
        {
            Vector3 start = walkStart(x), end = walkEnd(x);
            // At least one step, so that a stretch has both a first and a last node. 40 m give 3
            // steps and 4 nodes.
            int steps = Math.Max(1, (int)MathF.Round(Vector3.Distance(start, end) / NodesApart));
            nodes[x] = [.. Enumerable.Range(0, steps + 1).Select(i => nodeAt(Vector3.Lerp(start, end, (float)i / steps)))];
            foreach (var (a, b) in nodes[x].Zip(nodes[x].Skip(1))) a.connectTo(b);
        }
        // A second pass, since it needs the lists of next and back, which may come later in the
        // plan.
        foreach (var (x, own) in nodes)
        {
            own[^1].connectTo(nodes[x.next][0]);
            if (x.to.isCrossing) own[^1].connectTo(nodes[x.back][0]);
        }
        people.nodes = people.Object.GetAllBelow<PedNode>(inactive: false);
    }

    /// <summary>Streets that meet at a corner share its node: with one each, people would appear there in each other.</summary>
    PedNode nodeAt(Vector3 at)
    {
        at = onGround(at, KerbHeight);
        // The list now being made is not in the dictionary yet, so a stretch shares nodes with
        // earlier ones but does not merge its own.
        var there = nodes.Values.SelectMany(x => x).FirstOrDefault(x => Vector3.Distance(x.Object.Position, at) < SharedWithin);
        return there ? there : new SceneObject("Node", people.Object) { Position = at }.Add<PedNode>();
    }
}
