using System.Numerics;
using Jitter2.Collision;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Pellan.Engine;

/// <summary>Finds where convex shapes touch the triangles of concave meshes, and hands the contacts to the physics library.</summary>
static class MeshContacts
{
    const float SameDirection = 0.9999f, SamePoint = 0.002f;

    static readonly List<MeshTriangle> touching = [];
    static readonly List<(TriangleSupport triangle, int number)> near = [];

    public static void Find(MeshShape mesh, ColliderShape shape)
    {
        RigidBody ground = mesh.Collider.solid.Rigid, body = shape.RigidBody;
        if (body.MotionType != MotionType.Dynamic || !body.IsActive && !ground.IsActive) return;
        shape.Collider.solid.NearMesh = true;
        mesh.Collect(shape, touching);                  // the box of a fast body holds the way of this step
        near.Clear();
        foreach (var triangle in touching) near.Add((mesh.Around(body.Position, triangle), triangle.Number));
        if (near.Count == 0) return;
        if (!RestsByCorners(mesh, ground, shape, body))
            for (int i = 0; i < near.Count; i++) Touch(mesh, ground, shape, body, i);
        if (body.EnableCcd) Foresee(mesh, ground, shape, body);
    }

    /// <summary>
    /// The usual case, a box on a plane floor, needs no search: its corners touch, however the floor is divided. False when the floor
    /// bends here or a corner hangs over its edge.
    /// </summary>
    static bool RestsByCorners(MeshShape mesh, RigidBody ground, ColliderShape shape, RigidBody body)
    {
        Span<Vector3> corners = stackalloc Vector3[8];
        if (!shape.Corners(body.Orientation, corners)) return false;
        Vector3 up = near[0].triangle.Normal, floor = near[0].triangle.A;
        if (HeightOf((corners[0] + corners[7]) / 2) <= 0) return false;
        foreach (var (triangle, _) in near)
            if (Vector3.Dot(triangle.Normal, up) < SameDirection || Math.Abs(HeightOf(triangle.A)) > SamePoint) return false;

        Span<int> below = stackalloc int[8];
        for (int c = 0; c < 8; c++)
            if (HeightOf(corners[c]) < SamePoint && (below[c] = TriangleAt(corners[c] - up * HeightOf(corners[c]))) < 0) return false;
        for (int c = 0; c < 8; c++)
        {
            float height = HeightOf(corners[c]);
            if (height >= SamePoint) continue;
            Vector3 at = corners[c] + (Vector3)body.Position;
            Physics.Library.RegisterContact(mesh.Id | (uint)near[below[c]].number, shape.ShapeId, ground, body, at - up * height, at, up);
        }
        return true;

        float HeightOf(Vector3 point) => Vector3.Dot(point - floor, up);
    }

    static int TriangleAt(Vector3 point)
    {
        for (int i = 0; i < near.Count; i++)
            if ((near[i].triangle.Nearest(point) - point).LengthSquared() < SamePoint * SamePoint) return i;
        return -1;
    }

    static void Touch(MeshShape mesh, RigidBody ground, ColliderShape shape, RigidBody body, int i)
    {
        var (triangle, number) = near[i];
        if (shape.IsRound)
        {
            // Balls and capsules are exact: what is nearest to their middle line is nearest to them.
            var (top, bottom, radius) = shape.MiddleLine(body.Orientation);
            TouchRound(mesh, ground, shape, body, i, triangle.Nearest(top), top, radius);
            if (top == bottom) return;
            TouchRound(mesh, ground, shape, body, i, triangle.Nearest(bottom), bottom, radius);
            if (Pierces(triangle, top, bottom, out var deepEnd))
            {
                Vector3 up = triangle.Normal, at = deepEnd + (Vector3)body.Position;
                Physics.Library.RegisterContact(mesh.Id | (uint)number, shape.ShapeId, ground, body,
                    at + up * Vector3.Dot(triangle.A - deepEnd, up), at - up * radius, up);
            }
            else if (triangle.Crossing(top, bottom, out var onEdge, out var onLine))
                TouchRound(mesh, ground, shape, body, i, onEdge, onLine, radius);
            return;
        }
        if (!NarrowPhase.MprEpa(triangle, shape, body.Orientation, JVector.Zero, out var onMesh, out var onBody, out var normal, out _))
            return;
        if (!IsGenuine(i, onMesh, normal) && !StandsOn(triangle, shape, body.Orientation, out onMesh, out onBody, out normal)) return;
        var points = new CollisionManifold();
        points.BuildManifold(triangle, shape, JQuaternion.Identity, body.Orientation, JVector.Zero, JVector.Zero, onMesh, onBody, normal);
        foreach (ref var point in points.ManifoldA) point += body.Position;
        foreach (ref var point in points.ManifoldB) point += body.Position;
        Physics.Library.RegisterContact(mesh.Id | (uint)number, shape.ShapeId, ground, body, normal, ref points);
    }

    /// <summary>A thin limb that a fall has driven into the floor would stick there: no triangle sees an end that lies behind it.</summary>
    static bool Pierces(in TriangleSupport triangle, Vector3 top, Vector3 bottom, out Vector3 deepEnd)
    {
        var up = triangle.Normal;
        float first = Vector3.Dot(top - triangle.A, up), second = Vector3.Dot(bottom - triangle.A, up);
        deepEnd = first < second ? top : bottom;
        if (first * second >= 0 || Vector3.Dot(triangle.A, up) >= 0) return false;         // or the body's center is behind it too
        var through = Vector3.Lerp(top, bottom, first / (first - second));
        return (triangle.Nearest(through) - through).LengthSquared() < SamePoint * SamePoint;
    }

    /// <summary>
    /// A crate that has sunk in at an angle would rather get off each single triangle sideways, and so through the floor.
    /// The triangle under its lowest point lifts it out.
    /// </summary>
    static bool StandsOn(in TriangleSupport triangle, ColliderShape shape, Quaternion turn,
        out JVector onMesh, out JVector onBody, out JVector normal)
    {
        var up = triangle.Normal;
        shape.SupportMap(Vector3.Transform(-up, Quaternion.Conjugate(turn)), out var lowest);
        shape.GetCenter(out var middle);
        Vector3 deepest = Vector3.Transform(lowest, turn), above = deepest + up * Vector3.Dot(triangle.A - deepest, up);
        (onMesh, onBody, normal) = (above, deepest, up);
        return Vector3.Dot(above - deepest, up) > 0 && Vector3.Dot(Vector3.Transform(middle, turn) - triangle.A, up) > 0
            && (triangle.Nearest(above) - above).LengthSquared() < SamePoint * SamePoint;
    }

    static void TouchRound(MeshShape mesh, RigidBody ground, ColliderShape shape, RigidBody body, int i,
        Vector3 onMesh, Vector3 middle, float radius)
    {
        var way = middle - onMesh;
        float distance = way.Length();
        if (distance >= radius) return;
        var normal = distance > 1e-5f ? way / distance : near[i].triangle.Normal;
        if (!IsGenuine(i, onMesh, normal)) return;
        Physics.Library.RegisterContact(mesh.Id | (uint)near[i].number, shape.ShapeId, ground, body,
            onMesh + (Vector3)body.Position, middle - normal * radius + (Vector3)body.Position, normal);
    }

    /// <summary>
    /// The edge between two triangles of a floor is nothing that one could bump into. A contact whose direction is not that of its
    /// triangle counts only when no other triangle at that point sticks out further.
    /// </summary>
    static bool IsGenuine(int i, Vector3 point, Vector3 normal)
    {
        float facing = Vector3.Dot(near[i].triangle.Normal, normal);
        if (facing > SameDirection) return true;
        if (facing <= 0) return false;                  // from behind
        for (int j = 0; j < near.Count; j++)
        {
            var other = near[j].triangle;
            if (j == i || (other.Nearest(point) - point).LengthSquared() > SamePoint * SamePoint) continue;
            if (SticksOut(other.A) || SticksOut(other.B) || SticksOut(other.C)) return false;
        }
        return true;

        bool SticksOut(Vector3 corner) => Vector3.Dot(corner - point, normal) > SamePoint;
    }

    /// <summary>
    /// Contacts with what a fast body will meet within this step: points that are still apart slow it down just so far that they touch.
    /// After the first wall it may slide on into a second and third one.
    /// </summary>
    static void Foresee(MeshShape mesh, RigidBody ground, ColliderShape shape, RigidBody body)
    {
        Vector3 way = (body.Velocity - ground.Velocity) * Time.Step, gone = Vector3.Zero;
        for (int wall = 0; wall < 3 && way.LengthSquared() > 1e-6f; wall++)
        {
            float first = 1;
            int hit = -1;
            JVector point = default, normal = default;
            for (int i = 0; i < near.Count; i++)
            {
                var triangle = near[i].triangle;
                if (Vector3.Dot(triangle.Normal, way) >= 0) continue;
                if (NarrowPhase.Sweep(triangle, shape, JQuaternion.Identity, body.Orientation, JVector.Zero, gone, JVector.Zero, way,
                    out var onMesh, out _, out var n, out float when) && when > 0 && when < first && IsGenuine(i, onMesh, n))
                    (first, hit, point, normal) = (when, i, onMesh, n);
            }
            if (hit < 0) return;
            gone += way * first;
            Physics.Library.RegisterContact(mesh.Id | (uint)near[hit].number, shape.ShapeId, ground, body,
                point + body.Position, point + body.Position - (JVector)gone, normal);
            way *= 1 - first;
            way -= (Vector3)normal * Vector3.Dot(way, normal);
        }
    }
}
