/*
 * Gives physics tests their bodies, ground and a walker, and runs the time in which they move. The
 * factories build on Make, which places an object and adds one component. A Walk is driven by the
 * engine's callbacks: a test sets its velocity, runs Steps, and then reads what it noted about
 * height and time in the air.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

/// <summary>Makes things and lets time pass for them.</summary>
public abstract class PhysicsTest : GameTest
{
    /// <summary>Runs physics steps, one a frame.</summary>
    protected static void Steps(int count) => Frames(count, 0.02);

    protected static T Make<T>(string name, Vector3 position, SceneObject parent = null) where T : Component, new()
    {
        var o = new SceneObject(name, parent) { Position = position };
        return o.Add<T>();
    }

    protected static BoxCollider Box(string name, Vector3 position, Vector3 size)
    {
        var box = Make<BoxCollider>(name, position);
        box.Size = size;
        return box;
    }

    protected static Body Ball(string name, Vector3 position, float radius = 0.5f)
    {
        var ball = Make<SphereCollider>(name, position);
        ball.Radius = radius;
        return ball.Add<Body>();
    }

    /// <summary>A flat floor or a hill of triangles, with the sides facing up.</summary>
    protected static Mesh Ground(int cells, float cell, Func<float, float, float> height)
    {
        var points = new List<Vector3>();
        var corners = new List<int>();
        for (int z = 0; z <= cells; z++)
            for (int x = 0; x <= cells; x++)
            {
                // Centred on the origin: 20 cells of size 1 reach from -10 to 10.
                float px = (x - cells / 2f) * cell, pz = (z - cells / 2f) * cell;
                points.Add(new(px, height(px, pz), pz));
                // The last row and column have points, but no cell begins there.
                if (x == cells || z == cells) continue;
                // Here b is the point next to a along z. With 20 cells the first triangle is 0,
                // 21, 1: along z, then x, which makes it face up.
                int a = z * (cells + 1) + x, b = a + cells + 1;
                corners.AddRange([a, b, a + 1, a + 1, b, b + 1]);
            }
        return new Mesh("Ground") { Positions = [.. points], Triangles = [.. corners] };
    }

    protected static MeshCollider Floor(Func<float, float, float> height = null, int cells = 20, float cell = 1)
    {
        var floor = Make<MeshCollider>("Floor", Vector3.Zero);
        floor.Mesh = Ground(cells, cell, height ?? ((_, _) => 0));
        return floor;
    }

    /// <summary>Walks in physics steps, as the player does.</summary>
    protected class Walk : Component
    {
        public Vector3 velocity;
        public Body body;
        public int inAir, longestInAir;
        public float highest;

        public override void OnPhysicsStep()
        {
            body.MoveBy(velocity * Time.Delta);
            // Compares before counting up: with ground contact after every step it stays 0, and
            // three steps in a row without it give 2.
            longestInAir = Math.Max(longestInAir, inAir++);
            highest = Math.Max(highest, Object.Position.Y);
        }

        public override void OnContactStay(Contact c)
        {
            // Only ground less steep than about 41 degrees counts as standing, so touching a wall
            // does not.
            foreach (var point in c.Points)
                if (point.Normal.Y > 0.75f) inAir = 0;
        }
    }

    /// <summary>
    /// The capsule is 1.8 high around its centre, hence the 0.9, which Feet takes off again. Change
    /// them together.
    /// </summary>
    protected static Walk Walker(Vector3 feet)
    {
        var capsule = Make<CapsuleCollider>("Walker", feet + new Vector3(0, 0.9f, 0));
        (capsule.Radius, capsule.Height) = (0.3f, 1.8f);
        var body = capsule.Add<Body>();
        (body.FreezeRotation, body.SleepSpeed, body.Mass) = (true, 0, 80);
        var walk = capsule.Add<Walk>();
        walk.body = body;
        return walk;
    }

    protected static float Feet(Walk walk) => walk.Object.Position.Y - 0.9f;
}
