/*
 * Posts touches to on-screen joysticks and checks where the pad appears, what steering it gives
 * and whether fire is held. xUnit makes a new instance for every case, so the constructor
 * registers the templates and clones the pads each time. Touch runs frames after posting its
 * event, so a check that follows sees the touch handled.
 */
using System.Numerics;

namespace Pellan.Game.Tests;

/// <summary>Pads that come to the thumb.</summary>
public class JoystickTests : FloorTest
{
    readonly DualJoystickTouchContoller pads;

    public JoystickTests()
    {
        Templates.Add("Pad", "{components: [Image], children: [{rect: [Center, 0, 0, 40, 40], components: [Image]}]}");
        Templates.Add("Pads", """
            components:
            - Canvas
            - DualJoystickTouchContoller:
                {leftJoystickBackgroundImage: Left, rightJoystickBackgroundImage: Right, rightJoystickBackgroundImageShoot: Shoot}
            children:
            - {name: Left, template: Pad, rect: [BottomLeft, 0, 0, 100, 100], components: [LeftJoystick]}
            - {name: Right, template: Pad, rect: [BottomRight, -200, 0, 100, 100], components: [RightJoystick]}
            - {name: Shoot, template: Pad, rect: [BottomRight, 0, 0, 100, 100], components: [RightJoystick]}
            """);
        pads = Templates.Get("Pads").Clone().Get<DualJoystickTouchContoller>();
        Frames(2);
    }

    static void Touch(TouchPhase phase, float x, float y)
    {
        Input.Post(InputEvent.Touch(1, phase, new(x, y)));
        Frames();
    }

    /// <summary>
    /// A pad is 100 wide and high, so a touch at (630, 10) centres it at (590, 50), with its right
    /// side on 640, where the other half begins. A pad that stays in place answers only a touch
    /// that lands on it, as (70, 70) does.
    /// </summary>
    [Theory]
    [InlineData(false, 300, 300, 300, 300, true)]
    [InlineData(false, 630, 10, 590, 50, true)]         // it stays on its half of the screen
    [InlineData(false, 640, 300, 50, 50, false)]
    [InlineData(true, 300, 300, 50, 50, false)]
    [InlineData(true, 70, 70, 50, 50, true)]
    public void The_pad_shows_under_the_thumb_and_steers_at_once(bool stays, float x, float y, float padX, float padY, bool shown)
    {
        var pad = pads.leftJoystickBackgroundImage;
        DualJoystickTouchContoller.leftJoystick.joystickStaysInFixedPosition = stays;
        Assert.False(pad.Enabled);
        Touch(TouchPhase.Began, x, y);
        Assert.Equal((new Vector2(padX, padY), shown), (pad.UiRect.Center, pad.Enabled));
        // An offset of 25 against half the pad's size, 50, gives 0.5. Where the first touch was
        // refused, the input stays zero even though (75, 50) lies on the resting pad.
        Touch(TouchPhase.Moved, padX + 25, padY);
        Assert.Equal(new Vector2(shown ? 0.5f : 0, 0), DualJoystickTouchContoller.getLeftInput());
        Touch(TouchPhase.Ended, padX + 25, padY);
        Assert.Equal((Vector2.Zero, false), (DualJoystickTouchContoller.getLeftInput(), pad.Enabled));
    }

    [Fact]
    public void The_shooting_pad_fires_while_it_is_pressed_and_shown()
    {
        Touch(TouchPhase.Began, Screen.Width - 50, 75);
        Assert.Equal((true, new Vector2(0, 0.5f)), (PlayerInputListener.bFireHeld, DualJoystickTouchContoller.getRightInput()));
        Touch(TouchPhase.Ended, Screen.Width - 50, 75);
        Assert.Equal((false, Vector2.Zero), (PlayerInputListener.bFireHeld, DualJoystickTouchContoller.getRightInput()));
        Touch(TouchPhase.Began, Screen.Width - 50, 75);
        Assert.True(PlayerInputListener.bFireHeld);
        // Neither an Ended event nor a frame follows, so hiding the pad must itself let go of the
        // trigger.
        pads.Object.SetActive(false);
        Assert.False(PlayerInputListener.bFireHeld);
    }
}
