/*
 * Checks the navigation mesh against small worlds built from blocks, floors and scene text: where
 * ways lead, where they stop and which ground the mesh covers. A test lays out its geometry, asks
 * Way for a route or Navigation.Nearest for a point, and compares the status, length or place it
 * gets. Way returns the status and leaves the route in the shared path, so path must be read
 * before Way runs again.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class NavMeshTests : NavigationTest
{
    [Theory]
    [InlineData(1.0f, 1.93f, NavPathStatus.Complete)]
    [InlineData(0.55f, 1.93f, NavPathStatus.Partial)]
    [InlineData(1.5f, 1.7f, NavPathStatus.Partial)]
    public void ADoorLetsThroughWhoFitsHoweverTheHouseIsTurned(float width, float height, NavPathStatus expected)
    {
        TwoRooms(width, height);
        for (float yaw = 0; yaw <= 90; yaw += 3.7f)
        {
            // The 25 angles from 0 to 88.8 degrees each come with a small shift, so the walls lie
            // differently every time. Renew follows the new pose, because Way is to answer for the
            // house as it now stands.
            site.SetPose(new(yaw * 0.013f, 0, yaw * 0.007f), Maths.Euler(0, yaw, 0));
            Navigation.Renew();
            Assert.True(Way(At(-5, 0, -5), At(-5, 0, 5)) == expected, $"turned by {yaw}");
            // From (-5, -5) to the door at the origin and on to (-5, 5) measures 2 * sqrt(50) =
            // 14.14. A partial way has to end just before the wall at z = 0, which is checked in
            // the site's own space.
            if (expected == NavPathStatus.Complete) Assert.InRange(path.Length, 13.8f, 14.7f);
            else Assert.InRange(site.InversePoint(path.Corners[^1]).Z, -0.8f, -0.2f);
        }
    }

    [Theory]
    [InlineData(0.28f, 0, true)]
    [InlineData(0.36f, 0, false)]
    [InlineData(0, 33, true)]
    [InlineData(0, 38, false)]
    public void StepsAndSlopesHaveTheirLimits(float step, float slope, bool walkable)
    {
        float rise = MathF.Tan(slope * Maths.Radians);
        // The ramp runs from x = -2 to 2 and is level beyond. At 33 degrees rise is 0.65, so the
        // floor climbs from -1.3 to 1.3; start and goal take these heights, and the goal adds the
        // step, whose edge stands at x = 0.
        Floor((x, _) => Math.Clamp(x, -2, 2) * rise);
        if (step > 0) Block(0, 0, -10, 10, step, 10);
        Assert.Equal(walkable, Way(new(-5, -2 * rise, 0), new(5, 2 * rise + step, 0)) == NavPathStatus.Complete);
    }

    [Fact]
    public void TheNearestPointLiesOnTheGroundWithinTheRadius()
    {
        static float Hills(float x, float z) => 2 * MathF.Sin(x / 6) * MathF.Cos(z / 7);
        Floor(Hills, cells: 60);
        for (float x = -25; x < 25; x += 1.3f)
        {
            var ground = new Vector3(x, Hills(x, x / 2), x / 2);
            // The probe hovers 1 above the floor. The hills climb by at most 1 in 3, so the
            // nearest ground is still about 0.95 away: a radius of 1.1 reaches it and 0.8 does
            // not.
            Assert.True(Navigation.Nearest(ground + Vector3.UnitY, 1.1f, out var found));
            AssertNear(ground, found, 0.4f);
            Assert.Equal(Hills(found.X, found.Z), found.Y, 0.05f);
            Assert.False(Navigation.Nearest(ground + Vector3.UnitY, 0.8f, out _));
        }
        // The rim near x = 30 is 40 away, within the radius of 50. A way to the same far point is
        // Invalid all the same, not Partial.
        Assert.True(Navigation.Nearest(new(70, 0, 0), 50, out var rim));
        Assert.InRange(rim.X, 29.4f, 29.9f);
        Assert.Equal(NavPathStatus.Invalid, Way(default, new(70, 0, 0)));
        Assert.Equal(NavPathStatus.Invalid, Way(default, new(float.NaN)));
    }

    [Fact]
    public void AMaskKeepsWaysInTheirAreas()
    {
        Block(-30, -1, -30, 30, 0, 30);
        Make<NavArea>("Walkway", new(0, 0, -10)).Size = new(22, 1, 2);
        Make<NavArea>("Walkway", new(10, 0, 0)).Size = new(2, 1, 22);
        Make<NavArea>("Across the road", new(-10, 0, 10)).Size = new(2, 1, 2);
        // It spans the whole field but only at heights 4.5 to 5.5. If it claimed the ground below,
        // the masked way would run straight instead of round the corner.
        Make<NavArea>("In the air", new(0, 5, 0)).Size = new(50, 1, 50);

        Assert.Equal(NavPathStatus.Complete, Way(new(-10, 0, -10), new(10, 0, 10), 16));
        // Held to the two strips, the way bends at their inner corner (9, -9), with two legs of
        // sqrt(19 * 19 + 1). With mask 255 it runs straight across, 20 * sqrt(2).
        Assert.Equal(2 * MathF.Sqrt(19 * 19 + 1), path.Length, 0.01f);
        Assert.Equal(NavPathStatus.Complete, Way(new(-10, 0, -10), new(10, 0, 10), 255));
        Assert.Equal(20 * MathF.Sqrt(2), path.Length, 0.05f);
        Assert.Equal(NavPathStatus.Partial, Way(new(-10, 0, -10), new(-10, 0, 10), 16));
        // The strip edge at x = 9 is 6 away; the other strip, at z = -9, lies 9 away and out of
        // reach.
        Assert.True(Navigation.Nearest(new(3, 0, 0), 8.4f, out var found, 16));
        AssertNear(new(9, 0, 0), found);
    }

    [Theory]
    [InlineData("a wall", false)]
    [InlineData("a kinematic wall", false)]
    [InlineData("a loose crate", false)]
    [InlineData("a trigger", true)]
    [InlineData("a hit box", true)]
    [InlineData("an ignored leaf", true)]
    [InlineData("a hinged leaf", true)]
    public void WhatStandsInADoorMayCloseIt(string what, bool open)
    {
        TwoRooms();
        var thing = Block(-0.5f, 0, -0.05f, 0.5f, 1.9f, 0.05f);
        // A body alone does not open the door: the loose crate has a movable one and still blocks.
        // The hinged leaf differs from it only by its joint.
        if (what is "a kinematic wall" or "a loose crate" or "a hinged leaf") thing.Add<Body>().Kinematic = what == "a kinematic wall";
        if (what == "a hinged leaf") thing.Add<HingeJoint>().Axis = Vector3.UnitY;
        if (what == "an ignored leaf") thing.Add<NavIgnored>();
        if (what == "a hit box") thing.Layer = 11;
        thing.Get<Collider>().Trigger = what == "a trigger";
        Assert.Equal(open, Way(new(0, 0, -5), new(0, 0, 5)) == NavPathStatus.Complete);
    }

    [Fact]
    public void AnObstacleCarvesWhileItLiesStill()
    {
        TwoRooms();
        var crate = Block(-0.5f, 0, -0.5f, 0.5f, 1, 0.5f);
        NavObstacle.PutOn(crate);
        // Each call also refreshes path, so the lengths below belong to the check just before
        // them.
        bool IsOpen() => Way(new(0, 0, -5), new(0, 0, 5)) == NavPathStatus.Complete;
        Assert.False(IsOpen());

        crate.Position += new Vector3(0, 0, 3);
        // Two steps after the move the old hole is closed, but the crate at z = 3 is not carved
        // yet: the way runs straight through it, 10 long. After 30 more steps it bends around.
        Steps(2);
        Assert.True(IsOpen());
        Assert.Equal(10, path.Length, 0.01f);
        Steps(30);
        Assert.True(IsOpen());
        Assert.InRange(path.Length, 10.3f, 11);

        DestroyNow(crate);
        Steps(1);
        Assert.True(IsOpen());
        Assert.Equal(10, path.Length, 0.01f);
    }

    [Fact]
    public void AnAddedSceneJoinsTheMeshWithinItsOwnBounds()
    {
        Block(-10, -1, -10, 10, 0, 10);
        Assert.False(Navigation.Nearest(new(0, -30, 0), 5, out _));
        SceneFiles.Add("Cellar", """
            objects:
            - name: Floor
              position: [0, -30.5, 0]
              components: [{BoxCollider: {size: [2000, 1, 2000]}}, {NavBounds: {size: [8, 4, 8]}}]
            """);
        Scenes.Add("Cellar");
        Frames();
        // The floor is 2000 wide, but its bounds of 8 reach only to x = 4. Hence 3 is on the mesh,
        // while a search from 8 with radius 3 gets no further than 5 and finds nothing.
        Assert.Equal(NavPathStatus.Complete, Way(new(-3, -30, 0), new(3, -30, 0)));
        Assert.False(Navigation.Nearest(new(8, -30, 0), 3, out _));
        Assert.Equal(NavPathStatus.Complete, Way(new(-8, 0, 0), new(8, 0, 0)));
    }

    /// <summary>Physics is the judge: where there is room the mesh is, and no way leads through anything.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void AmongClutterTheMeshAgreesWithTheColliders(int seed)
    {
        // The seed fixes the layout through the order of the draws, so an added or moved call to
        // Any gives a different world.
        var random = new Random(seed);
        float Any(float from, float to) => from + (to - from) * random.NextSingle();
        Vector3 Anywhere() => new(Any(-20, 20), 0, Any(-20, 20));
        Block(-22, -1, -22, 22, 0, 22);
        for (int i = 0; i < 220; i++)
        {
            var thing = Block(0, 0, 0, Any(0.05f, 5), Any(0.1f, 3), Any(0.05f, 2));
            bool tilted = i % 4 == 0;
            thing.SetPose(Anywhere() with { Y = Any(0, tilted ? 3 : 1) }, Maths.Euler(0, Any(0, 360), tilted ? Any(0, 40) : 0));
            if (i % 8 == 1) NavObstacle.PutOn(thing);
        }
        // One slot is enough, since the checks only ask whether the count is zero.
        var touched = new Collider[1];
        bool IsFree(Vector3 at, float radius, float height) => Physics.OverlapSphere(at + Vector3.UnitY * height, radius, touched) == 0;
        for (int i = 0; i < 1500; i++)
        {
            Vector3 from = Anywhere(), to = Anywhere();
            // The box starts 0.01 above the ground, or the floor itself would count as an
            // obstacle.
            var room = new Bounds(from + new Vector3(-0.8f, 0.01f, -0.8f), from + new Vector3(0.8f, 2, 0.8f));
            if (Physics.OverlapBox(room, touched) == 0) Assert.True(Navigation.Nearest(from, 0.01f, out _), $"no mesh at {from}");
            bool back = Way(to, from) == NavPathStatus.Complete;
            Assert.Equal(back, Way(from, to) == NavPathStatus.Complete);
        }
        for (int i = 0; i < 10; i++)
        {
            var agent = Agent(Anywhere(), Anywhere(), 4.5f);
            // Random starts may lie off the mesh or inside the clutter; such agents prove nothing
            // and are passed over.
            if (!agent.OnMesh || !IsFree(agent.Object.Position, 0.05f, 0.6f)) continue;
            Arrive(60, [agent], () => Assert.True(IsFree(agent.Object.Position, 0.05f, 1), $"in something at {agent.Object.Position}"));
        }
    }

    [Fact]
    public void BrokenTrianglesAreLeftOut()
    {
        var floor = Floor();
        var mesh = floor.Mesh;
        int extra = mesh.Positions.Length;
        mesh.Positions = [.. mesh.Positions, new(float.NaN, 0, 0), new(1e30f, 0, 0)];
        // These triangles repeat one corner or use the NaN and the far-off vertex, whose indices
        // are extra and extra + 1. The rest of the floor must stay walkable, with a single log
        // entry for the lot.
        mesh.Triangles = [.. mesh.Triangles, 5, 5, 5, 7, 8, 9, 30, 31, extra, 30, 31, extra + 1];
        Assert.Equal(NavPathStatus.Complete, Way(new(-8, 0, -8), new(8, 0, 8)));
        Assert.Single(log);
    }

    [Fact]
    public void TheMeshIsTheSameOnAnyNumberOfCores()
    {
        Floor((x, z) => MathF.Sin(x / 5) * MathF.Cos(z / 4), cells: 50);
        Tower(3);
        site.Rotation = Maths.Euler(0, 17, 0);
        var (sources, limits) = (new List<NavSource>(), new List<Bounds>());
        SceneGround.Collect(sources, limits);
        Vector3[] Made(int cores)
        {
            var mesh = new NavMesh();
            mesh.Build(sources, limits, cores);
            // Corners and gate ends are listed in polygon order and compared exactly, so a
            // different order of polygons fails as surely as a different point.
            return [.. mesh.Polygons.SelectMany(p => p.Corners.Concat(p.Gates.Select(gate => gate.Left)).Select(p.OnGround))];
        }
        Assert.Equal(Made(1), Made(5));
    }
}
