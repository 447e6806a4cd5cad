/*
 * Joins three on-screen pads: one for moving, one for looking, and one for looking and firing.
 * When a finger lands, the pad of that half is brought under it and shown; when the same finger
 * lifts, the pad hides again unless it is to stay visible. Other code reads the directions through
 * getLeftInput and getRightInput. The firing pad is read in each physics step and turned into key
 * events for Attack.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Lets the joysticks come to where a thumb lands, and adds a second pad on the right that fires while it is pressed.</summary>
public class DualJoystickTouchContoller : Published<DualJoystickTouchContoller>
{
    const string NoLeftScript = "There is no LeftJoystick script attached to the Left Joystick game object.";
    const string NoRightScript = "There is no RightJoystick script attached to Right Joystick game object.";
    const string NoLeftKnob = "There is no left joystick handle image attached to this script.";
    const string NoRightKnob = "There is no right joystick handle attached to this script.";

    public static LeftJoystick leftJoystick;
    public static RightJoystick rightJoystick, rightJoystickShoot;

    /// <summary>The pad that moves the player.</summary>
    public Image leftJoystickBackgroundImage;
    /// <summary>The pad that turns the view.</summary>
    public Image rightJoystickBackgroundImage;
    /// <summary>The pad that turns the view and fires.</summary>
    public Image rightJoystickBackgroundImageShoot;
    /// <summary>Otherwise it shows only under a thumb.</summary>
    public bool leftJoystickAlwaysVisible;
    /// <summary>Otherwise it shows only under a thumb.</summary>
    public bool rightJoystickAlwaysVisible;

    [NotStored] public Image leftJoystickHandleImage, rightJoystickHandleImage, rightJoystickHandleImageShoot;
    /// <summary>
    /// The last finger to land on each side, -1 before the first. OnFrame compares them with ended
    /// touches to know which pad to hide.
    /// </summary>
    [NotStored] public int leftSideFingerID = -1, rightSideFingerID = -1;
    [NotStored] public bool bWasPressedShoot;

    public override void OnEnable() => Interface.FingerLands += onFingerLands;

    public override void OnDisable()
    {
        Interface.FingerLands -= onFingerLands;
        // Lets go of Attack if it was held; with no further physics steps here, nothing else would
        // send the key up.
        fire(false);
    }

    public override void OnFirstFrame()
    {
        leftJoystick = joystickOn<LeftJoystick>(leftJoystickBackgroundImage, NoLeftScript);
        rightJoystick = joystickOn<RightJoystick>(rightJoystickBackgroundImage, NoRightScript);
        rightJoystickShoot = joystickOn<RightJoystick>(rightJoystickBackgroundImageShoot, NoRightScript);
        leftJoystickHandleImage = knobOf(leftJoystickBackgroundImage, NoLeftKnob);
        rightJoystickHandleImage = knobOf(rightJoystickBackgroundImage, NoRightKnob);
        rightJoystickHandleImageShoot = knobOf(rightJoystickBackgroundImageShoot, NoRightKnob);
        showLeft(leftJoystickAlwaysVisible);
        showRight(rightJoystickAlwaysVisible);
        // The firing pad stays in view in either case; only its knob heeds the setting.
        show(rightJoystickBackgroundImageShoot, true);
        show(rightJoystickHandleImageShoot, rightJoystickAlwaysVisible);
    }

    public override void OnPhysicsStep() => fire(isPressed(rightJoystickShoot));

    void fire(bool pressed)
    {
        var listener = PlayerInputListener.Singleton;
        // Returns before bWasPressedShoot changes, so a press that begins without a listener still
        // sends its key down once there is one.
        if (!listener) return;
        // Down and up are sent only on a change, held on each pressed step. Released, pressed,
        // pressed, released gives nothing, then down and held, then held, then up.
        if (pressed && !bWasPressedShoot) listener.onKeyDown(ButtonAction.Attack);
        if (!pressed && bWasPressedShoot) listener.onKeyUp(ButtonAction.Attack);
        if (pressed) listener.onKeyHeld(ButtonAction.Attack);
        bWasPressedShoot = pressed;
    }

    /// <summary>A touch ends in one frame, which need not have a physics step.</summary>
    public override void OnFrame()
    {
        var touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
        {
            if (touches[i].Phase != TouchPhase.Ended) continue;
            // Compared by finger, so lifting the thumb that looks does not hide the pad that
            // moves.
            if (touches[i].Finger == leftSideFingerID) showLeft(leftJoystickAlwaysVisible);
            if (touches[i].Finger == rightSideFingerID) showRight(rightJoystickAlwaysVisible);
        }
    }

    public static Vector2 getLeftInput() => leftJoystick ? leftJoystick.GetInputDirection() : Vector2.Zero;

    /// <summary>
    /// The plain pad goes first when both are pressed. The directions are not added.
    /// </summary>
    public static Vector2 getRightInput() =>
        isPressed(rightJoystick) ? rightJoystick.GetInputDirection() :
        isPressed(rightJoystickShoot) ? rightJoystickShoot.GetInputDirection() : Vector2.Zero;

    /// <summary>The pad is under the thumb in time to take its press.</summary>
    void onFingerLands(int finger, Vector2 point)
    {
        // On a screen 1280 wide, x 639 is left and 641 right; exactly 640 belongs to neither side.
        if (point.X < Screen.Width / 2)
        {
            leftSideFingerID = finger;
            // The finger is noted even when it misses a fixed pad; the pad is shown only when it
            // is met.
            if (meets(leftJoystick, point)) showLeft(true);
        }
        else if (point.X > Screen.Width / 2)
        {
            rightSideFingerID = finger;
            if (meets(rightJoystick, point)) showRight(true);
        }
    }

    static bool meets(OnScreenJoystick pad, Vector2 thumb)
    {
        // The pad fills bgImage in its own first frame and only if it has a knob; until then it
        // cannot be met.
        if (!pad || !pad.bgImage) return false;
        // A fixed pad must be hit; a free one moves under the thumb and so is met by any touch in
        // its half.
        if (pad.joystickStaysInFixedPosition) return pad.covers(thumb);
        pad.centerOn(thumb);
        return true;
    }

    static bool isPressed(RightJoystick pad) => pad && pad.bNowPressed;

    void showLeft(bool visible)
    {
        show(leftJoystickBackgroundImage, visible);
        show(leftJoystickHandleImage, visible);
    }

    void showRight(bool visible)
    {
        show(rightJoystickBackgroundImage, visible);
        show(rightJoystickHandleImage, visible);
    }

    static void show(Image image, bool visible)
    {
        if (image) image.Enabled = visible;
    }

    static T joystickOn<T>(Image pad, string complaint) where T : OnScreenJoystick
    {
        var joystick = pad ? pad.Get<T>() : null;
        if (!joystick) Log.Error(complaint);
        return joystick;
    }

    static Image knobOf(Image pad, string complaint)
    {
        // The knob must be the first child of the pad. Without one the complaint is logged and
        // null returned, which show tolerates.
        var knob = pad && pad.Object.Children.Count > 0 ? pad.Object.Children[0].Get<Image>() : null;
        if (!knob) Log.Error(complaint);
        return knob;
    }
}
