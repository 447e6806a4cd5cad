/*
 * Checks small moving props by running a number of frames and comparing their pose with a value
 * worked out from the game's time. Nothing is drawn or waited for in real time: Frames moves the
 * clock on, and Time.Now then gives the phase of every swing. The fan and the clock are compared
 * by angle, with a small tolerance.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

public class MotionTests : GameTest
{
    /// <summary>
    /// Sixty frames add one minute, so 10:59 becomes 11:00. The hour hand turns 30 degrees an hour
    /// and half a degree a minute: 15:30 gives 3 * 30 + 15 = 105.
    /// </summary>
    [Theory]
    [InlineData(10, 59, 120, 60, 11, 0, 330)]           // one second a frame, however fast it is set
    [InlineData(23, 59, 120, 60, 0, 0, 0)]
    [InlineData(15, 30, 0, 60, 15, 30, 105)]
    public void A_clock_carries_over(int hour, int minutes, float speed, int frames, int laterHour, int laterMinutes, float hourHand)
    {
        var clock = new Clock { hour = hour, minutes = minutes, clockSpeed = speed };
        var hand = new SceneObject("rotation_axis_pointer_hour", new SceneObject("Clock"));         // the other two are missing
        hand.Parent.Attach(clock);
        Frames(frames);
        Assert.Equal((laterHour, laterMinutes, 0), (clock.hour, clock.minutes, clock.seconds));
        Assert.True(Maths.Angle(Maths.Euler(0, 0, hourHand), hand.LocalRotation) < 0.1f);
    }

    [Fact]
    public void Props_swing_by_the_time_of_the_game()
    {
        Vector3 start = new(1, 2, 3);
        var pivot = new SceneObject("Pivot");
        // The direction is 2 long but the expected swing below is 3, not 6, so only its heading
        // may count.
        SceneObject bobs = put(new MoveUpDown()), slides = put(new MoveAlongAxis { worldDir = new(2, 0, 0), amplitude = 3, speed = 2 });
        var circles = put(new MoveAroundLocalPositionXZ());
        put(new SecurityCameraAnim { pivotYaw = pivot });
        // Without a pivot it has nothing to turn, and must get through the frames without failing.
        put(new SecurityCameraAnim());
        var belt = put(new SimpleScrollUV { speedY = 0 }).Add<MeshRenderer>();
        // Keeps hold of the material given to the belt. The scrolling must move a copy, so this
        // one still has offset zero at the end.
        var shared = belt.SharedMaterial = new Material(Shader.Standard);
        Frames(40);
        float now = Time.Now;
        Assert.Equal(start + new Vector3(0, MathF.Sin(now), 0), bobs.Position);
        Assert.Equal(1 + 3 * MathF.Sin(2 * now), slides.Position.X, 0.001f);
        Assert.True(Vector3.Distance(new Vector3(MathF.Sin(now), 0, MathF.Cos(now)) * 5, circles.LocalPosition) < 0.001f);
        // The difference is taken round the circle, because an angle of -10 may be read back as
        // 350.
        Assert.Equal(0, Maths.DeltaAngle(30 * MathF.Sin(now / 4), pivot.LocalEulerAngles.Y), 0.01f);
        Assert.Equal((Vector2.Zero, new Vector2(now, 0)), (shared.Offset, belt.SharedMaterial.Offset));

        SceneObject put(Component motion)
        {
            var made = new SceneObject("Prop") { Position = start };
            made.Attach(motion);
            return made;
        }
    }

    [Fact]
    public void A_fan_on_a_wall_turns_about_its_own_axis_once_its_fuse_is_in()
    {
        var fan = new SceneObject("Fan") { EulerAngles = new(90, 0, 0) };
        var slot = fan.Add<RotateAroundYSmart>().requiredSlot = new SceneObject("Fuse box").Add<InteractionableItemSlot>();
        Frames(25);
        Assert.True(Maths.Angle(Maths.Euler(90, 0, 0), fan.Rotation) < 0.1f);
        slot.bHasItemInSlot = true;
        Frames(25);
        // The quarter turn is multiplied on the right, which makes it a turn about the fan's own Y
        // axis, tilted here by 90 degrees, and not about the world's.
        Assert.True(Maths.Angle(Maths.Euler(90, 0, 0) * Maths.Euler(0, 90, 0), fan.Rotation) < 4);
    }
}
