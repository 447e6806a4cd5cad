using System.Numerics;

namespace Pellan.Engine;

public enum InputKind { Down, Up, Pointer, Move, Wheel, Text, Touch }

/// <summary>Something that a person did. The window, tests and replays hand them to Input.Post.</summary>
public readonly record struct InputEvent(
    InputKind Kind, string Text = null, Vector2 Value = default, int Finger = 0, TouchPhase Phase = default)
{
    /// <summary>
    /// A key or mouse button went down. Names: A to Z, 0 to 9, F1 to F12, Space, Return, Escape, Tab, Backspace, Delete, Insert, Home, End,
    /// PageUp, PageDown, Left, Right, Up, Down, Shift, Control, Alt, Plus, Minus, Comma, Period, Slash, Keypad0 to Keypad9,
    /// MouseLeft, MouseRight, MouseMiddle. Left and right Shift, Control and Alt share a name.
    /// </summary>
    public static InputEvent Down(string key) => new(InputKind.Down, key);
    public static InputEvent Up(string key) => new(InputKind.Up, key);
    /// <summary>The mouse stands here, in pixels from the lower left corner.</summary>
    public static InputEvent Pointer(Vector2 position) => new(InputKind.Pointer, Value: position);
    /// <summary>The mouse moved by so many pixels, right and up. Comes beside Pointer, and alone while the cursor is locked.</summary>
    public static InputEvent Move(Vector2 pixels) => new(InputKind.Move, Value: pixels);
    /// <summary>Notches away from the person; towards them is negative. Each acts as a press and release of WheelUp or WheelDown.</summary>
    public static InputEvent Wheel(int notches) => new(InputKind.Wheel, Value: new(0, notches));
    /// <summary>Typed characters, for input fields.</summary>
    public static InputEvent Typed(string text) => new(InputKind.Text, text);
    public static InputEvent Touch(int finger, TouchPhase phase, Vector2 position) => new(InputKind.Touch, null, position, finger, phase);
}
