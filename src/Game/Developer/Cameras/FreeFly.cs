/*
 * Moves the object by the held keys, then turns it by the mouse, so a step still follows the
 * direction of the frame before. The speed lives on from frame to frame as long as any direction
 * key is held. The cursor key only shows or hides the cursor; flying and turning go on either way.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Flies where it looks, ever faster while a key is held.</summary>
public class FreeFly : Component
{
    public float initialSpeed = 10;             // metres a second
    public float increaseSpeed = 1.25f;         // metres a second more in each second
    public bool allowMovement = true;
    public bool allowRotation = true;
    public string forwardButton = "W";
    public string backwardButton = "S";
    public string rightButton = "D";
    public string leftButton = "A";
    public float cursorSensitivity = 0.025f;
    public bool cursorToggleAllowed = true;
    public string cursorToggleButton = "Escape";

    float currentSpeed;
    bool moving, togglePressed;

    public override void OnEnable()
    {
        if (cursorToggleAllowed) Input.CursorVisible = false;
    }

    public override void OnFrame()
    {
        if (allowMovement) move();
        if (allowRotation)
        {
            // With the default sensitivity, a pixel gives 0.04 * 359 * 0.025 = 0.359 degrees.
            var turn = MouseAxes.TakeMovement() * 359 * cursorSensitivity;
            Object.EulerAngles += new Vector3(-turn.Y, turn.X, 0);
        }
        bool held = Input.Held(cursorToggleButton);
        if (!cursorToggleAllowed) Input.CursorVisible = false;
        else if (held && !togglePressed) Input.CursorVisible = !Input.CursorVisible;
        // Remembered so that a held key flips the cursor once and not in every frame.
        togglePressed = held;
    }

    void move()
    {
        bool wasMoving = moving;
        moving = false;
        // CheckMove also sets moving, so this has to come before the speed is worked out. The ways
        // add up: forward and right together go 1.41 times as fast.
        var way = CheckMove(forwardButton, Object.Forward) + CheckMove(backwardButton, -Object.Forward)
            + CheckMove(rightButton, Object.Right) + CheckMove(leftButton, -Object.Right);
        // Starts at initialSpeed at once: 10 becomes 15 after 4 seconds. Changing keys without a
        // gap keeps the speed, and letting all go drops it to zero.
        currentSpeed = !moving ? 0 : wasMoving ? currentSpeed + increaseSpeed * Time.Delta : initialSpeed;
        Object.Position += way * currentSpeed * Time.Delta;
    }

    Vector3 CheckMove(string key, Vector3 way)
    {
        if (!Input.Held(key)) return Vector3.Zero;
        moving = true;
        return way;
    }
}
