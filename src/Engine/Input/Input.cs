using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// Keys, mouse and fingers: a snapshot for each frame. Inside a physics step the same questions answer for that step:
/// each press and release is seen by exactly one step.
/// </summary>
public static partial class Input
{
    struct Edges { public bool Down, Up; }

    sealed class Key
    {
        public bool Held;
        public Edges Frame, NextStep, Step;

        public Edges Now => Time.InPhysicsStep ? Step : Frame;
    }

    static readonly Dictionary<string, Key> keysByName = new(StringComparer.OrdinalIgnoreCase);
    static readonly List<Key> keys = [];
    static List<InputEvent> posted = [], events = [];
    static Vector2 movement;

    /// <summary>The game sees a phone: fingers instead of keys, and the mouse counts as one of them.</summary>
    public static bool IsPhone { get; set; }

    /// <summary>The window keeps the hidden cursor in place; only its movement counts. Nothing on the screen can be clicked then.</summary>
    public static bool CursorLocked { get; set; }
    /// <summary>A locked cursor is never seen.</summary>
    public static bool CursorVisible { get; set; } = true;

    /// <summary>Mouse or last finger, in pixels from the lower left corner.</summary>
    public static Vector2 Pointer { get; private set; }

    /// <summary>What happened since the last frame, in order.</summary>
    internal static IReadOnlyList<InputEvent> Events => events;

    /// <summary>Takes effect at the start of the next frame.</summary>
    public static void Post(InputEvent e) => posted.Add(e);

    /// <summary>Lets go of everything held: the window lost the keyboard.</summary>
    public static void ReleaseAll()
    {
        foreach (var (name, key) in keysByName)
            if (key.Held) Post(InputEvent.Up(name));
    }

    /// <summary>Whether any keyboard or mouse can have a key of this name.</summary>
    public static bool Knows(string key) => KeyNames.Has(key);

    /// <summary>Went down in this frame or step. Letter case does not matter, unknown names are never down.</summary>
    public static bool Down(string key) => keysByName.TryGetValue(key ?? "", out var k) && k.Now.Down;
    public static bool Up(string key) => keysByName.TryGetValue(key ?? "", out var k) && k.Now.Up;
    /// <summary>Is down, or was for a moment.</summary>
    public static bool Held(string key) => keysByName.TryGetValue(key ?? "", out var k) && (k.Held || k.Now.Down);

    /// <summary>Is down at the end of what this frame knows.</summary>
    internal static bool IsHeldNow(string key) => keysByName.TryGetValue(key ?? "", out var k) && k.Held;

    /// <summary>Mouse movement in pixels, right and up, since somebody last took it.</summary>
    public static Vector2 TakeMovement()
    {
        var taken = movement;
        movement = default;
        return taken;
    }

    internal static void BeginFrame()
    {
        foreach (var key in keys) key.Frame = default;
        AgeTouches();
        (events, posted) = (posted, events);
        posted.Clear();
        for (int i = 0; i < events.Count; i++)
        {
            if (IsPhone) events[i] = AsTouch(events[i]);
            Apply(events[i]);
        }
    }

    internal static void BeginStep()
    {
        foreach (var key in keys) (key.Step, key.NextStep) = (key.NextStep, default);
    }

    static void Apply(in InputEvent e)
    {
        switch (e.Kind)
        {
            case InputKind.Down: Press(KeyOf(e.Text)); break;
            case InputKind.Up: Release(KeyOf(e.Text)); break;
            case InputKind.Pointer: Pointer = e.Value; break;
            case InputKind.Move: movement += e.Value; break;
            case InputKind.Wheel when e.Value.Y != 0:
                var notch = KeyOf(e.Value.Y > 0 ? "WheelUp" : "WheelDown");
                Press(notch);
                Release(notch);
                break;
            case InputKind.Touch:
                Pointer = e.Value;
                Apply(e.Finger, e.Phase, e.Value);
                break;
        }
    }

    static void Press(Key key)
    {
        if (key.Held) return;      // the keyboard repeats held keys
        key.Held = key.Frame.Down = key.NextStep.Down = true;
    }

    static void Release(Key key)
    {
        if (!key.Held) return;
        key.Held = false;
        key.Frame.Up = key.NextStep.Up = true;
    }

    static Key KeyOf(string name)
    {
        if (keysByName.TryGetValue(name, out var key)) return key;
        keysByName[name] = key = new();
        keys.Add(key);
        return key;
    }
}
