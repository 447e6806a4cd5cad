using System.Numerics;

namespace Pellan.Engine;

// Questions to the world. Directions need no length of 1. Casts report no collider that they start in, meet mesh triangles
// from the front only and pass through triggers unless asked for them; overlaps include triggers. Nothing here allocates.
public static partial class Physics
{
    public const float Unlimited = 10_000;

    /// <summary>The nearest collider along a ray.</summary>
    public static bool Ray(Vector3 origin, Vector3 direction, out Hit hit, float length = Unlimited, int layers = Layers.All, bool triggers = false)
    {
        hit = default;
        return false;
    }

    /// <summary>The nearest collider between two points.</summary>
    public static bool Line(Vector3 from, Vector3 to, out Hit hit, int layers = Layers.All, bool triggers = false) =>
        Ray(from, to - from, out hit, (to - from).Length(), layers, triggers);

    /// <summary>The first collider that a moving sphere meets.</summary>
    public static bool SphereCast(Vector3 origin, float radius, Vector3 direction, out Hit hit, float length = Unlimited, int layers = Layers.All, bool triggers = false)
    {
        hit = default;
        return false;
    }

    /// <summary>All colliders along a ray, the nearest first. Answers how many were written.</summary>
    public static int RayAll(Vector3 origin, Vector3 direction, Span<Hit> hits, float length = Unlimited, int layers = Layers.All, bool triggers = false) => 0;

    /// <summary>The colliders that touch a sphere, in the order in which they were made. Answers how many were written.</summary>
    public static int OverlapSphere(Vector3 center, float radius, Span<Collider> found, int layers = Layers.All, bool triggers = true) => 0;
    public static void OverlapSphere(Vector3 center, float radius, List<Collider> found, int layers = Layers.All, bool triggers = true) { }

    /// <summary>The same for a box along the world's axes.</summary>
    public static int OverlapBox(Bounds box, Span<Collider> found, int layers = Layers.All, bool triggers = true) => 0;
    public static void OverlapBox(Bounds box, List<Collider> found, int layers = Layers.All, bool triggers = true) { }
}
