using System.Numerics;

namespace Pellan.Engine;

// Fingers on the screen. One that comes and goes within a frame is seen to begin in this frame and to end in the next.
public static partial class Input
{
    const int MouseFinger = 0;

    static readonly List<Touch> touches = [];
    static readonly List<int> lifted = [];      // fingers that began and ended in the same frame
    static bool mouseTouches;

    public static IReadOnlyList<Touch> Touches => touches;

    static void AgeTouches()
    {
        touches.RemoveAll(static t => t.Phase == TouchPhase.Ended);
        for (int i = 0; i < touches.Count; i++)
        {
            var phase = lifted.Contains(touches[i].Finger) ? TouchPhase.Ended : TouchPhase.Stationary;
            touches[i] = touches[i] with { Phase = phase, Movement = default };
        }
        lifted.Clear();
    }

    static void Apply(int finger, TouchPhase phase, Vector2 position)
    {
        int i = touches.Count - 1;
        while (i >= 0 && (touches[i].Finger != finger || touches[i].Phase == TouchPhase.Ended)) i--;
        if (phase == TouchPhase.Began)
        {
            if (i < 0) touches.Add(new(finger, phase, position, default));
            return;
        }
        if (i < 0) return;
        var known = touches[i];
        if (known.Phase == TouchPhase.Began)
        {
            touches[i] = known with { Position = position };
            if (phase == TouchPhase.Ended) lifted.Add(finger);
        }
        else touches[i] = new(finger, phase, position, known.Movement + position - known.Position);
    }

    /// <summary>On a phone the mouse is a finger that touches while its left button is down.</summary>
    static InputEvent AsTouch(in InputEvent e)
    {
        bool button = e.Kind is InputKind.Down or InputKind.Up && e.Text.Equals("MouseLeft", StringComparison.OrdinalIgnoreCase);
        if (button)
        {
            mouseTouches = e.Kind == InputKind.Down;
            return InputEvent.Touch(MouseFinger, mouseTouches ? TouchPhase.Began : TouchPhase.Ended, Pointer);
        }
        return e.Kind == InputKind.Pointer && mouseTouches ? InputEvent.Touch(MouseFinger, TouchPhase.Moved, e.Value) : e;
    }
}
