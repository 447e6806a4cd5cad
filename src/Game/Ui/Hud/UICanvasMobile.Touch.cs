using System.Numerics;

namespace Pellan.Game;

// Fingers on the bare screen: the left half steers from wherever the thumb came down, the right half turns the view.
// Those who prefer joysticks choose them in the options.
public partial class UICanvasMobile
{
    const float LookPerPixel = 0.05f, MovePerPixel = 0.1f;

    public LeftJoystick leftJoystick;
    public RightJoystick rightJoystick;

    [NotStored] public Vector2 touch_delta_look, touch_delta_move;

    readonly Dictionary<int, Vector2> start_pos = [];       // by finger
    Vector2 lookOfStep;
    int lookStep = -1;

    /// <summary>Sideways and forward, no longer than 1.</summary>
    public Vector2 getMoveInput() => Settings.CACHED_InputModeMove != 0 ? leftJoystick.GetInputDirection() : touch_delta_move;

    /// <summary>Yaw and pitch since the physics step before: the same for all who ask in this one.</summary>
    public Vector2 getLookInput()
    {
        if (Settings.CACHED_InputModeAim != 0) return rightJoystick.GetInputDirection();
        if (lookStep != Time.StepCount) (lookStep, lookOfStep, touch_delta_look) = (Time.StepCount, touch_delta_look, Vector2.Zero);
        return lookOfStep;
    }

    void runScreenInput()
    {
        leftJoystick.setVisibleSafe(Settings.CACHED_InputModeMove == 1);
        rightJoystick.setVisibleSafe(Settings.CACHED_InputModeAim == 1);
        touch_delta_move = Vector2.Zero;
        if (PauseState.bPaused) touch_delta_look = Vector2.Zero;
        var look = Vector2.Zero;
        var touches = Input.Touches;
        for (int i = 0; i < touches.Count; i++)
        {
            var touch = touches[i];
            if (touch.Phase == TouchPhase.Began) start_pos[touch.Finger] = touch.Position;
            if (touch.Phase is not (TouchPhase.Moved or TouchPhase.Stationary)) continue;
            if (!start_pos.TryGetValue(touch.Finger, out var start)) continue;
            bool right = determineScreenSide(start);
            if (right != determineScreenSide(touch.Position)) continue;        // a thumb that strays over the middle does nothing
            if (right) look = touch.Movement * LookPerPixel;
            else touch_delta_move = limited((touch.Position - start) * MovePerPixel);
        }
        touch_delta_look += look;
    }

    /// <summary>Whether a point lies on the right half of the screen.</summary>
    static bool determineScreenSide(Vector2 point) => point.X > Screen.Width * 0.5f;

    static Vector2 limited(Vector2 v) => v.LengthSquared() > 1 ? Vector2.Normalize(v) : v;
}
