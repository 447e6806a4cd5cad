/*
 * Tests how posted input events turn into the state that game code reads. Events go in through
 * Input.Post and take effect as Frames runs the loop; the tests then query Input, or let a Watcher
 * component count what it sees in its frame and physics callbacks. Input is static and outlives a
 * single test, so a test first empties or finally restores what it depends on. The last test needs
 * no frames, as it checks only how a key gets its name from its place and its sign.
 */
using System.Numerics;
using SDL;

namespace Pellan.Engine.Tests;

public class InputTests : GameTest
{
    /// <summary>Counts what it sees in frames and in physics steps.</summary>
    class Watcher : Component
    {
        /// <summary>
        /// The counts are never reset, so each assertion compares running totals since the watcher
        /// was added.
        /// </summary>
        public int frameDowns, frameUps, stepDowns, stepUps, stepHeld;

        public override void OnFrame()
        {
            // The lower-case name is deliberate: it must find the same key that is posted as "W".
            if (Input.Down("w")) frameDowns++;
            if (Input.Up("W")) frameUps++;
        }

        public override void OnPhysicsStep()
        {
            if (Input.Down("W")) stepDowns++;
            if (Input.Up("W")) stepUps++;
            if (Input.Held("W")) stepHeld++;
        }
    }

    /// <summary>
    /// In seconds: 5 ms, about 16.7 ms and 100 ms, so that physics steps fall both more rarely and
    /// more often than frames.
    /// </summary>
    static readonly double[] frameLengths = [1 / 200.0, 1 / 60.0, 0.1];

    [Fact]
    public void Each_press_is_seen_by_one_frame_and_one_step_at_any_frame_rate()
    {
        foreach (double length in frameLengths)
        {
            var watcher = new SceneObject("Watcher").Add<Watcher>();
            Frames(2, length);
            Input.Post(InputEvent.Down("W"));
            Frames(1, length);
            // A second Down without an Up between them must not count as a press, so the totals
            // below stay at 1.
            Input.Post(InputEvent.Down("W"));       // the keyboard repeats it
            Frames(30, length);
            Input.Post(InputEvent.Up("W"));
            Frames(30, length);
            Assert.Equal((1, 1, 1, 1), (watcher.frameDowns, watcher.frameUps, watcher.stepDowns, watcher.stepUps));
            // At the shortest frames W is down for 31 frames of 5 ms, about 0.155 s, and more than
            // five steps must fit into that.
            Assert.True(watcher.stepHeld > 5);

            // Both events are queued before the next frame, yet neither may be lost: all four
            // totals go from 1 to 2. The 30 frames that follow give the physics steps time to
            // catch up when frames are short.
            Input.Post(InputEvent.Down("W"));       // a tap within one frame
            Input.Post(InputEvent.Up("W"));
            Frames(30, length);
            Assert.Equal((2, 2, 2, 2), (watcher.frameDowns, watcher.frameUps, watcher.stepDowns, watcher.stepUps));
            DestroyNow(watcher.Object);
        }
    }

    [Fact]
    public void Movement_is_handed_out_once_and_wheel_notches_are_presses()
    {
        // Throws away movement that is still waiting, because the sum below would include it.
        Input.TakeMovement();
        Input.Post(InputEvent.Move(new(3, 1)));
        Frames();
        Input.Post(InputEvent.Move(new(4, -1)));
        Input.Post(InputEvent.Wheel(-2));
        Frames();
        // Movement adds up over frames until someone takes it: (3, 1) + (4, -1) = (7, 0). Taking
        // it empties the sum, so the second call gets zero.
        Assert.Equal(new Vector2(7, 0), Input.TakeMovement());
        Assert.Equal(Vector2.Zero, Input.TakeMovement());
        // A negative wheel value counts as the key WheelDown. Unknown names and null simply answer
        // false.
        Assert.True(Input.Down("WheelDown") && !Input.Down("WheelUp") && !Input.Down("no such key") && !Input.Held(null));
        // A notch has no Up event; it lets go by itself after one frame.
        Frames();
        Assert.False(Input.Held("WheelDown"));
    }

    [Fact]
    public void On_a_phone_the_mouse_is_a_finger()
    {
        // The flag is static, so the finally block has to clear it even when an assertion fails.
        Input.IsPhone = true;
        try
        {
            Input.Post(InputEvent.Pointer(new(100, 50)));
            Input.Post(InputEvent.Down("MouseLeft"));
            Frames();
            // The pressed mouse becomes finger 0 at the pointer's place, without movement yet, and
            // the button itself no longer reads as held.
            Assert.Equal([new Touch(0, TouchPhase.Began, new(100, 50), default)], Input.Touches);
            Assert.False(Input.Held("MouseLeft"));
            Input.Post(InputEvent.Pointer(new(110, 50)));
            Frames();
            // The last value is the movement since the previous frame: 110 - 100 = 10.
            Assert.Equal([new Touch(0, TouchPhase.Moved, new(110, 50), new(10, 0))], Input.Touches);
            // No event arrives before this frame, so the finger stays in the list but turns
            // Stationary.
            Frames();
            Assert.Equal(TouchPhase.Stationary, Input.Touches[0].Phase);
            Input.Post(InputEvent.Up("MouseLeft"));
            Frames();
            Assert.Equal(TouchPhase.Ended, Input.Touches[0].Phase);

            Input.Post(InputEvent.Touch(3, TouchPhase.Began, new(5, 5)));       // comes and goes within a frame
            Input.Post(InputEvent.Touch(3, TouchPhase.Ended, new(5, 5)));
            Frames();
            // Began and Ended came together but are shown in two successive frames, so code that
            // looks once per frame sees both. Only after that does the finger leave the list.
            Assert.Equal(TouchPhase.Began, Assert.Single(Input.Touches).Phase);
            Frames();
            Assert.Equal(TouchPhase.Ended, Assert.Single(Input.Touches).Phase);
            Frames();
            Assert.Empty(Input.Touches);
        }
        finally { Input.IsPhone = false; }
    }

    /// <summary>On English, German, Swedish, Czech and French keyboards: the place, what stands there, and which key that is.</summary>
    [Theory]
    [InlineData(SDL_Scancode.SDL_SCANCODE_EQUALS, '=', "Plus"), InlineData(SDL_Scancode.SDL_SCANCODE_SLASH, '/', "Slash")]
    [InlineData(SDL_Scancode.SDL_SCANCODE_RIGHTBRACKET, '+', "Plus"), InlineData(SDL_Scancode.SDL_SCANCODE_SLASH, '-', "Minus")]
    [InlineData(SDL_Scancode.SDL_SCANCODE_MINUS, '+', "Plus"), InlineData(SDL_Scancode.SDL_SCANCODE_1, '+', "1")]
    [InlineData(SDL_Scancode.SDL_SCANCODE_6, '-', "6"), InlineData(SDL_Scancode.SDL_SCANCODE_W, 'z', "W")]
    public void Letters_and_digits_go_by_their_place_and_signs_by_what_the_key_shows(SDL_Scancode place, int sign, string name) =>
        Assert.Equal(name, KeyNames.Of(place, (SDL_Keycode)sign));
}
