/*
 * Checks the parts of the graphics that can be worked out without a window: models and bounds,
 * levels of detail, sharing of meshes and materials, camera projection, particles, and the reading
 * and joining of textures. The tests build a few objects, step time with Frames where something
 * has to move, and compare numbers. They do not depend on each other, but several count the lines
 * of the inherited log.
 */
using System.Numerics;

namespace Pellan.Engine.Tests;

public class GraphicsTests : GameTest
{
    [Fact]
    public void Models_come_with_faces_bones_and_mounts_in_the_game_s_axes()
    {
        // Away from the origin, so that bounds which forgot the object's position would be
        // noticed.
        var root = new SceneObject("Man") { Position = new(10, 0, 0) };
        Model.Get("Soldier").AddTo(root);
        var hand = root.Child("Bip01/Bip01 Pelvis/Bip01 Spine/Bip01 Spine1/Bip01 R Clavicle/Bip01 R UpperArm/Bip01 R Forearm/Bip01 R Hand");
        Assert.True(hand.Position.X > 10.2f, "the right hand is on the right");
        var body = root.Child("Soldier").Get<SkinnedRenderer>();
        Assert.InRange(body.Bounds.Max.Y, 1.5f, 2.2f);
        Assert.InRange(body.Bounds.Center.X, 9.9f, 10.1f);
        root.Child("Bip01").LocalPosition += new Vector3(0, 5, 0);
        Assert.InRange(body.Bounds.Min.Y, 4.5f, 5.1f);          // they follow the bones

        // Front faces look the way the normals do: hits and decals count on it.
        foreach (string name in new[] { "Crate", "Soldier", "Cube", "Sphere", "Capsule", "Cylinder", "Plane" })
        {
            var mesh = Resources.Get<Mesh>(name);
            int wrong = 0;
            var corners = mesh.Triangles;
            // Three corners make a face. The cross product of two edges gives the side that the
            // winding calls the front, and a negative product with the sum of the normals means
            // that the two disagree.
            for (int i = 0; i < corners.Length; i += 3)
            {
                var (a, b, c) = (corners[i], corners[i + 1], corners[i + 2]);
                var front = Vector3.Cross(mesh.Positions[b] - mesh.Positions[a], mesh.Positions[c] - mesh.Positions[a]);
                if (Vector3.Dot(front, mesh.Normals[a] + mesh.Normals[b] + mesh.Normals[c]) < 0) wrong++;
            }
            // One face in a hundred may be wrong. The division is between whole numbers, so a mesh
            // of fewer than a hundred faces, such as the cube, may have none.
            Assert.True(corners.Length > 0 && wrong <= corners.Length / 300, $"{name}: {wrong} of {corners.Length / 3} faces look inwards");
        }
        Assert.Equal([], log);
    }

    [Fact]
    public void What_has_turned_coarse_or_dropped_out_comes_back_only_a_little_nearer()
    {
        var (camera, fine, coarse) = (new SceneObject("Eye").Add<Camera>(), new MeshRenderer(), new MeshRenderer());
        fine.Mesh = coarse.Mesh = Resources.Get<Mesh>("Cube");
        new SceneObject("Fine").Attach(fine);
        new SceneObject("Coarse").Attach(coarse);
        fine.Object.Add<LevelOfDetail>().Levels =
            [new() { Height = 0.1f, Renderers = [fine] }, new() { Height = 0.05f, Renderers = [coarse] }];
        var seen = new List<string>();
        // The order matters, as each choice depends on the one before. At 0.095 fine gives way to
        // coarse; 0.105 is above its limit of 0.1 again but not by enough, and 0.115 is. In the
        // same way coarse drops out at 0.045, stays away at 0.052 and is back at 0.06.
        foreach (float height in (float[])[0.11f, 0.095f, 0.105f, 0.115f, 0.045f, 0.052f, 0.06f])
        {
            // The cube is one metre high, and what it takes up of the view shrinks with the
            // distance, so dividing by the wanted height gives how far off the camera must stand.
            camera.Object.Position = new(0, 0, -LevelOfDetail.HeightAtOneMetre(camera) / height);
            LevelOfDetail.ChooseAll(camera);
            seen.Add(!fine.HiddenByDetail ? "fine" : !coarse.HiddenByDetail ? "coarse" : "nothing");
        }
        Assert.Equal(["fine", "coarse", "coarse", "fine", "nothing", "nothing", "coarse"], seen);
    }

    [Fact]
    public void Meshes_and_materials_are_shared_until_somebody_asks_for_an_own_one()
    {
        var mesh = Resources.Get<Mesh>("Cube");
        var red = new Material(Shader.Standard, "Red");
        MeshRenderer first = new SceneObject("A").Add<MeshRenderer>(), second = new SceneObject("B").Add<MeshRenderer>();
        first.Mesh = second.Mesh = mesh;
        first.Materials = second.Materials = [red, null];
        // Asking for the own material gives the first renderer a copy in place of the shared one.
        // The second keeps the white one, although both were given the same array.
        first.OwnMaterial.Color = Color.Green;
        first.OwnMesh.Positions = [.. mesh.Positions.Select(p => p * 3)];
        Assert.Equal((Color.White, Color.Green), (second.SharedMaterial.Color, first.SharedMaterial.Color));
        Assert.Same(first.OwnMaterial, first.SharedMaterial);
        Assert.Equal((1, 3), (second.Bounds.Size.X, first.Bounds.Size.X));
        first.Object.LocalScale = new(2);
        // Three from the own mesh times two from the scale of the object.
        Assert.Equal(6, first.Bounds.Size.X);

        mesh = new Mesh { Positions = [default, Vector3.One], Triangles = [0, 1, 0] };
        mesh.SubmeshCount = 2;
        // With a second submesh added, the triangles that were there stay in the first.
        Assert.Equal([0, 1, 0], mesh.GetTriangles(0));
        mesh.Triangles = [1, 1, 1];
        // Setting Triangles replaces the whole mesh, so the division into submeshes is gone.
        Assert.Equal(1, mesh.SubmeshCount);
    }

    /// <summary>
    /// The view is 90 degrees high, so at 10 ahead it reaches 10 up and 10 * 16 / 9 sideways. A
    /// point 10 to the left is therefore at 0.5 - 0.5 * 9 / 16 = 0.21875.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 10, 0.5f, 0.5f, 10)]
    [InlineData(0, 10, 10, 0.5f, 1, 10)]                // 90 degrees high: as far up as ahead is the upper edge
    [InlineData(-10, 0, 10, 0.21875f, 0.5f, 10)]        // 16:9
    [InlineData(0, 0, -5, 0.5f, 0.5f, -5)]
    public void Cameras_find_points_in_the_view_and_rays_back_to_them(float x, float y, float z, float across, float up, float ahead)
    {
        var eye = new SceneObject("Eye") { Position = new(3, 2, 1), EulerAngles = new(0, 90, 0), Tag = "MainCamera" };
        var camera = eye.Add<Camera>();
        camera.FieldOfView = 90;
        Assert.True(Camera.Main == camera);
        var point = eye.Point(new(x, y, z));
        var seen = camera.ToView(point);
        Assert.True(Vector3.Distance(new(across, up, ahead), seen) < 1e-4f, $"{seen}");
        // A point behind the camera has a place in the view, but no ray from the screen leads back
        // to it.
        if (ahead < 0) return;
        var ray = camera.ScreenRay(new(across * Screen.Width, up * Screen.Height));
        // The third number of ToView is the depth along the view, not the distance, so the length
        // has to be measured from the ray's origin.
        Assert.True((ray.At((point - ray.Origin).Length()) - point).Length() < 1e-3f);
        Span<Vector3> corners = stackalloc Vector3[4];
        camera.FarCorners(corners);
        // The second corner is the upper left one: 0 across, 1 up, at the far plane.
        Assert.True((camera.ToView(corners[1]) - new Vector3(0, 1, camera.Far)).Length() < 0.01f);
    }

    [Fact]
    public void Effects_come_to_their_end_without_a_window_and_leave_the_game_s_chance_alone()
    {
        // The first number after this seed is noted and the seed set again. If the effects drew
        // from Rng, the number drawn at the end would be another.
        Rng.Seed(5);
        float expected = Rng.Value;
        Rng.Seed(5);
        var effect = new SceneObject("Smoke");
        effect.Attach(new ParticleSystem { Burst = 3, Rate = 10, Duration = 0.5f, Lifetime = new(0.2f, 0.4f), RemoveAtEnd = true });
        // These live for 1.5 seconds, while the last smoke is gone after 0.5 + 0.4 = 0.9. After 85
        // frames, about 1.42 seconds, the smoke is empty but must stay for its child; after 95,
        // about 1.58, both can go.
        new SceneObject("Embers", effect).Attach(new ParticleSystem { Burst = 3, Lifetime = new(1.5f, 1.5f) });
        var system = effect.Get<ParticleSystem>();
        Assert.Equal(3, system.Count);
        Frames(30);
        Assert.True(effect && system.Count > 0);
        Frames(55);
        Assert.True(effect && system.Count == 0, "it waits for what hangs on it");
        Frames(10);
        Assert.True(effect == null);
        Assert.Equal(expected, Rng.Value);
    }

    [Fact]
    public void It_snows_on_where_the_cloud_leaps_to()
    {
        var cloud = new SceneObject("Cloud");
        // With Prewarm the cloud starts as if it had snowed for a while: 100 flakes a second that
        // live for 3 seconds make about 300.
        var snow = new ParticleSystem { Loop = true, Prewarm = true, Rate = 100, Lifetime = new(3, 3), Shape = EmitFrom.Box, Radius = 5 };
        cloud.Attach(snow);
        Frames(5);
        int flakes = snow.Count;
        cloud.Position = new(500, 0, 0);
        Frames(1);
        // One frame alone would bring only one or two new flakes, so a count this close means that
        // the whole cloud was filled again at the new place.
        Assert.InRange(snow.Count, flakes * 9 / 10, flakes * 11 / 10);
        Assert.True(snow.Bounds.Min.X > 400, "none stays behind");
    }

    [Fact]
    public void What_cannot_be_read_is_said_once_and_the_rest_goes_on()
    {
        Assert.True(Resources.Get<Texture>("No such picture") == null && Resources.Get<Texture>("No such picture") == null);
        Assert.Single(log);
        // The signature of a PNG and two bytes more: the answer is null, not an exception.
        Assert.True(TextureFile.TryDecode([0x89, 0x50, 0x4E, 0x47, 0x0D, 0x0A, 0x1A, 0x0A, 0, 0], "Cut off") == null);
        byte[] icon = Content.Find("textures", "UI_Jump_64").ReadBytes();
        // Whatever follows the end of the picture is passed over.
        Assert.Equal(64, TextureFile.TryDecode([.. icon, .. "appended by its program"u8], "Longer").Width);
        Assert.Same(Shader.Standard, Shader.Find("No such shader"));
    }

    [Fact]
    public void The_layers_of_a_terrain_are_shrunk_before_they_fill_the_memory()
    {
        // Made before the measuring starts, since the large one alone takes 64 MB.
        Texture large = new(8192, 2048), small = Texture.OfColor(Color.Red);
        Array.Fill(large.Pixels, 7u);
        long before = GC.GetAllocatedBytesForCurrentThread();
        // Seven layers with a side of 8192 would take about 1.9 GB at four bytes a pixel. Join has
        // to choose a smaller side, which it gives back.
        var pixels = GpuLayers.Join([null, large, small, small, small, small, small], out int side);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200 << 20);
        // A missing layer becomes white. The large one is 7 throughout and must still be so when
        // shrunk, and the order of the layers is kept.
        Assert.Equal([uint.MaxValue, 7, small.Pixels[0]], pixels.Distinct());
        Assert.Equal(7 * side * side, pixels.Length);
        Assert.Contains("one has a side of 8192", Assert.Single(log));
    }
}
