/*
 * Keeps a number between two bounds and shows it by moving the anchors of a handle and a fill.
 * Pointer presses and drags go through TakeFrom, which turns the place on the track into a number
 * and sets Value. Value limits and rounds it, and only a real change is shown and told to OnChange
 * and Changed. Changes to the bounds end up in Value as well.
 */
using System.Numerics;

namespace Pellan.Engine;

/// <summary>A number between two bounds, chosen by pressing or dragging.</summary>
public sealed class Slider : Widget, IPointerDrag
{
    /// <summary>
    /// The last value asked for is kept as it was given, beside the limited one in use.
    /// </summary>
    float min, max = 1, number, asked;
    bool whole;

    /// <summary>Moves along this element's parent.</summary>
    public SceneObject Handle;
    /// <summary>Covers its parent as far as the handle.</summary>
    public SceneObject Fill;
    public Call[] OnChange = [];

    public event Action<float> Changed;

    [Stored] public float Min { get => min; set => SetBounds(value, max, whole); }
    [Stored] public float Max { get => max; set => SetBounds(min, value, whole); }
    /// <summary>Whole numbers only.</summary>
    [Stored] public bool Whole { get => whole; set => SetBounds(min, max, value); }

    /// <summary>Always within the bounds. Raises the event when it changes.</summary>
    [Stored] public float Value
    {
        get => number;
        set
        {
            asked = value;
            float within = Within(value);
            if (within == number) return;
            number = within;
            ShowValue();
            Invoke(OnChange);
            Changed?.Invoke(number);
        }
    }

    /// <summary>
    /// 0 when the bounds leave no span, which also avoids dividing by zero.
    /// </summary>
    float Share => max > min ? (number - min) / (max - min) : 0;

    public override void OnEnable()
    {
        base.OnEnable();
        ShowValue();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        TakeFrom(e);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        // Told once on release, not for each step of a drag.
        if (Interactable) TellUsed();
    }

    public void OnPointerDrag(PointerEvent e) => TakeFrom(e);

    void TakeFrom(PointerEvent e)
    {
        var track = Handle && Handle.Parent ? Handle.Parent.UiRect : UiRect;
        if (!Interactable || !track.ToLocal(e.Position, e.Camera, out var point)) return;
        // From 0 to 10, a point at 0.26 of the track gives 2.6, or 3 with whole numbers.
        Value = min + (max - min) * Math.Clamp((point.X - track.Area.X) / Math.Max(1, track.Area.Width), 0, 1);
    }

    void SetBounds(float min, float max, bool whole)
    {
        (this.min, this.max, this.whole) = (min, max, whole);
        // A value of 50 under the bounds 0 and 1 becomes 1; when Max then turns 100, the 50
        // returns.
        Value = asked;          // data may give the value before its bounds
        // The share moves even if the number stays: 5 is half of 10 but a quarter of 20.
        ShowValue();
    }

    float Within(float value)
    {
        // If max lies below min, min wins; Math.Clamp would throw there.
        value = Math.Min(Math.Max(value, min), Math.Max(min, max));
        return whole ? MathF.Round(value) : value;
    }

    void ShowValue()
    {
        if (Handle && Handle.UiRect)
        {
            Handle.UiRect.AnchorMin = new(Share, Handle.UiRect.AnchorMin.Y);
            Handle.UiRect.AnchorMax = new(Share, Handle.UiRect.AnchorMax.Y);
        }
        if (Fill && Fill.UiRect) Fill.UiRect.AnchorMax = new(Share, Fill.UiRect.AnchorMax.Y);
    }
}
