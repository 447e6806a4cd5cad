using System.Numerics;
using static Pellan.Game.StreetPlan;

namespace Pellan.Game;

/// <summary>
/// Lays the pavement round each block of a plan and paints the roads. Pavements and crossings are one walkway, with the nodes of
/// the passers-by on it where the map has any.
/// </summary>
sealed class StreetPavements(StreetPlan plan, SceneObject parent, PedsManager people)
{
    const float KerbHeight = 0.1f, CornerRadius = 4.5f, NodesApart = 12;        // metres
    const float CrossingBehindKerb = 1.6f, CrossingWidth = 2.4f, PaintHeight = 0.035f;

    readonly Terrain terrain = Terrain.Around(parent);
    readonly Dictionary<Stretch, List<PedNode>> nodes = [];
    readonly MeshData paint = new();

    public void build()
    {
        foreach (var round in plan.rounds())
        {
            float width = round.Max(x => x.street.pavement);
            Street.sweep(parent, round.SelectMany(kerbAtEnd), true, new Sweep
            {
                profile = [new(0, -0.2f), new(0, KerbHeight), new(width, KerbHeight), new(width, -0.2f)],
                material = Resources.Get<Material>("Road_Pavement"),
            });
        }
        HashSet<Stretch> painted = [];
        foreach (var stretch in plan.stretches)
        {
            markWalkway(walkCorner(stretch), walkCorner(stretch.next), stretch.next.street.pavement);
            if (stretch.to.isCrossing) layCrossing(stretch);
            if (painted.Add(stretch) && !painted.Contains(stretch.back)) paintMiddle(stretch);
        }
        KitMesh.put(parent.Get<Street>(), paint, Resources.Get<Material>("Road_Paint"), solid: false);
        if (people) placeNodes();
    }

    static float walkAside(Stretch x) => (x.street.width + x.street.pavement) / 2;
    static Vector3 walkCorner(Stretch x) => x.cornerWith(x.next, walkAside(x), walkAside(x.next));

    /// <summary>Where the crossing at its end begins.</summary>
    static Vector3 walkEnd(Stretch x) => middleEnd(x) + x.right * walkAside(x);
    static Vector3 walkStart(Stretch x) => middleEnd(x.back) + x.right * walkAside(x);
    static Vector3 middleEnd(Stretch x) => x.to.at - x.ahead * Math.Min(x.to.halfWidth + CrossingBehindKerb, x.length / 3);

    /// <summary>A corner that juts out is rounded.</summary>
    static IEnumerable<Vector3> kerbAtEnd(Stretch x)
    {
        var next = x.next;
        var corner = x.cornerWith(next, x.street.width / 2, next.street.width / 2);
        float turn = x.turnTo(next);
        if (turn < 45) return [corner];
        var start = corner - x.ahead * (CornerRadius * MathF.Tan(turn / 2 * Maths.Radians));
        var center = start + x.right * CornerRadius;
        return Enumerable.Range(0, 5).Select(i => center + Vector3.Transform(start - center, Maths.Euler(0, turn * i / 4, 0)));
    }

    Vector3 onGround(Vector3 p, float lift) => p with { Y = (terrain ? terrain.HeightAt(p) : p.Y) + lift };

    void markWalkway(Vector3 from, Vector3 to, float width)
    {
        (from, to) = (onGround(from, 0), onGround(to, 0));
        new SceneObject("Walkway", parent) { Position = (from + to) / 2, Rotation = Maths.LookRotation((to - from).Flat()) }
            .Attach(new NavArea { Size = new(width, 2 + MathF.Abs(to.Y - from.Y), (to - from).Flat().Length() + width) });
    }

    void layCrossing(Stretch x)
    {
        markWalkway(walkEnd(x), walkStart(x.back), CrossingWidth);
        int stripes = (int)x.street.width - 1;
        for (int i = 0; i < stripes; i++) paintStripe(middleEnd(x) + x.right * (i - (stripes - 1) / 2f), x, 0.5f, CrossingWidth);
    }

    void paintMiddle(Stretch x)
    {
        static float free(Place end) => end.isJunction ? end.halfWidth + 5 : 1.5f;
        for (float along = free(x.from); along <= x.length - free(x.to); along += 6)
            paintStripe(x.from.at + x.ahead * along, x, 0.16f, 2.4f);
    }

    void paintStripe(Vector3 center, Stretch along, float width, float length)
    {
        Vector3 corner(int right, int ahead) =>
            parent.InversePoint(onGround(center + along.right * (right * width / 2) + along.ahead * (ahead * length / 2), PaintHeight));
        paint.addQuad(corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1));
    }

    void placeNodes()
    {
        foreach (var x in plan.stretches)
        {
            Vector3 start = walkStart(x), end = walkEnd(x);
            int steps = Math.Max(1, (int)MathF.Round(Vector3.Distance(start, end) / NodesApart));
            nodes[x] = [.. Enumerable.Range(0, steps + 1).Select(i => addNode(Vector3.Lerp(start, end, (float)i / steps)))];
            foreach (var (a, b) in nodes[x].Zip(nodes[x].Skip(1))) a.connectTo(b);
        }
        foreach (var (x, own) in nodes)
        {
            own[^1].connectTo(nodes[x.next][0]);
            if (x.to.isCrossing) own[^1].connectTo(nodes[x.back][0]);
        }
        people.nodes = people.Object.GetAllBelow<PedNode>(inactive: false);
    }

    PedNode addNode(Vector3 at) => new SceneObject("Node", people.Object) { Position = onGround(at, KerbHeight) }.Add<PedNode>();
}
