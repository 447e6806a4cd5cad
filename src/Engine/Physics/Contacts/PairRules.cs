using Jitter2.Collision;

namespace Pellan.Engine;

/// <summary>Who can touch whom, and who is inside a trigger.</summary>
sealed class PairRules : IBroadPhaseFilter
{
    public static Collider Owner(IDynamicTreeProxy entry) => entry is ColliderShape shape ? shape.Collider : ((MeshShape)entry).Collider;

    /// <summary>Asked when two boxes come near each other: by layers and kind, whatever their exact shape.</summary>
    public static bool MayMeet(IDynamicTreeProxy one, IDynamicTreeProxy two)
    {
        Collider a = Owner(one), b = Owner(two);
        if (a.solid.Whole == b.solid.Whole || !Layers.Touch(a.entryLayer, b.entryLayer)) return false;
        if (!a.entryTrigger && !b.entryTrigger) return a.solid.Free || b.solid.Free;
        return a.entryTrigger != b.entryTrigger && (a.solid.Mobile || b.solid.Mobile);
    }

    /// <summary>Whether a quick body can run into what lies on its way. Meshes are looked for elsewhere.</summary>
    bool IBroadPhaseFilter.Filter(IDynamicTreeProxy one, IDynamicTreeProxy two)
    {
        Collider a = Owner(one), b = Owner(two);
        return one is ColliderShape && two is ColliderShape && !a.entryTrigger && !b.entryTrigger && !AreApart(a, b);
    }

    /// <summary>Whether something is still inside a trigger. The library does not always ask about pairs that sleep.</summary>
    public static bool IsInside(Collider a, Collider b) =>
        a.entry != null && b.entry != null && a.entryTrigger != b.entryTrigger && MayMeet(a.entry, b.entry)
        && !AreApart(a, b) && (a.solid.Rests && b.solid.Rests || Overlap(a, b));

    public static bool Overlap(Collider a, Collider b)
    {
        if (a.entry is not ColliderShape x) return b.entry is ColliderShape && Overlap(b, a);
        var (turn, place, box) = (x.RigidBody.Orientation, x.RigidBody.Position, x.WorldBoundingBox);
        return b.entry is MeshShape mesh ? mesh.Overlaps(x, turn, place, new(box.Min, box.Max))
            : b.entry is ColliderShape y && NarrowPhase.Overlap(x, y, turn, y.RigidBody.Orientation, place, y.RigidBody.Position);
    }

    /// <summary>One is joined to the other or ignores it.</summary>
    public static bool AreApart(Collider a, Collider b) => Ignores(a.solid, b) || Ignores(b.solid, a);

    public static bool Ignores(Solid solid, Collider other)
    {
        solid = solid.Whole;
        if (solid.Joined.Count > 0 && solid.Joined.Contains(other.solid.Whole)) return true;
        if ((object)solid.Body == null) return false;
        foreach (var ignored in solid.Body.Ignored)
            if (other.Object.IsBelow(ignored)) return true;
        return false;
    }
}
