using System.Numerics;

namespace Pellan.Engine.Tests;

public class Listener : Component
{
    public readonly List<string> heard = [];
    public Vector3 normal, speed;
    public float impulse;
    public Action<Collider> act;

    public override void OnContactBegin(Contact c)
    {
        heard.Add("touch " + c.Object.Name);
        (normal, speed, impulse) = (c.Points[0].Normal, c.RelativeVelocity, c.Impulse);
        act?.Invoke(c.Other);
    }

    public override void OnContactStay(Contact c) => heard.Add("on " + c.Object.Name);
    public override void OnContactEnd(Contact c) => heard.Add("off " + c.Object.Name);
    public override void OnTriggerBegin(Collider other) => heard.Add("enter " + other.Name);
    public override void OnTriggerStay(Collider other) => heard.Add("in " + other.Name);
    public override void OnTriggerEnd(Collider other) => heard.Add("leave " + other.Name);

    /// <summary>What was heard, with repetitions in a row counted as one.</summary>
    public string Story => string.Join(", ", heard.Where((x, i) => i == 0 || heard[i - 1] != x));
}

public class PhysicsTests : GameTest
{
    /// <summary>Runs physics steps, one a frame.</summary>
    static void Steps(int count) => Frames(count, 0.02);

    static T Make<T>(string name, Vector3 position, SceneObject parent = null) where T : Component, new()
    {
        var o = new SceneObject(name, parent) { Position = position };
        return o.Add<T>();
    }

    static BoxCollider Box(string name, Vector3 position, Vector3 size)
    {
        var box = Make<BoxCollider>(name, position);
        box.Size = size;
        return box;
    }

    static Body Ball(string name, Vector3 position, float radius = 0.5f)
    {
        var ball = Make<SphereCollider>(name, position);
        ball.Radius = radius;
        return ball.Add<Body>();
    }

    /// <summary>A flat floor or a hill of triangles, with the sides facing up.</summary>
    static Mesh Ground(int cells, float cell, Func<float, float, float> height)
    {
        var points = new List<Vector3>();
        var corners = new List<int>();
        for (int z = 0; z <= cells; z++)
            for (int x = 0; x <= cells; x++)
            {
                float px = (x - cells / 2f) * cell, pz = (z - cells / 2f) * cell;
                points.Add(new(px, height(px, pz), pz));
                if (x == cells || z == cells) continue;
                int a = z * (cells + 1) + x, b = a + cells + 1;
                corners.AddRange([a, b, a + 1, a + 1, b, b + 1]);
            }
        return new Mesh("Ground") { Positions = [.. points], Triangles = [.. corners] };
    }

    static MeshCollider Floor(Func<float, float, float> height = null, int cells = 20, float cell = 1)
    {
        var floor = Make<MeshCollider>("Floor", Vector3.Zero);
        floor.Mesh = Ground(cells, cell, height ?? ((_, _) => 0));
        return floor;
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void Things_fall_come_to_rest_and_sleep(bool onMesh)
    {
        if (onMesh) Floor();
        else Box("Floor", new(0, -1, 0), new(20, 2, 20));
        var ball = Ball("Ball", new(0.3f, 3, 0.2f));
        var crate = Box("Crate", new(4, 2, 4), Vector3.One).Add<Body>();
        Steps(25);
        Assert.InRange(ball.Velocity.Y, -5.2f, -4.6f);
        Steps(300);
        Assert.InRange(ball.Object.Position.Y, 0.47f, 0.51f);
        Assert.InRange(crate.Object.Position.Y, 0.47f, 0.51f);
        Assert.True(crate.Sleeping);
        Assert.Equal(0, Exceptions);
    }

    /// <summary>Walks in physics steps, as the player does.</summary>
    class Walk : Component
    {
        public Vector3 velocity;
        public Body body;
        public int inAir, longestInAir;
        public float highest;

        public override void OnPhysicsStep()
        {
            body.MoveBy(velocity * Time.Delta);
            longestInAir = Math.Max(longestInAir, inAir++);
            highest = Math.Max(highest, Object.Position.Y);
        }

        public override void OnContactStay(Contact c)
        {
            foreach (var point in c.Points)
                if (point.Normal.Y > 0.75f) inAir = 0;
        }
    }

    static Walk Walker(Vector3 feet)
    {
        var capsule = Make<CapsuleCollider>("Walker", feet + new Vector3(0, 0.9f, 0));
        (capsule.Radius, capsule.Height) = (0.3f, 1.8f);
        var body = capsule.Add<Body>();
        (body.FreezeRotation, body.SleepSpeed, body.Mass) = (true, 0, 80);
        var walk = capsule.Add<Walk>();
        walk.body = body;
        return walk;
    }

    static float Feet(Walk walk) => walk.Object.Position.Y - 0.9f;

    [Theory]
    [InlineData(false, 1f), InlineData(false, 5f), InlineData(true, 1f), InlineData(true, 5f)]
    public void A_walker_climbs_stairs_and_comes_down_again_without_losing_the_ground(bool mesh, float speed)
    {
        const int count = 8;
        if (mesh) Floor((x, _) => Math.Clamp(MathF.Floor(x / 0.3f + 0.01f) * 0.2f, 0, count * 0.2f), 120, 0.15f);
        else
        {
            Box("Floor", new(0, -1, 0), new(40, 2, 40));
            for (int i = 1; i <= count; i++) Box("Step", new(i * 0.3f + 5, i * 0.2f - 0.5f, 0), new(10, 1, 4));
        }
        var walk = Walker(new(-2, 0.05f, 0));
        Steps(20);
        walk.velocity = new(speed, 0, 0);
        Steps((int)(5 / speed * 50));
        Assert.InRange(Feet(walk), count * 0.2f - 0.03f, count * 0.2f + 0.03f);
        walk.longestInAir = 0;
        walk.velocity = new(-speed, 0, 0);
        Steps((int)(5 / speed * 50));
        Assert.InRange(Feet(walk), -0.03f, 0.03f);
        Assert.InRange(walk.highest, 0, 0.9f + count * 0.2f + 0.3f);
        Assert.InRange(walk.longestInAir, 0, 6);
        Assert.Equal(0, Exceptions);
    }

    [Theory]
    [InlineData(20, true), InlineData(35, true), InlineData(50, false)]
    public void A_walker_takes_moderate_slopes(float degrees, bool climbs)
    {
        float slope = MathF.Tan(degrees * Maths.Radians);
        Floor((x, _) => Math.Max(0, x) * slope, 40, 0.5f);
        var walk = Walker(new(-1, 0.05f, 0));
        Steps(10);
        walk.velocity = new(3, 0, 0);
        Steps(100);
        Assert.Equal(climbs, Feet(walk) > 1.5f);
        walk.velocity = Vector3.Zero;
        var rest = walk.Object.Position;
        Steps(50);
        if (climbs) Assert.InRange((walk.Object.Position - rest).Length(), 0, 0.05f);
        walk.velocity = new(-3, 0, 0);
        Steps(120);
        Assert.InRange(Feet(walk), -0.03f, 0.03f);
    }

    [Fact]
    public void A_walker_slides_along_walls_jumps_and_pushes_light_things()
    {
        Floor();
        Box("Wall", new(2, 1, 0), new(0.02f, 2, 20));
        var walk = Walker(new(0, 0.05f, 0));
        Steps(10);
        walk.velocity = new(3, 0, 1);
        Steps(100);
        Assert.InRange(walk.Object.Position.X, 1.6f, 1.72f);
        Assert.InRange(walk.Object.Position.Z, 1.8f, 2.2f);
        walk.highest = 0;
        walk.body.AddAcceleration(new(0, 250, 0));
        Steps(60);
        Assert.InRange(walk.highest - 0.9f, 1.1f, 1.4f);

        var crate = Box("Crate", new(-3, 0.25f, walk.Object.Position.Z), new(0.5f)).Add<Body>();
        crate.Mass = 5;
        walk.velocity = new(-3, 0, 0);
        Steps(100);
        Assert.True(crate.Object.Position.X < -3.5f);
        Assert.InRange(Feet(walk), -0.03f, 0.03f);
    }
}
