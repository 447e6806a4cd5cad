/*
 * Checks the physics world, from falling, contacts and triggers to walking, joints, queries and
 * memory use, by building small scenes and comparing the outcome with expected figures. Make, Box,
 * Ball, Floor and Walker put objects into the scene, Steps lets time pass, and the test then reads
 * positions, velocities or query results. Listener writes down the contact and trigger calls its
 * object receives, while Walk moves a capsule in each physics step and counts how long it goes
 * without ground. Objects stay in the world until destroyed, so the test that repeats its fall
 * clears them away in between.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

/// <summary>
/// Keeps a diary of contacts and triggers in the order of the calls. The name written is that of
/// the other side: a crate on the floor notes "touch Floor", the floor notes "touch Crate".
/// </summary>
public class Listener : Component
{
    public readonly List<string> heard = [];
    /// <summary>
    /// These and the impulse hold the latest contact begun; a new touch overwrites them, while
    /// staying and ending leave them alone.
    /// </summary>
    public Vector3 normal, speed;
    public float impulse;
    public Action<Collider> act;

    public override void OnContactBegin(Contact c)
    {
        heard.Add("touch " + c.Object.Name);
        (normal, speed, impulse) = (c.Points[0].Normal, c.RelativeVelocity, c.Impulse);
        // This comes last, after the contact has been read and noted, because the action may
        // destroy the very objects that touch.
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

    /// <summary>
    /// The position is in world coordinates even below a parent, and it is set before the component
    /// is added, so a collider starts out in its place.
    /// </summary>
    static T Make<T>(string name, Vector3 position, SceneObject parent = null) where T : Component, new()
    {
        var o = new SceneObject(name, parent) { Position = position };
        return o.Add<T>();
    }

    /// <summary>
    /// The position is the centre and the size is the full extent: a box at y = -1 that is 2 high
    /// has its top at 0.
    /// </summary>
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
                // Subtracting half the cells centres the ground on the origin: 20 cells of 1 m run
                // from -10 to 10.
                float px = (x - cells / 2f) * cell, pz = (z - cells / 2f) * cell;
                points.Add(new(px, height(px, pz), pz));
                // There is one point more than cells in each direction, and the last row and
                // column start no square of their own.
                if (x == cells || z == cells) continue;
                // Corner a is this point and b its neighbour in the next row. With 20 cells a row
                // has 21 points, so x = 3, z = 2 gives a = 45 and b = 66.
                int a = z * (cells + 1) + x, b = a + cells + 1;
                // The order of the corners decides which side is up: from a to b is +Z, from a to
                // a + 1 is +X, and their cross product is +Y. Swapping two corners would turn the
                // ground over, and rays pass through it from behind.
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
        // After 0.5 s of free fall the speed is about 4.9 m/s; the ball needs 0.7 s to reach the
        // floor, so it is still in the air.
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
        /// <summary>
        /// Counts steps since ground was last felt. OnPhysicsStep adds one and OnContactStay sets
        /// it back to 0.
        /// </summary>
        public int inAir, longestInAir;
        public float highest;

        /// <summary>
        /// The old value of inAir is compared before it is raised, so unbroken contact keeps the
        /// longest at 0, and three steps in a row without ground show as 3 once the next step
        /// comes.
        /// </summary>
        public override void OnPhysicsStep()
        {
            body.MoveBy(velocity * Time.Delta);
            longestInAir = Math.Max(longestInAir, inAir++);
            highest = Math.Max(highest, Object.Position.Y);
        }

        public override void OnContactStay(Contact c)
        {
            // A normal counts as ground up to about 41 degrees from the vertical, so leaning on a
            // wall or a steep slope does not end the time in the air.
            foreach (var point in c.Points)
                if (point.Normal.Y > 0.75f) inAir = 0;
        }
    }

    /// <summary>
    /// Takes the place of the feet and puts the capsule's middle 0.9 m higher, half its height.
    /// Rotation is frozen so that it stays upright, and a sleep speed of 0 keeps it awake while it
    /// stands.
    /// </summary>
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

    /// <summary>
    /// Right only while the capsule is 1.8 m high and centred on its object; after crouching or
    /// with a shifted centre, use the bounds instead.
    /// </summary>
    static float Feet(Walk walk) => walk.Object.Position.Y - 0.9f;

    [Theory]
    [InlineData(false, 1f), InlineData(false, 5f), InlineData(true, 1f), InlineData(true, 5f)]
    public void A_walker_climbs_stairs_and_comes_down_again_without_losing_the_ground(bool mesh, float speed)
    {
        const int count = 8;
        // The 0.01 keeps rounding from dropping a point on the edge of a step to the one below: x
        // = 0.6 gives 2.01, hence 0.4 m. The point before it, at 0.45, is still at 0.2 m, so each
        // riser is a steep slope one cell wide.
        if (mesh) Floor((x, _) => Math.Clamp(MathF.Floor(x / 0.3f + 0.01f) * 0.2f, 0, count * 0.2f), 120, 0.15f);
        else
        {
            Box("Floor", new(0, -1, 0), new(40, 2, 40));
            // Step i begins at x = 0.3 i and its top lies at 0.2 i, the same stairs as the mesh
            // has. The boxes are 10 m long and overlap, so the last one forms a landing.
            for (int i = 1; i <= count; i++) Box("Step", new(i * 0.3f + 5, i * 0.2f - 0.5f, 0), new(10, 1, 4));
        }
        var walk = Walker(new(-2, 0.05f, 0));
        Steps(20);
        walk.velocity = new(speed, 0, 0);
        // Enough steps for 5 m at either speed, 250 or 50: from x = -2 to 3, past the last edge at
        // 2.4.
        Steps((int)(5 / speed * 50));
        Assert.InRange(Feet(walk), count * 0.2f - 0.03f, count * 0.2f + 0.03f);
        // Only the way down is judged by its time in the air, so what the climb added is forgotten
        // here.
        walk.longestInAir = 0;
        walk.velocity = new(-speed, 0, 0);
        Steps((int)(5 / speed * 50));
        Assert.InRange(Feet(walk), -0.03f, 0.03f);
        Assert.InRange(walk.highest, 0, 0.9f + count * 0.2f + 0.3f);
        // At most 6 steps, or 0.12 s, without ground: the walker has to follow the stairs down
        // rather than sail over them.
        Assert.InRange(walk.longestInAir, 0, 6);
        Assert.Equal(0, Exceptions);
    }

    [Theory]
    [InlineData("Stairs", 1.6f), InlineData("Ramp", 1.6f), InlineData("Bridge", 1.6f), InlineData("Kerb", 0.2f)]
    public void A_walker_gets_over_the_things_of_the_yard(string model, float height)
    {
        Box("Floor", new(0, -1, 0), new(40, 2, 40));
        var thing = Make<MeshCollider>(model, Vector3.Zero);
        thing.Mesh = Resources.Get<Mesh>(model);
        var walk = Walker(new(0, 0, thing.Bounds.Min.Z - 1));
        Steps(5);
        walk.velocity = new(0, 0, 3);
        // At 3 m/s this covers the length of the model and 3 m more: the metre in front of it and
        // 2 m beyond. A length of 6 m would take 150 steps.
        Steps((int)((thing.Bounds.Size.Z + 3) / 3 * 50));
        walk.velocity = Vector3.Zero;
        Steps(20);
        Assert.Equal(height, walk.highest - 0.9f, 0.02f);
        Assert.True(walk.Object.Position.Z > thing.Bounds.Max.Z);
        Assert.Equal(0, Feet(walk), 0.02f);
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
        // The slope starts at x = 0 and the walker 1 m before it. Two seconds bring it at most to
        // x = 5, which is 1.8 m up at 20 degrees; at 50 degrees it has to stay below 1.5 m.
        Assert.Equal(climbs, Feet(walk) > 1.5f);
        walk.velocity = Vector3.Zero;
        var rest = walk.Object.Position;
        Steps(50);
        if (climbs) Assert.InRange((walk.Object.Position - rest).Length(), 0, 0.05f);
        walk.velocity = new(-3, 0, 0);
        // 7.2 m back is more than the 6 m walked before, so the walker ends on the flat part
        // whether it climbed or not.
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
        // The wall's near face is at 1.99 and the capsule's radius is 0.3, so it stops at about
        // 1.69. The sideways 1 m/s must survive the wall and make 2 m in 2 s.
        Assert.InRange(walk.Object.Position.X, 1.6f, 1.72f);
        Assert.InRange(walk.Object.Position.Z, 1.8f, 2.2f);
        walk.highest = 0;
        // An acceleration of 250 for one step of 0.02 s is a jump at 5 m/s. It rises 25 / (2 ×
        // 9.81), about 1.27 m, and is over after about a second, within the 60 steps.
        walk.body.AddAcceleration(new(0, 250, 0));
        Steps(60);
        Assert.InRange(walk.highest - 0.9f, 1.1f, 1.4f);

        var crate = Box("Crate", new(-3, 0.25f, walk.Object.Position.Z), new(0.5f)).Add<Body>();
        crate.Mass = 5;
        walk.velocity = new(-3, 0, 0);
        Steps(100);
        // The crate must have been pushed at least half a metre, and the feet must still be on the
        // floor, not on the crate.
        Assert.True(crate.Object.Position.X < -3.5f);
        Assert.InRange(Feet(walk), -0.03f, 0.03f);
    }

    [Fact]
    public void Rays_find_the_nearest_collider_and_what_they_hit()
    {
        var floor = Floor();
        var near = Box("Near", new(0, 1, 5), Vector3.One);
        var far = Box("Far", new(0, 1, 9), Vector3.One);
        var zone = Box("Zone", new(0, 1, 3), Vector3.One);
        zone.Trigger = true;
        Vector3 eye = new(0, 1, 0), ahead = Vector3.UnitZ;

        // The direction need not have length 1: the distance is in metres all the same, from 0 to
        // the near face at 4.5. A box has no triangles and reports -1.
        Assert.True(Physics.Ray(eye, ahead * 7, out var hit));
        Assert.Equal(("Near", 4.5f, -Vector3.UnitZ, -1), (hit.Object.Name, hit.Distance, hit.Normal, hit.Triangle));
        Assert.False(Physics.Ray(eye, ahead, out _, 4));
        Assert.True(Physics.Ray(eye, ahead, out hit, triggers: true));
        Assert.Equal("Zone", hit.Object.Name);
        var hits = new Hit[8];
        // Hits come sorted by distance (2.5, 4.5 and 8.5), not in the order the boxes were made,
        // and the count tells how much of the buffer is filled.
        Assert.Equal(3, Physics.RayAll(eye, ahead, hits, triggers: true));
        Assert.Equal(["Zone", "Near", "Far"], hits[..3].Select(x => x.Object.Name));

        near.Object.Layer = 9;
        Assert.True(Physics.Ray(eye, ahead, out hit, layers: 1));
        Assert.Equal("Far", hit.Object.Name);
        // No step runs between the move and the query, so queries have to see the new place at
        // once. The same goes for switching off and destroying below.
        near.Object.Position = new(0, 1, 2);
        Assert.True(Physics.Line(eye, new(0, 1, 9), out hit));
        Assert.Equal(1.5f, hit.Distance);
        near.Enabled = false;
        far.Object.SetActive(false);
        Assert.False(Physics.Ray(eye, ahead, out _));
        near.Enabled = true;
        Assert.True(Physics.Ray(near.Object.Position, ahead, out hit, triggers: true));         // not the one it starts in
        Assert.Equal("Zone", hit.Object.Name);
        DestroyNow(zone.Object);
        Assert.False(Physics.Ray(near.Object.Position, ahead, out _, triggers: true));

        // Whole numbers strike corners of the grid, and halves the diagonal shared by the two
        // triangles of a square. A gap in either place would let the ray through.
        for (float x = -3; x <= 3; x += 0.5f)                                                   // along edges and through corners
        {
            Assert.True(Physics.Ray(new(x, 2, x), -Vector3.UnitY, out hit, layers: 1));
            Assert.Equal((2, true), (hit.Distance, hit.Triangle >= 0));
            Assert.False(Physics.Ray(new(x, -2, x), Vector3.UnitY, out _, layers: 1));          // from behind
        }
        // Mirroring reverses the order of the corners, which alone would turn the floor over; it
        // still has to be hit from above with its normal upwards.
        floor.Object.LocalScale = new(-1, 1, 1);
        Assert.True(Physics.Ray(new(0.3f, 2, 0), -Vector3.UnitY, out hit, layers: 1));
        Assert.Equal(Vector3.UnitY, hit.Normal);
    }

    [Fact]
    public void Spheres_are_cast_against_boxes_and_triangles()
    {
        Floor();
        Box("Wall", new(0, 1, 5), new(4, 2, 1));
        Assert.True(Physics.SphereCast(new(0.2f, 3, 0.1f), 0.5f, -Vector3.UnitY, out var hit));
        Assert.Equal("Floor", hit.Object.Name);
        // The distance is how far the centre travels: from 3 m down to 0.5, where the sphere
        // touches.
        Assert.Equal(2.5f, hit.Distance, 0.002f);
        Assert.Equal(1, hit.Normal.Y, 0.001f);
        Assert.True(Physics.SphereCast(new(0, 1, 0), 0.5f, Vector3.UnitZ, out hit));
        Assert.Equal(4, hit.Distance, 0.002f);
        Assert.Equal(-1, hit.Normal.Z, 0.001f);
        Assert.False(Physics.SphereCast(new(0, 1, 0), 0.5f, Vector3.UnitZ, out _, 3.9f));
        // The floor is already overlapped at the start and is not reported, and the wall, 4 m
        // away, is beyond the limit of 3.
        Assert.False(Physics.SphereCast(new(0, 0.3f, 0), 0.5f, Vector3.UnitZ, out _, 3));       // touches the floor from the beginning
    }

    [Fact]
    public void Overlaps_come_in_the_order_of_making_and_fit_the_buffer()
    {
        Floor();
        var boxes = Enumerable.Range(0, 5).Select(i => Box($"Box {i}", new(5 - i, 2, 0), new(0.5f))).ToArray();
        boxes[3].Trigger = true;
        var all = new List<Collider>();
        // The boxes stand at x = 5 down to 1. Those at 5 and 1 come no closer than 1.75 m, so a
        // radius of 1.5 finds the middle three, the trigger included.
        Physics.OverlapSphere(new(3, 2, 0), 1.5f, all);
        Assert.Equal(boxes[1..4], all);
        // The list is filled anew, not added to. A radius of 2.2 now reaches the floor and the
        // outer boxes too, and the trigger is left out on request.
        Physics.OverlapSphere(new(3, 2, 0), 2.2f, all, triggers: false);
        Assert.Equal(["Floor", "Box 0", "Box 1", "Box 2", "Box 4"], all.Select(x => x.Name));
        var few = new Collider[2];
        // Three boxes lie within, but the buffer has room for two: the result counts what was
        // stored, and the first ones made are kept.
        Assert.Equal(2, Physics.OverlapBox(Bounds.FromCenter(new(3, 2, 0), new(2.1f, 1, 1)), few));
        Assert.Equal(boxes[1..3], few);
    }

    [Theory]
    [InlineData(false, 8f), InlineData(true, 8f), InlineData(false, 45f), InlineData(true, 45f)]
    public void Thrown_things_do_not_pass_through_thin_walls(bool mesh, float speed)
    {
        if (mesh)
        {
            var wall = Make<MeshCollider>("Wall", new(0, 2, 0));
            wall.Mesh = Ground(4, 1, (_, _) => 0);
            // Turns the side that faced up towards -Z, where the balls come from.
            wall.Object.EulerAngles = new(-90, 0, 0);
        }
        else Box("Wall", new(0, 2, 0), new(4, 4, 0.02f));
        var balls = new List<Body>();
        for (int i = 0; i < 40; i++)
        {
            // Ten balls in each of four rows, every one starting 13 mm behind the last, so that
            // they meet the wall at different moments of a step. At 45 m/s a step covers 0.9 m,
            // far more than the 2 cm of the wall.
            var ball = Ball("Grenade", new(-1.7f + i % 10 * 0.37f, 1 + i / 10 * 0.5f, -2 - i * 0.013f), 0.05f);
            ball.Velocity = new(0, 2, speed);
            ball.AngularVelocity = new(20, 5, 0);
            balls.Add(ball);
        }
        Steps(20);
        Assert.All(balls, x => Assert.True(x.Object.Position.Z < 0, $"{x.Object.Position}"));
    }

    [Fact]
    public void A_bullet_hits_the_thinnest_wall_tells_both_sides_and_spares_its_owner()
    {
        var wall = Box("Wall", new(0, 1, 30), new(4, 4, 0.001f)).Add<Listener>();
        var zone = Box("Zone", new(0, 1, 10), Vector3.One);
        zone.Trigger = true;
        zone.Add<Listener>();
        var owner = Box("Owner", new(0, 1, 0.5f), new(0.5f));
        var bullet = Ball("Bullet", new(0, 1, 0), 0.01f);
        var heard = bullet.Add<Listener>();
        bullet.Gravity = false;
        // 6 m a step: the bullet goes from 6 to 12 in one step, right over the zone between 9.5
        // and 10.5. Entering and leaving can be noticed only along the path, not at its ends.
        bullet.Velocity = new(0, 0, 300);
        bullet.Ignore(owner.Object);
        Steps(8);
        Assert.Equal("enter Zone, leave Zone, touch Wall", string.Join(", ", heard.heard.Take(3)));
        Assert.Equal("enter Bullet, leave Bullet", zone.Get<Listener>().Story);
        Assert.StartsWith("touch Bullet", wall.Story);
        Assert.Equal(new Vector3(0, 0, -1), heard.normal);
        // The relative velocity is that of the other side as seen from the listener, so the
        // standing wall comes at the bullet with -300.
        Assert.Equal(-300, heard.speed.Z, 1);
        Assert.InRange(bullet.Object.Position.Z, 29.9f, 30.01f);
        bullet.Gravity = true;
        Steps(20);
        Assert.True(bullet.Object.Position.Y < 0.9f);           // it falls like anything else now
    }

    [Fact]
    public void Contacts_begin_stay_and_end_whatever_ends_them()
    {
        var floor = Floor().Add<Listener>();
        // The crate starts 0.2 m above its resting place and so lands at about 2 m/s, which the
        // figures below rely on.
        var crate = Box("Crate", new(0.2f, 0.7f, 0.1f), Vector3.One).Add<Body>();
        crate.Mass = 10;
        var heard = crate.Add<Listener>();
        Steps(200);
        Assert.True(crate.Sleeping);
        Assert.Equal("touch Floor, on Floor", heard.Story);
        Assert.Equal("touch Crate, on Crate", floor.Story);
        Assert.InRange(heard.normal.Y, 0.99f, 1);
        Assert.InRange(heard.speed.Y, 1.5f, 2.5f);              // the floor comes towards it
        Assert.InRange(heard.impulse, 12, 30);                  // stopping 10 kg at 2 m/s, and its weight

        int count = heard.heard.Count;
        Steps(10);
        Assert.Equal(count + 10, heard.heard.Count);            // asleep, and still touching

        crate.Object.Position += new Vector3(0, 3, 0);
        Steps(2);
        Assert.Equal("off Floor", heard.heard[^1]);
        Steps(100);
        heard.heard.Clear();
        floor.Get<MeshCollider>().Enabled = false;
        // No step has run since the floor was switched off: the end of a contact is told within
        // that very call, and likewise when the crate is destroyed below.
        Assert.Equal("off Floor", heard.Story);
        floor.Get<MeshCollider>().Enabled = true;
        crate.Object.Position = new(0, 0.5f, 0);
        Steps(50);
        floor.heard.Clear();
        DestroyNow(crate.Object);
        Assert.Equal("off Crate", floor.Story);
        Assert.Equal(0, Exceptions);
    }

    [Fact]
    public void A_trigger_notices_all_that_moves_and_nothing_else()
    {
        Floor();
        Box("Pillar", new(0, 1, 0), Vector3.One);
        var zone = Box("Zone", new(0, 1, 0), new(4, 2, 4));
        zone.Trigger = true;
        // Neither the pillar and floor, which have no body and stand still, nor another trigger
        // may appear in the story.
        Box("Other zone", new(0, 1, 0), new(4, 2, 4)).Trigger = true;
        var heard = zone.Add<Listener>();
        var crate = Box("Crate", new(1.2f, 0.6f, 0), new(0.4f)).Add<Body>();
        Steps(200);
        Assert.True(crate.Sleeping);
        Assert.Equal("enter Crate, in Crate", heard.Story);
        crate.Object.Position = new(10, 0.5f, 0);
        Steps(1);
        Assert.Equal("leave Crate", heard.heard[^1]);

        heard.heard.Clear();
        var figure = Box("Figure", new(5, 1, 0), new(0.2f));    // no body: its object is moved
        for (int i = 0; i < 50; i++)
        {
            // 50 moves of 8 cm take the figure from x = 5 to 1. The zone ends at 2, so it gets in
            // after 37 of them and stays in.
            figure.Object.Position -= new Vector3(0.08f, 0, 0);
            Steps(1);
        }
        Assert.Equal("enter Figure, in Figure", heard.Story);
        figure.Object.SetActive(false);
        Assert.Equal("leave Figure", heard.heard[^1]);
    }

    /// <summary>
    /// Frames as long as a physics step, longer and shorter: some frames then run two steps or
    /// none, and the lift's movement must be neither lost nor counted twice.
    /// </summary>
    [Theory]
    [InlineData(0.02), InlineData(1 / 30.0), InlineData(1 / 144.0)]
    public void A_lift_carries_what_stands_on_it(double frame)
    {
        var lift = Box("Lift", new(0, 0, 0), new(3, 0.2f, 3)).Add<Body>();
        lift.Kinematic = true;
        var crate = Box("Crate", new(0.5f, 0.6f, 0), Vector3.One).Add<Body>();
        Frames((int)(0.5 / frame), frame);
        for (double t = 0; t < 2; t += frame)
        {
            lift.Object.Position += new Vector3(1, 1, 0) * (float)frame;
            Physics.Ray(new(0, 5, 0), -Vector3.UnitY, out _);   // looking changes nothing
            Frames(1, frame);
        }
        Assert.Equal(2, lift.Object.Position.Y, 0.1f);
        Assert.Equal(0.6f, crate.Object.Position.Y - lift.Object.Position.Y, 0.03f);
        // The crate starts 0.5 m beside the middle of the lift and may lag behind by up to 0.2 m
        // while it is brought up to speed.
        Assert.InRange(crate.Object.Position.X - lift.Object.Position.X, 0.3f, 0.55f);
        lift.Object.Position += new Vector3(50, 0, 0);
        Frames(3, frame);
        Assert.InRange(crate.Velocity.X, -0.1f, 1.1f);          // too far for a movement: it pushes nobody
    }

    [Theory]
    [InlineData(0, 1.5f), InlineData(0, -1.5f), InlineData(1.5f, 0), InlineData(1, 1)]
    public void A_lift_carries_a_walker_who_stands_still(float sideways, float upwards)
    {
        var lift = Box("Lift", new(0, -0.1f, 0), new(3, 0.2f, 3)).Add<Body>();
        lift.Kinematic = true;
        var walk = Walker(Vector3.Zero);
        Steps(20);
        for (int i = 0; i < 100; i++)
        {
            // The speed grows over the first 20 steps. Going down, that is 1.5 m/s in 0.4 s, less
            // than gravity gives, so the feet can follow.
            lift.Object.Position += new Vector3(sideways, upwards, 0) * 0.02f * Math.Min(1, i / 20f);
            Steps(1);
        }
        Assert.Equal(lift.Object.Position.Y + 0.1f, Feet(walk), 0.04f);
        Assert.Equal(lift.Object.Position.X, walk.Object.Position.X, 0.15f);
    }

    [Fact]
    public void Colliders_belong_to_the_nearest_body_above_them()
    {
        Floor();
        var car = Box("Car", new(0, 2, 0), new(2, 1, 4)).Add<Body>();
        car.Gravity = false;
        var door = Make<BoxCollider>("Door", new(1.1f, 2, 0), car.Object);
        door.Size = new(0.1f, 1, 1);
        Steps(1);
        Assert.Equal(car, door.Body);
        float middle = car.CenterOfMass.X;
        // The door on the right side pulls the centre of mass over, and once it has a body of its
        // own the centre must go back to 0.
        Assert.True(middle > 0.001f);
        var own = door.Add<Body>();
        Steps(60);
        Assert.Equal(own, door.Body);
        Assert.True(own.Object.Position.Y < 1);                 // it has come off and fallen
        Assert.Equal(0, car.CenterOfMass.X, 0.0001f);
        Assert.Equal(2, car.Object.Position.Y, 0.01f);

        car.Object.Position += new Vector3(0, 0, 5);            // game code takes all below along
        Assert.Equal(5, own.Object.Position.Z, 0.2f);
        Steps(1);
        // Checked again after a step because the door has to be taken along once, not a second
        // time when the physics catches up.
        Assert.Equal(5, own.Object.Position.Z, 0.2f);
        Destroy(own);
        Steps(2);
        Assert.Equal(car, door.Body);
    }

    [Fact]
    public void Free_bodies_below_others_move_by_themselves()
    {
        var floor = Floor();
        var top = Box("Top", new(0, 3, 0), Vector3.One).Add<Body>();
        // It is a child of a falling body but must fall under its own power, landing on the floor
        // beside its parent instead of being carried down with it.
        var below = Make<BoxCollider>("Below", new(2, 6, 0), top.Object).Add<Body>();
        var hull = Make<MeshCollider>("Barrel", new(-3, 2, 0));
        hull.Mesh = Resources.Get<Mesh>("Barrel");
        var barrel = hull.Add<Body>();
        Steps(250);
        Assert.Equal(0.5f, top.Object.Position.Y, 0.02f);
        Assert.Equal(0.5f, below.Object.Position.Y, 0.02f);
        Assert.Equal(0, hull.Bounds.Min.Y, 0.03f);
        Assert.True(top.Sleeping && below.Sleeping && barrel.Sleeping);
        floor.Enabled = false;                                  // what slept on it wakes
        Steps(50);
        Assert.All([top, below, barrel], x => Assert.True(x.Object.Position.Y < -3));
    }

    [Fact]
    public void Whoever_is_touched_may_remove_anything_at_once()
    {
        Floor();
        var crates = Enumerable.Range(0, 10).Select(i => Box("Crate", new(0, 1 + i * 1.2f, 0), Vector3.One).Add<Body>()).ToList();
        // Touching the floor passes null to DestroyNow, which has to accept it. Touching another
        // crate removes that crate in the middle of the step that reports it.
        foreach (var crate in crates) crate.Add<Listener>().act = other => DestroyNow(other.Name == "Crate" ? other.Object : null);
        Steps(200);
        Assert.Equal(0, Exceptions);
        // A destroyed component counts as false, so this asks that something was removed and
        // something is left to test the NaN speed on.
        Assert.InRange(crates.Count(x => x), 1, 9);
        var last = crates.Find(x => x);
        last.Velocity = new(float.NaN, 0, 0);
        Steps(2);
        Assert.True(float.IsFinite(last.Object.Position.X));
    }

    [Fact]
    public void A_body_passes_through_what_it_ignores()
    {
        var owner = new SceneObject("Owner");
        // The owner has no collider itself: ignoring it has to cover the shelves below it. Falls
        // drops to the floor at 0.5, while Stays, whose ignoring was taken back, rests on its
        // shelf at 2.1 + 0.5.
        foreach (float x in (float[])[0, 3])
        {
            var shelf = Make<BoxCollider>("Shelf", new(x, 2, 0), owner);
            shelf.Size = new(2, 0.2f, 2);
        }
        Floor();
        var falls = Box("Falls", new(0, 3, 0), Vector3.One).Add<Body>();
        var stays = Box("Stays", new(3, 3, 0), Vector3.One).Add<Body>();
        falls.Ignore(owner);
        stays.Ignore(owner);
        stays.Ignore(owner, false);
        Steps(100);
        Assert.Equal(0.5f, falls.Object.Position.Y, 0.02f);
        Assert.Equal(2.6f, stays.Object.Position.Y, 0.02f);
    }

    [Fact]
    public void Odd_shapes_do_no_harm()
    {
        Floor();
        // Flat, empty, missing and zero-sized shapes, with a body on most of them: what matters is
        // that nothing throws, the flat one lands, and the ray at the end still finds the floor.
        var flat = Make<MeshCollider>("Flat", new(0, 1, 0));
        flat.Mesh = Ground(1, 1, (_, _) => 0);
        flat.Add<Body>();
        Make<MeshCollider>("Nothing", new(3, 1, 0)).Add<Body>();
        Make<MeshCollider>("Empty", new(3, 1, 3)).Mesh = new Mesh();
        Make<MeshCollider>("Empty hull", new(-3, 1, 3)).Add<Body>().Get<MeshCollider>().Mesh = new Mesh();
        Box("Sheet", new(-3, 1, 0), new(1, 0, 1)).Add<Body>();
        var ball = Ball("Point", new(0, 1, 3), 0);
        ball.Mass = 0;
        var hidden = Box("Hidden", new(0, 3, -3), Vector3.One).Add<Body>();
        hidden.Object.LocalScale = Vector3.Zero;
        Steps(60);
        Assert.Equal(0, Exceptions);
        Assert.InRange(flat.Object.Position.Y, -0.1f, 0.1f);
        Assert.True(Physics.Ray(new(1, 2, -2), -Vector3.UnitY, out var hit));
        Assert.Equal("Floor", hit.Object.Name);
    }

    [Fact]
    public void Forces_of_one_step_add_up_and_drag_takes_speed_away()
    {
        var ball = Ball("Ball", Vector3.Zero);
        (ball.Gravity, ball.Mass) = (false, 4);
        ball.AddForce(new(100, 0, 0));
        ball.AddForce(new(100, 0, 0));
        ball.AddAcceleration(new(0, 50, 0));
        Steps(2);
        // 200 N on 4 kg for 0.02 s makes 1 m/s, and so does the acceleration of 50, whatever the
        // mass. A second step has run, so a force that was not cleared after the first would show
        // as 2.
        Assert.Equal(new Vector3(1, 1, 0), ball.Velocity);
        ball.Drag = 5;
        Steps(1);
        // Drag of 5 takes 5 × 0.02, a tenth of the speed, in one step.
        Assert.Equal(0.9f, ball.Velocity.X, 0.0001f);
        ball.Velocity = Vector3.Zero;
        ball.Drag = 0;
        ball.Object.Position = new(3, 0, 0);
        // At 3 m of a radius of 6 half the force is left, 500 N. The push comes from 4 m below the
        // centre given, so its direction is 3 across to 4 up. The second explosion reaches only 2
        // m and adds nothing.
        ball.AddExplosionForce(1000, Vector3.Zero, 6, 4);
        ball.AddExplosionForce(1000, Vector3.Zero, 2);
        Steps(1);
        Assert.Equal(500 / 4f * 0.02f, ball.Velocity.Length(), 0.001f);
        Assert.Equal(4 / 3f, ball.Velocity.Y / ball.Velocity.X, 0.001f);
    }

    [Theory]
    [InlineData(0), InlineData(-0.35f)]
    public void A_figure_crouches_on_its_feet_and_rises_as_far_as_the_ceiling_lets_it(float center)
    {
        Floor();
        var walk = Walker(new(0, -center, 0));
        var capsule = walk.Get<CapsuleCollider>();
        capsule.Center = new(0, center, 0);
        Steps(10);
        capsule.Height = 0.8f;
        // The feet stay and the object sinks, at once and without a step. With a centre of -0.35
        // it goes from 1.25 to 0.75.
        Assert.Equal(0.4f - center, walk.Object.Position.Y, 0.01f);
        var ceiling = Box("Ceiling", new(0, 1.7f, 0), new(4, 1, 4));
        // The ceiling's underside is at 1.2, so the capsule can take only part of this height for
        // now. The wish is remembered: it grows to 1.8 by itself once the ceiling has gone.
        capsule.Height = 1.8f;
        Steps(10);
        Assert.InRange(capsule.Bounds.Max.Y, 1.1f, 1.21f);
        Assert.Equal(0, capsule.Bounds.Min.Y, 0.02f);
        Destroy(ceiling);
        Steps(5);
        Assert.Equal(1.8f, capsule.Bounds.Max.Y, 0.02f);
        Assert.Equal(0, capsule.Bounds.Min.Y, 0.02f);
    }

    [Theory]
    [InlineData(1000, true), InlineData(300, false)]
    public void A_fixed_joint_holds_until_the_load_is_too_much(float breakForce, bool holds)
    {
        var beam = Box("Beam", new(0, 5, 0), Vector3.One).Add<Body>();
        beam.Kinematic = true;
        var load = Box("Load", new(0, 3.9f, 0), Vector3.One).Add<Body>();
        // 50 kg weigh about 490 N, between the two breaking forces. The load hangs 0.1 m below the
        // beam, so only the joint can hold it.
        load.Mass = 50;
        var joint = load.Add<FixedJoint>();
        (joint.Connected, joint.BreakForce) = (beam, breakForce);
        // A joint connected to nothing must do no more than not throw.
        Box("Loose", new(9, 0, 0), Vector3.One).Add<FixedJoint>();
        Steps(50);
        Assert.Equal(holds, (bool)joint);
        Assert.Equal(holds, load.Object.Position.Y > 3.85f);
        Assert.Equal(0, Exceptions);
        Destroy(beam);
        Steps(2);
        Assert.False(joint);
    }

    [Fact]
    public void Things_slide_over_the_edges_of_a_floor_as_if_there_were_none()
    {
        Floor(cells: 60, cell: 0.5f);
        var ball = Ball("Ball", new(-12, 0.495f, 0.25f));
        var crate = Box("Crate", new(-12, 0.495f, 3.1f), Vector3.One).Add<Body>();
        float highest = 0;
        for (int i = 0; i < 200; i++)
        {
            // Only X is set anew, to make up for friction; Y is left alone so that a bump at one
            // of the 40 edges crossed would show in the height.
            ball.Velocity = ball.Velocity with { X = 5 };
            crate.Velocity = crate.Velocity with { X = 5 };
            Steps(1);
            highest = Math.Max(highest, Math.Max(ball.Object.Position.Y, crate.Object.Position.Y));
        }
        Assert.True(ball.Object.Position.X > 7);
        Assert.InRange(highest, 0.48f, 0.505f);
    }

    [Fact]
    public void Nothing_is_driven_through_a_floor_of_triangles()
    {
        // Waves in a bowl: the part that grows with the distance from the middle keeps things from
        // rolling off the rim.
        var floor = Floor((x, z) => 0.6f * MathF.Sin(x * 0.9f) * MathF.Cos(z * 0.7f) + (MathF.Abs(x) + MathF.Abs(z)) * 0.15f, 60, 0.5f);
        var random = new Random(1);
        var things = new List<Body>();
        for (int i = 0; i < 100; i++)
        {
            // Dropping from up to 42.6 m, the last ones arrive at more than 25 m/s, half a metre a
            // step, and land on those already there.
            var at = new Vector3(random.NextSingle() * 4, 3 + i * 0.4f, random.NextSingle() * 4);
            var thing = (i % 4) switch
            {
                0 => Box("Crate", at, Vector3.One).Add<Body>(),
                1 => Box("Plank", at, new(0.3f, 0.1f, 1.2f)).Add<Body>(),
                2 => Ball("Ball", at, 0.2f),
                _ => Make<CapsuleCollider>("Limb", at).Add<Body>(),
            };
            if (i % 4 == 3) (thing.Get<CapsuleCollider>().Radius, thing.Get<CapsuleCollider>().Height) = (0.08f, 0.5f);
            thing.Object.EulerAngles = new(random.Next(360), random.Next(360), 0);
            things.Add(thing);
        }
        Steps(350);
        // A thing pushed through would have no ground below it, so a ray straight down from its
        // middle must hit. The tree is asked in the mesh's own coordinates, which fit because the
        // floor is at the origin and unscaled.
        var ground = MeshTree.Of(floor.Mesh);
        Assert.All(things, x => Assert.True(ground.Ray(x.Object.Position, -Vector3.UnitY, 50, out _, out _), $"{x.Name} {x.Object.Position}"));
    }

    [Fact]
    public void The_same_heap_falls_the_same_way_each_time()
    {
        static Vector3[] Fall()
        {
            var floor = Floor();
            var crates = Enumerable.Range(0, 30).Select(i => Box($"Crate {i}", new(i % 3 * 0.4f, 1 + i * 0.8f, i % 2 * 0.3f), new(0.7f)).Add<Body>()).ToArray();
            Steps(150);
            var places = crates.Select(x => x.Object.Position).ToArray();
            // What was left here would take part in the second fall. The places are compared
            // exactly, without tolerance.
            foreach (var crate in crates) DestroyNow(crate.Object);
            DestroyNow(floor.Object);
            return places;
        }
        Assert.Equal(Fall(), Fall());
    }

    [Fact]
    public void Nothing_is_left_in_the_world_when_its_objects_are_gone()
    {
        Physics.WarmUp();
        for (int i = 0; i < 3; i++)
        {
            Ball("Bullet", new(0, 1, i), 0.01f).Velocity = new(0, 0, 300);
            Box("Crate", new(5, i, 0), Vector3.One).Add<Body>().Add<Listener>();
        }
        Steps(3);
        // Makes sure there was something in the world to begin with, or the zero below would prove
        // nothing.
        Assert.True(Physics.Solids >= 3);
        foreach (var root in Scenes.Active.Roots.ToArray()) Destroy(root);
        Steps(2);
        Assert.Equal((0, 0), (Physics.Solids, Exceptions));
    }

    [Fact]
    public void Steps_and_queries_allocate_nothing()
    {
        Floor();
        // With a sleep speed of 0 the crates keep the physics busy in each step; asleep, they
        // might hide an allocation.
        for (int i = 0; i < 20; i++) Box("Crate", new(i % 5 * 2 - 4, 0.6f, i / 5 * 2 - 4), Vector3.One).Add<Body>().SleepSpeed = 0;
        var walk = Walker(new(8, 0, 8));
        // Room in advance, so that the growth of the list is not counted against the physics.
        walk.Add<Listener>().heard.EnsureCapacity(10_000);
        var hits = new Hit[8];
        var found = new Collider[32];
        void Run(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                Steps(1);
                Physics.Ray(new(0, 5, 0), -Vector3.UnitY, out _);
                Physics.RayAll(new(-9, 0.5f, 0), Vector3.UnitX, hits);
                Physics.SphereCast(new(0, 5, 0), 0.2f, -Vector3.UnitY, out _);
                Physics.OverlapSphere(Vector3.Zero, 3, found);
            }
        }
        // A first round lets code be compiled and buffers grow before counting starts.
        Run(100);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(100);
        // The allowance per frame leaves room for the listener's own text: "on Floor" takes about
        // 40 bytes each time it is put together.
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 100, 0, 100);
    }
}
