/*
 * Exercises the tools that authors use while they build a level: actions given as text, the flying
 * and orbiting cameras, the detector of sudden jumps and the setters that work on a whole subtree.
 * A test makes its objects in code or from a template, drives them by an order, a posted input
 * event or a new position, and then reads positions, flags or the log. Frames must run between a
 * posted event and the check, since the cameras act on input in a frame. Some checks take the log
 * as a whole, so one more message would fail them.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class AuthorsTests : GameTest
{
    /// <summary>
    /// An order names an object, whose name may hold spaces, then a component and its method. A
    /// null reason marks the order that must run; any other text must appear in the single line
    /// that the refusal logs.
    /// </summary>
    [Theory]
    [InlineData("Garden wall Polyline.Reverse", null)]
    [InlineData("Polyline.Reverse", "this should be")]
    [InlineData("Hedge Polyline.Reverse", "there is no object \"Hedge\"")]
    [InlineData("Garden wall Body.Wake", "Garden wall has no Body")]
    [InlineData("Garden wall Polyline.calcEdgeLens", "Polyline offers: ")]
    [InlineData("Garden wall Polyline.Reverse 3", "Polyline offers: ")]
    public void An_action_runs_or_is_refused_with_the_reason(string order, string reason)
    {
        var wall = new SceneObject("Garden wall").Add<Polyline>();
        Assert.Equal(reason == null, (bool)EditorActions.Run(order));
        // A new Polyline begins at X = -3 and Reverse brings the node at 3 to the front, so a
        // refused order has to leave -3 behind.
        Assert.Equal(reason == null ? 3 : -3, wall.nodes[0].X);
        if (reason != null) Assert.Contains(reason, Assert.Single(log));
        Assert.Null(Call.To(wall, "Reverse"));          // not for data and scripts
    }

    [Theory]
    [InlineData("MapBase MapDef.fPrintCurrentMode", 0)]
    [InlineData("Nobody MapDef.fPrintCurrentMode", 1)]
    public void A_run_for_an_action_ends_by_itself_and_tells_whether_it_worked(string order, int code) =>
        Assert.Equal(code, GameProcess.Run("--scene", "Map_Training", "--headless", "--do", order).code);

    [Fact]
    public void A_free_flight_gains_speed_while_a_key_is_held_and_begins_slowly_again()
    {
        var camera = new SceneObject("Camera").Add<FreeFly>().Object;
        // The second flight is as long as the first half of the first. Frames 50 to 100 cover 22.5
        // - 10.6 = 11.9 m, so a speed kept from the first flight would carry the camera about 11.9
        // m instead of 10.6, well outside the tolerance.
        foreach (var (frames, metres) in new[] { (100, 22.5f), (50, 10.6f) })
        {
            camera.Position = Vector3.Zero;
            Input.Post(InputEvent.Down("W"));
            Frames(frames);
            Input.Post(InputEvent.Up("W"));
            Frames(2);
            Assert.Equal(metres, camera.Position.Z, 0.3f);
        }
        Input.CursorVisible = true;
    }

    [Fact]
    public void The_orbiting_cameras_keep_their_limits_and_look_at_their_middle()
    {
        var globe = new SceneObject("Globe camera") { Position = new(0, 0, -400) }.Add<Camera>().Add<CameraCtrl>();
        for (int i = 0; i < 8; i++)
        {
            Input.Post(InputEvent.Wheel(1));
            Frames(2);
        }
        Input.TakeMovement();
        Input.Post(InputEvent.Down("MouseLeft"));
        Input.Post(InputEvent.Move(new(250, 0)));
        Frames();
        Assert.Equal(200, globe.Object.Position.Length(), 0.01f);
        Assert.Equal(12, globe.Object.EulerAngles.Y, 0.01f);
        Input.Post(InputEvent.Up("MouseLeft"));
        globe.light = new SceneObject("Lamp");
        // Between them the two drags turn the lamp by -20 degrees, read as 340, and push the
        // camera against its own right. Its yaw must stay at the 12 degrees that the left button
        // gave it.
        foreach (string button in new[] { "MouseRight", "MouseMiddle" })
        {
            Input.Post(InputEvent.Down(button));
            Input.Post(InputEvent.Move(new(250, 0)));
            Frames();
            Input.Post(InputEvent.Up(button));
        }
        Assert.Equal((340, 12), (MathF.Round(globe.light.EulerAngles.Y), MathF.Round(globe.Object.EulerAngles.Y)));
        Assert.InRange(Vector3.Dot(globe.Object.Position, globe.Object.Right), -20, -1);
        DestroyNow(globe.Object);

        var orbit = new SceneObject("Orbit").Add<CameraOrbit>();
        orbit.target = new SceneObject("Target") { Position = new(3, 50, 0) };
        orbit.Object.Position = new(3, 50, -5);
        // The movement is far larger than any pitch could follow, so the camera must stop at 80
        // degrees. It started 5 m from the target and has to keep that distance, with the target
        // straight ahead.
        Input.Post(InputEvent.Move(new(100, -5000)));
        Frames(2);
        Assert.Equal(80, orbit.Object.EulerAngles.X, 0.01f);
        Assert.True(Vector3.Distance(orbit.Object.Position + orbit.Object.Forward * 5, orbit.target.Position) < 0.01f);

        // The sphere's centre lies 4.5 m from the target on the line to the camera. With its
        // radius of 0.5 its near side is at 4 m, and there the camera must come to rest.
        var wall = new SceneObject("Wall") { Position = orbit.target.Position - orbit.Object.Forward * 4.5f };
        wall.Add<SphereCollider>().Radius = 0.5f;
        Frames();
        Assert.Equal(4, orbit.distance, 0.01f);
    }

    [Fact]
    public void Only_a_move_of_more_than_three_metres_is_a_jump()
    {
        var o = new SceneObject("Lift").Add<SuddenJumpDetector>().Object;
        // The step from 0 to 3 is exactly three metres and stays silent; the step from 3 to 6.5 is
        // 3.5 and is the one line in the log.
        foreach (float y in new[] { 0, 3, 6.5f })
        {
            o.Position = new(0, y, 0);
            Frames(2);
        }
        Assert.Equal(["Error: [Lift] [updateCheck] made a sudden jump - 3.5!"], log);
    }

    [Fact]
    public void The_setters_reach_what_is_below_them()
    {
        Templates.Add("Crypt", """
            components:
            - SetStaticUtil
            - ToolSetAllParticlesSystemPrewarmTo: {newPrewarm: true}
            - ToolSetAllParticlesSystemScalingTo: {scaling: Shape}
            children:
            - {name: Wall, components: [MeshRenderer]}
            - {name: Door, static: true, components: [MeshRenderer, Mover]}
            - {name: Swing, components: [MeshRenderer, CryptPendulum], children: [{name: Blade, components: [MeshRenderer]}]}
            - {name: Smoke, scale: 100, components: [{ParticleSystem: {playOnCreate: false, loop: true, rate: 20}}]}
            """);
        var crypt = Templates.Get("Crypt").Clone();
        EditorActions.Run("Crypt SetStaticUtil.SetStaticFlags");
        EditorActions.Run("Crypt ToolSetAllParticlesSystemPrewarmTo.ApplySet");
        EditorActions.Run("Crypt ToolSetAllParticlesSystemScalingTo.ApplySet");
        // Door is declared static but carries a Mover, so the setter has to take the flag away;
        // Swing stays movable because of its pendulum.
        Assert.Equal([true, false, false], crypt.Children.Take(3).Select(x => x.IsStatic));
        Assert.False(crypt.Child("Swing/Blade").Get<MeshRenderer>().CastsShadow);
        var smoke = crypt.GetBelow<ParticleSystem>(inactive: false);
        smoke.Play();
        // No frame runs after Play, so the 18 to 21 particles can come only from the prewarming.
        // The size near 1 m shows that the scale of 100 is not applied to the particles' spread.
        Assert.InRange(smoke.Count, 18, 21);
        Assert.InRange(smoke.Bounds.Size.Z, 0.8f, 1.4f);
    }
}
