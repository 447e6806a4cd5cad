using Jitter2.Collision;
using Jitter2.Dynamics;

namespace Pellan.Engine;

/// <summary>
/// Finds what touches in a step. The library would look at the pairs in the order of their hashes, which differs from process to
/// process, and much follows from which contact came first. Here they take turns by the age of their colliders.
/// </summary>
static class NearPairs
{
    static readonly List<(long turn, IDynamicTreeProxy one, IDynamicTreeProxy two)> near = [];

    static readonly Action<IDynamicTreeProxy, IDynamicTreeProxy> note = static (one, two) =>
    {
        Collider a = PairRules.Owner(one), b = PairRules.Owner(two);
        if ((a.entryTrigger || b.entryTrigger) && !Reports.IsHeard(a, b)) return;
        if (a.Number > b.Number) (a, b, one, two) = (b, a, two, one);
        near.Add(((long)a.Number << 32 | (uint)b.Number, one, two));
    };

    /// <summary>Walkers, and what has come into them while they stood their ground. Until it is out again it does not push them.</summary>
    static HashSet<(Solid walker, Solid other)> within = [], withinBefore = [];

    static int asked, known;            // the library's questions, and how many of them it is about to repeat

    /// <summary>To be called right before the library's step.</summary>
    public static void Meet()
    {
        near.Clear();
        asked = 0;
        (within, withinBefore) = (withinBefore, within);
        within.Clear();
        Physics.Library.DynamicTree.EnumerateOverlaps(note);
        near.Sort(static (x, y) => x.turn.CompareTo(y.turn));
        foreach (var (_, one, two) in near) Meet(one, two);
        known = asked;
    }

    /// <summary>The filter of the library's tree. Its step begins with the questions that Meet has dealt with.</summary>
    public static bool MayMeet(IDynamicTreeProxy one, IDynamicTreeProxy two)
    {
        asked++;
        if (known == 0) return PairRules.MayMeet(one, two);
        known--;
        return false;
    }

    static void Meet(IDynamicTreeProxy one, IDynamicTreeProxy two)
    {
        Collider a = PairRules.Owner(one), b = PairRules.Owner(two);
        if (PairRules.AreApart(a, b)) return;
        if (a.entryTrigger || b.entryTrigger)
        {
            if (PairRules.Overlap(a, b)) Reports.Inside(a, b);
            return;
        }
        if (IsUnmoved(a, b) || IsUnmoved(b, a)) return;
        if (one is ColliderShape x && two is ColliderShape y) Touch(x, y);
        else if (one is MeshShape first && two is ColliderShape second) MeshContacts.Find(first, second);
        else if (one is ColliderShape shape && two is MeshShape mesh) MeshContacts.Find(mesh, shape);
    }

    static void Touch(ColliderShape one, ColliderShape two)
    {
        if (one.ShapeId > two.ShapeId) (one, two) = (two, one);
        RigidBody a = one.RigidBody, b = two.RigidBody;
        if (!a.IsActive && !b.IsActive) return;
        bool touch = NarrowPhase.MprEpa(one, two, a.Orientation, b.Orientation, a.Position, b.Position,
            out var onA, out var onB, out var normal, out _);
        if (!touch) return;
        var points = new CollisionManifold();
        points.BuildManifold(one, two, onA, onB, normal);
        Physics.Library.RegisterContact(one.ShapeId, two.ShapeId, a, b, normal, ref points);
    }

    /// <summary>Whether the walker stands his ground, see Body.UnmovedBy, or the other one is still within him.</summary>
    static bool IsUnmoved(Collider walker, Collider other)
    {
        var (solid, pair) = (walker.solid, (walker.solid, other.solid));
        if (solid.StandsFirmIn != Time.StepCount && !withinBefore.Contains(pair) || !solid.Body.IsUnmovedBy(other.solid)) return false;
        if (PairRules.Overlap(walker, other)) within.Add(pair);
        return true;
    }
}
