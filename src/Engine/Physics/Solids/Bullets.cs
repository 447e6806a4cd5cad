using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// Small fast spheres. They are moved by one ray in each step, which no wall is too thin for, until they hit something solid.
/// </summary>
static class Bullets
{
    // From its second step on the ray starts a little behind the bullet: what moves towards it may have passed its place in between.
    const float Back = 0.25f;

    static readonly List<(Body body, bool fresh, bool landed)> flying = [];
    static readonly Hit[] crossed = new Hit[16];

    public static void Add(Body body)
    {
        body.Flying = true;
        flying.Add((body, fresh: true, landed: false));
    }

    public static void Remove(Body body)
    {
        if (!body.Flying) return;
        body.Flying = false;
        int place = 0;
        while ((object)flying[place].body != body) place++;
        flying.RemoveAt(place);
    }

    /// <summary>
    /// What hit something in the last step goes on as any other body. Most are gone by now, which spares making a solid for them.
    /// </summary>
    public static void ReleaseLanded()
    {
        for (int i = flying.Count - 1; i >= 0; i--)
        {
            if (!flying[i].landed) continue;
            var body = flying[i].body;
            Remove(body);
            Physics.Changed(body);
        }
    }

    public static void Step()
    {
        for (int i = flying.Count - 1; i >= 0; i--)
        {
            var (body, fresh, _) = flying[i];
            flying[i] = (body, fresh: false, landed: Fly(body, fresh ? 0 : Back));
        }
    }

    /// <summary>True when it has hit something.</summary>
    static bool Fly(Body body, float back)
    {
        Vector3 velocity = body.Fly(), from = body.Object.Position, way = velocity.Normalized();
        float length = velocity.Length() * Time.Step;
        var own = body.Object.Get<SphereCollider>();
        int layers = Layers.Touching(body.Object.Layer);
        var start = from - way * back;
        int count = !Physics.Ray(start, way, out _, length + back, layers, triggers: true) ? 0
            : Physics.RayAll(start, way, crossed, length + back, layers, triggers: true);
        for (int i = 0; i < count; i++)
        {
            ref var hit = ref crossed[i];
            if (Ignores(body, hit.Collider)) continue;
            if (hit.Collider.Trigger)
            {
                if (hit.Distance >= back) Reports.Inside(own, hit.Collider);
                continue;
            }
            Reports.Hit(own, hit, velocity - hit.Collider.solid.VelocityAt(hit.Point));
            body.Land(hit.Point);
            return true;
        }
        body.Object.Position = from + way * length;
        return false;
    }

    static bool Ignores(Body body, Collider other)
    {
        foreach (var ignored in body.Ignored)
            if (other.Object.IsBelow(ignored)) return true;
        return false;
    }
}
