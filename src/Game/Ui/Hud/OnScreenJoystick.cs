using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// A pad with a knob, its first child, for one thumb. When the thumb leaves the pad's circle, the pad follows it
/// within its half of the screen.
/// </summary>
public abstract class OnScreenJoystick : Component, IPointerDown, IPointerUp, IPointerDrag
{
    public bool joystickStaysInFixedPosition;
    /// <summary>The knob travels the pad's size divided by this.</summary>
    public int joystickHandleDistance = 4;

    [NotStored] public Image bgImage, joystickKnobImage;
    [NotStored] public Vector2 inputVector, unNormalizedInput;

    /// <summary>The half of the screen on which the pad may lie, in pixels.</summary>
    protected abstract (float from, float to) Range { get; }

    public override void OnFirstFrame()
    {
        var pad = Get<Image>();
        var knob = Object.Children.Count > 0 ? Object.Children[0].Get<Image>() : null;
        if (!pad) Log.Error("There is no joystick image attached to this script.");
        else if (!knob) Log.Error("There is no joystick handle image attached to this script.");
        else (bgImage, joystickKnobImage) = (pad, knob);
    }

    public Vector2 GetInputDirection() => inputVector;

    public virtual void OnPointerDown(PointerEvent e) => OnPointerDrag(e);

    public void OnPointerDrag(PointerEvent e)
    {
        if (!bgImage || !Object.UiRect.ToLocal(e.Position, e.Camera, out var point)) return;
        var pad = Object.UiRect.Area;
        unNormalizedInput = (point - pad.Center) / pad.Size * 2;
        bool outside = unNormalizedInput.LengthSquared() > 1;
        inputVector = outside ? Vector2.Normalize(unNormalizedInput) : unNormalizedInput;
        joystickKnobImage.UiRect.AnchoredPosition = inputVector * pad.Size / joystickHandleDistance;
        if (outside && !joystickStaysInFixedPosition) follow(e.Movement);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        inputVector = Vector2.Zero;
        if (joystickKnobImage) joystickKnobImage.UiRect.AnchoredPosition = Vector2.Zero;
    }

    public override void OnDisable() => OnPointerUp(null);

    void follow(Vector2 pixels)
    {
        var rect = Object.UiRect;
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.Corners(corners);
        var (from, to) = Range;
        float x = Math.Clamp(pixels.X, Math.Min(0, from - corners[0].X), Math.Max(0, to - corners[2].X));
        float y = Math.Clamp(pixels.Y, Math.Min(0, -corners[0].Y), Math.Max(0, Screen.Height - corners[2].Y));
        rect.AnchoredPosition += new Vector2(x, y) / Object.WorldScale.X;
    }
}
