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
    /// <summary>Its lower right corner as it was authored, in pixels.</summary>
    [NotStored] public Vector2 bgImageStartPosition;

    /// <summary>The half of the screen on which the pad may lie, in pixels.</summary>
    protected abstract (float from, float to) Range { get; }
    /// <summary>The corner of the screen that it holds on to.</summary>
    protected abstract Vector2 ScreenCorner { get; }

    /// <summary>Its lower right corner, in pixels.</summary>
    Vector2 Corner => Object.Position.xy();
    Vector2 Pixels => Object.UiRect.Size * Object.WorldScale.xy();

    public override void OnFirstFrame()
    {
        var pad = Get<Image>();
        var knob = Object.Children.Count > 0 ? Object.Children[0].Get<Image>() : null;
        if (!pad) Log.Error("There is no joystick image attached to this script.");
        else if (!knob) Log.Error("There is no joystick handle image attached to this script.");
        else
        {
            (bgImage, joystickKnobImage) = (pad, knob);
            hangByCorner();
        }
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
        if (outside && !joystickStaysInFixedPosition) moveCornerTo(Corner + e.Movement);
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        inputVector = Vector2.Zero;
        if (joystickKnobImage) joystickKnobImage.UiRect.AnchoredPosition = Vector2.Zero;
    }

    public override void OnDisable() => OnPointerUp(null);

    public bool covers(Vector2 point) => new Rect(Corner.X - Pixels.X, Corner.Y, Pixels.X, Pixels.Y).Contains(point);

    /// <summary>As near to the point as its half of the screen allows.</summary>
    public void centerOn(Vector2 point) => moveCornerTo(point + Pixels * new Vector2(0.5f, -0.5f));

    void hangByCorner()
    {
        var rect = Object.UiRect;
        Span<Vector3> corners = stackalloc Vector3[4];
        rect.Corners(corners);
        bgImageStartPosition = corners[3].xy();
        var size = rect.Size;
        (rect.Pivot, rect.AnchorMin, rect.AnchorMax, rect.SizeDelta) = (Vector2.UnitX, ScreenCorner, ScreenCorner, size);
        Object.Position = corners[3];
    }

    void moveCornerTo(Vector2 corner)
    {
        var (from, to) = Range;
        Object.Position = new(Vector2.Clamp(corner, new(from + Pixels.X, 0), new(to, Screen.Height - Pixels.Y)), 0);
    }
}
