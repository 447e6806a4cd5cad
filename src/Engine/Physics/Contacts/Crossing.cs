using System.Numerics;
using Jitter2.Collision;

namespace Pellan.Engine;

/// <summary>Finds what the center of a free body has passed through within a step, although it is solid for that body.</summary>
static class Crossing
{
    static Solid mover;
    static bool meshesOnly;
    static Vector3 start, way;

    static readonly DynamicTree.RayCastFilterPre isSolid = static x =>
    {
        if (meshesOnly && x is not MeshShape) return false;
        var c = PairRules.Owner(x);
        return !c.entryTrigger && c.solid != mover && Layers.Touch(c.entryLayer, mover.Object.Layer)
            && !PairRules.Ignores(mover, c) && (mover.Colliders.Count == 0 || !PairRules.Ignores(c.solid, mover.Colliders[0]));
    };

    // What flies along with it only seems to be in the way.
    static readonly DynamicTree.RayCastFilterPost isPassed = static x =>
    {
        if (x.Entity is MeshShape) return true;
        var at = start + way * x.Lambda;
        var speed = PairRules.Owner(x.Entity).solid.VelocityAt(at);
        return x.Lambda > 0 && Physics.IsNear(x.Entity, at, 0.1f) && (speed == Vector3.Zero || mover.IsFar(way - speed * Time.Step));
    };

    public static bool Find(Solid solid, Vector3 from, Vector3 to, bool meshesOnly, out Vector3 point, out Vector3 normal, out Solid met)
    {
        (mover, Crossing.meshesOnly, start, way) = (solid, meshesOnly, from, to - from);
        MeshShape.Reach = 1;
        bool hit = Physics.Library.DynamicTree.RayCast(from, way, 1, isSolid, isPassed, out var entry, out var n, out float share);
        (point, normal, met) = (from + way * share, n, hit ? PairRules.Owner(entry).solid : null);
        return hit;
    }
}
