using System.Numerics;

namespace Pellan.Engine;

/// <summary>Shows a part of something larger, which can be dragged and wheeled. Put a Mask on the same object.</summary>
public sealed class ScrollView : UiComponent, IPointerDrag, IPointerUp, IPointerWheel
{
    const float DragStart = 8, WheelStep = 60;      // units
    const float Friction = 5;                       // share of the speed lost a second

    Vector2 speed, dragged;
    bool scrolling, moved;

    /// <summary>What is scrolled: an element that hangs from the upper left corner of this one.</summary>
    public SceneObject Content;
    /// <summary>Shows which part is seen: an element that is placed along its parent.</summary>
    public SceneObject Bar;
    public bool Vertical = true;
    public bool Horizontal;

    /// <summary>How far the content has been moved up and to the left, from nothing to what sticks out.</summary>
    public Vector2 Offset
    {
        get
        {
            var place = Content.UiRect.AnchoredPosition;
            return new(-place.X, place.Y);
        }
        set
        {
            var within = Vector2.Clamp(value, Vector2.Zero, Hidden);
            var place = Content.UiRect.AnchoredPosition;
            Content.UiRect.AnchoredPosition = new(Horizontal ? -within.X : place.X, Vertical ? within.Y : place.Y);
        }
    }

    /// <summary>How much of the content does not fit.</summary>
    public Vector2 Hidden
    {
        get
        {
            var rest = Vector2.Max(Vector2.Zero, Content.UiRect.Size - UiRect.Size);
            return new(Horizontal ? rest.X : 0, Vertical ? rest.Y : 0);
        }
    }

    public void OnPointerDrag(PointerEvent e)
    {
        if (!Content || !UiRect.ToLocal(e.Position, e.Camera, out var to)) return;
        if (!UiRect.ToLocal(e.Position - e.Movement, e.Camera, out var from)) return;
        var movement = (to - from) * new Vector2(-1, 1);
        dragged += movement;
        if (!scrolling && dragged.Length() < DragStart) return;
        scrolling = moved = true;
        e.CancelClick();
        Offset += movement;
        speed = movement / Math.Max(0.001f, Time.RealDelta);
    }

    public void OnPointerUp(PointerEvent e) => EndDrag();

    public void OnPointerWheel(PointerEvent e)
    {
        if (Content) Offset -= (Vertical ? Vector2.UnitY : Vector2.UnitX) * (e.Wheel * WheelStep);
    }

    public override void OnFrame()
    {
        if (!Content) return;
        if (scrolling)
        {
            if (!moved) speed = default;            // it rests before it is let go
            moved = false;
        }
        else
        {
            Offset += speed * Time.RealDelta;       // stays within the content, also when that has shrunk
            speed *= Math.Max(0, 1 - Friction * Time.RealDelta);
            if (speed.Length() < 5) speed = default;
        }
        if (Bar) ShowBar();
    }

    void EndDrag() => (scrolling, dragged) = (false, default);

    void ShowBar()
    {
        float whole = Math.Max(1, Content.UiRect.Size.Y), seen = Math.Min(1, UiRect.Size.Y / whole), from = 1 - Offset.Y / whole;
        Bar.SetActive(seen < 1);
        Bar.UiRect.AnchorMin = new(Bar.UiRect.AnchorMin.X, Math.Max(0, from - seen));
        Bar.UiRect.AnchorMax = new(Bar.UiRect.AnchorMax.X, from);
    }
}
