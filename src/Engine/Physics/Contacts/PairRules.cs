using Jitter2.Collision;

namespace Pellan.Engine;

/// <summary>Who can touch whom, and who is inside a trigger.</summary>
static class PairRules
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

    /// <summary>Whether something is still inside a trigger. The library does not always ask about pairs that sleep.</summary>
    public static bool IsInside(Collider a, Collider b) =>
        a.entry != null && b.entry != null && a.entryTrigger != b.entryTrigger && MayMeet(a.entry, b.entry)
        && !Ignores(a.solid, b) && !Ignores(b.solid, a) && (a.solid.Rests && b.solid.Rests || Overlap(a, b));

    public static bool Overlap(Collider a, Collider b)
    {
        if (a.entry is not ColliderShape x) return b.entry is ColliderShape && Overlap(b, a);
        var (turn, place, box) = (x.RigidBody.Orientation, x.RigidBody.Position, x.WorldBoundingBox);
        return b.entry is MeshShape mesh ? mesh.Overlaps(x, turn, place, new(box.Min, box.Max))
            : b.entry is ColliderShape y && NarrowPhase.Overlap(x, y, turn, y.RigidBody.Orientation, place, y.RigidBody.Position);
    }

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
