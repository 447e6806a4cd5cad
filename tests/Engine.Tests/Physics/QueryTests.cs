/*
 * Checks rays, lines, sphere casts and overlaps against scenes whose distances can be worked out
 * by hand. Many queries follow a change of layer, position or state with no step between, so they
 * also show that the physics takes such changes in at once. Rays and casts leave out triggers
 * unless asked, while overlaps include them unless told not to. The last test measures what steps
 * and queries allocate once they have warmed up.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class QueryTests : PhysicsTest
{
    [Fact]
    public void Rays_find_the_nearest_collider_and_what_they_hit()
    {
        var floor = Floor();
        var near = Box("Near", new(0, 1, 5), Vector3.One);
        var far = Box("Far", new(0, 1, 9), Vector3.One);
        var zone = Box("Zone", new(0, 1, 3), Vector3.One);
        zone.Trigger = true;
        Vector3 eye = new(0, 1, 0), ahead = Vector3.UnitZ;

        // The direction is 7 long, yet the distance is 5 - 0.5 = 4.5, so it counts in metres and
        // not in lengths of the direction. A box has no triangles and reports -1.
        Assert.True(Physics.Ray(eye, ahead * 7, out var hit));
        Assert.Equal(("Near", 4.5f, -Vector3.UnitZ, -1), (hit.Object.Name, hit.Distance, hit.Normal, hit.Triangle));
        Assert.False(Physics.Ray(eye, ahead, out _, 4));
        Assert.True(Physics.Ray(eye, ahead, out hit, triggers: true));
        Assert.Equal("Zone", hit.Object.Name);
        var hits = new Hit[8];
        // The hits come sorted by distance, 2.5, 4.5 and 8.5, although the zone was made last.
        Assert.Equal(3, Physics.RayAll(eye, ahead, hits, triggers: true));
        Assert.Equal(["Zone", "Near", "Far"], hits[..3].Select(x => x.Object.Name));

        near.Object.Layer = 9;
        // The argument is a bit mask: 1 stands for layer 0 alone, so the box in layer 9 is passed
        // over.
        Assert.True(Physics.Ray(eye, ahead, out hit, layers: 1));
        Assert.Equal("Far", hit.Object.Name);
        near.Object.Position = new(0, 1, 2);
        Assert.True(Physics.Line(eye, new(0, 1, 9), out hit));
        Assert.Equal(1.5f, hit.Distance);
        near.Enabled = false;
        far.Object.SetActive(false);
        // Only the zone is left on this line, and a ray without triggers does not see it.
        Assert.False(Physics.Ray(eye, ahead, out _));
        near.Enabled = true;
        Assert.True(Physics.Ray(near.Object.Position, ahead, out hit, triggers: true));         // not the one it starts in
        Assert.Equal("Zone", hit.Object.Name);
        DestroyNow(zone.Object);
        Assert.False(Physics.Ray(near.Object.Position, ahead, out _, triggers: true));

        for (float x = -3; x <= 3; x += 0.5f)                                                   // along edges and through corners
        {
            // The points lie on the diagonal where edges and corners of the mesh meet. A gap
            // between neighbouring triangles would show as a miss, and the distance has to be
            // exactly 2.
            Assert.True(Physics.Ray(new(x, 2, x), -Vector3.UnitY, out hit, layers: 1));
            Assert.Equal((2, true), (hit.Distance, hit.Triangle >= 0));
            Assert.False(Physics.Ray(new(x, -2, x), Vector3.UnitY, out _, layers: 1));          // from behind
        }
        // Mirroring reverses the winding of the triangles, which would turn the floor's face down
        // if the collider did not allow for it.
        floor.Object.LocalScale = new(-1, 1, 1);
        Assert.True(Physics.Ray(new(0.3f, 2, 0), -Vector3.UnitY, out hit, layers: 1));
        Assert.Equal(Vector3.UnitY, hit.Normal);
        Assert.False(Physics.Ray(new(0.3f, -2, 0), Vector3.UnitY, out _, layers: 1));
    }

    [Fact]
    public void No_ray_falls_through_the_seam_between_two_meshes()
    {
        const float Seam = -8;
        // Each floor is 2 * 100 wide, so centres 100 to either side of the seam make the edges
        // meet there. The rays fall on the seam and on the nearest floats beside it.
        Floor(cells: 2, cell: 100).Object.Position = new(0, 0, Seam - 100);
        Floor(cells: 2, cell: 100).Object.Position = new(0, 0, Seam + 100);
        Assert.All([MathF.BitDecrement(Seam), Seam, MathF.BitIncrement(Seam)],
            z => Assert.True(Physics.Ray(new(3, 1.3f, z), -Vector3.UnitY, out _)));
    }

    [Fact]
    public void Casts_see_nothing_that_they_start_in_and_all_else_however_far()
    {
        // Inside is a little off the centre, so the casts do not run along an axis of symmetry.
        Vector3 place = new(3, 4, 5), inside = place + new Vector3(0.1f, 0.05f, 0.02f);
        foreach (string shape in (string[])["Box", "Sphere", "Capsule", "Hull", "Mesh"])
        {
            var thing = new SceneObject(shape) { Position = place };
            if (shape == "Box") thing.Add<BoxCollider>();
            else if (shape == "Sphere") thing.Add<SphereCollider>();
            else if (shape == "Capsule") thing.Add<CapsuleCollider>();
            else thing.Attach(new MeshCollider { Mesh = Resources.Get<Mesh>("Sphere"), Convex = shape == "Hull" });
            foreach (var way in (Vector3[])[Vector3.UnitX, -Vector3.UnitY, new(1, 1, 1)])
            {
                Assert.False(Physics.Ray(inside, way, out _), $"{shape} {way}");
                Assert.False(Physics.SphereCast(inside, 0.1f, way, out _), $"{shape} {way}");
            }
            // Starts 900 before the shape with no limit to the distance. The surface is about 0.5
            // before the centre, and the tolerance takes up the small offset of the start.
            Assert.True(Physics.Ray(inside - Vector3.UnitZ * 900, Vector3.UnitZ, out var hit, float.PositiveInfinity), shape);
            Assert.Equal(899.5f, hit.Distance, 0.05f);
            DestroyNow(thing);
        }
    }

    [Fact]
    public void Spheres_are_cast_against_boxes_and_triangles()
    {
        Floor();
        Box("Wall", new(0, 1, 5), new(4, 2, 1));
        Assert.True(Physics.SphereCast(new(0.2f, 3, 0.1f), 0.5f, -Vector3.UnitY, out var hit));
        Assert.Equal("Floor", hit.Object.Name);
        Assert.Equal(2.5f, hit.Distance, 0.002f);
        Assert.Equal(1, hit.Normal.Y, 0.001f);
        // The distance is that of the sphere's centre: the wall's face is at 4.5, less the radius
        // of 0.5. A limit of 3.9 therefore falls short.
        Assert.True(Physics.SphereCast(new(0, 1, 0), 0.5f, Vector3.UnitZ, out hit));
        Assert.Equal(4, hit.Distance, 0.002f);
        Assert.Equal(-1, hit.Normal.Z, 0.001f);
        Assert.False(Physics.SphereCast(new(0, 1, 0), 0.5f, Vector3.UnitZ, out _, 3.9f));
        Assert.False(Physics.SphereCast(new(0, 0.3f, 0), 0.5f, Vector3.UnitZ, out _, 3));       // touches the floor from the beginning
    }

    [Fact]
    public void Overlaps_come_in_the_order_of_making_and_fit_the_buffer()
    {
        Floor();
        var boxes = Enumerable.Range(0, 5).Select(i => Box($"Box {i}", new(5 - i, 2, 0), new(0.5f))).ToArray();
        boxes[3].Trigger = true;
        var all = new List<Collider>();
        // Reaches from 1.5 to 4.5 along x and so meets the boxes at 4, 3 and 2. The nearest is Box
        // 2, but Box 1 comes first because it was made first.
        Physics.OverlapSphere(new(3, 2, 0), 1.5f, all);
        Assert.Equal(boxes[1..4], all);
        Physics.OverlapSphere(new(3, 2, 0), 2.2f, all, triggers: false);
        Assert.Equal(["Floor", "Box 0", "Box 1", "Box 2", "Box 4"], all.Select(x => x.Name));
        var few = new Collider[2];
        // Three boxes lie in these bounds and the buffer holds two: the count stops at its length,
        // and the first made are kept.
        Assert.Equal(2, Physics.OverlapBox(Bounds.FromCenter(new(3, 2, 0), new(2.1f, 1, 1)), few));
        Assert.Equal(boxes[1..3], few);
    }

    [Fact]
    public void Steps_and_queries_allocate_nothing()
    {
        Floor();
        // A sleep speed of 0 keeps the crates awake, so the measured steps have contacts to work
        // on.
        for (int i = 0; i < 20; i++) Box("Crate", new(i % 5 * 2 - 4, 0.6f, i / 5 * 2 - 4), Vector3.One).Add<Body>().SleepSpeed = 0;
        var walk = Walker(new(8, 0, 8));
        // Room for the records in advance, or the listener's own growing list would be counted as
        // the engine's.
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
        // The first run lets buffers grow and code be compiled. Only the second is measured, as an
        // average per frame.
        Run(100);
        long before = GC.GetAllocatedBytesForCurrentThread();
        Run(100);
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / 100, 0, 100);
    }
}
