using System.Numerics;

namespace Pellan.Engine;

// How size and place come about. A rectangle that is unsettled has only unsettled ones below it, so that marking stops early
// and asking settles just the way up to the canvas.
public sealed partial class UiRect
{
    Vector2 size, reference;            // the reference point between the anchors, seen from the parent's pivot
    Vector2 ownSize = new(100);         // as somebody chose it; a layout above may have given it another one
    Vector3? ownScale;                  // of a canvas that fills the screen now, but may stand in the world later
    bool unsettled = true;

    internal Canvas Canvas;
    internal LayoutGroup Group;
    internal LayoutElement Element;
    internal ContentFit Fit;
    internal IHasContentSize Content;

    UiRect Above => (object)Object.Parent == null ? null : Object.Parent.UiRect;

    internal void Settle()
    {
        if (!unsettled) return;
        var above = Above;
        if (above)
        {
            above.Settle();
            if (above.Group) above.Group.Arrange();
        }
        unsettled = false;
        var before = size;
        if (Canvas && Canvas.FillsScreen) FillScreen();
        else
        {
            var room = above ? above.size : default;
            if (Fit) FitContent(room * (anchorMax - anchorMin));
            size = room * (anchorMax - anchorMin) + sizeDelta;
            reference = room * (anchorMin + (anchorMax - anchorMin) * pivot) - (above ? above.pivot * room : default);
            Object.PlaceRect(new(reference + anchoredPosition, depth), ownScale ?? Object.RawLocalScale);
            ownScale = null;
        }
        if (size != before && Group) Group.Forget();
    }

    /// <summary>A layout above puts the element here, seen from the parent's lower left corner.</summary>
    internal void PutAt(Rect place, Vector2 room)
    {
        var span = anchorMax - anchorMin;
        sizeDelta = place.Size - room * span;
        anchoredPosition = place.Position + pivot * place.Size - room * (anchorMin + span * pivot);
    }

    /// <summary>What the element would like to have, whatever it has got.</summary>
    internal float PreferredWidth =>
        Element && Element.PreferredWidth >= 0 ? Element.PreferredWidth
        : Math.Max(Element ? Element.MinWidth : 0, Content != null ? Content.ContentWidth : ownSize.X);

    internal float PreferredHeight(float width) =>
        Element && Element.PreferredHeight >= 0 ? Element.PreferredHeight
        : Math.Max(Element ? Element.MinHeight : 0, Content != null ? Content.ContentHeight(width) : ownSize.Y);

    /// <summary>The element asks its layout for another size than before.</summary>
    internal void ContentChanged()
    {
        if (Fit) Unsettle();
        var above = Above;
        if (above && above.Group) above.Group.Invalidate();
    }

    /// <summary>What no longer follows the content gets back the size that was chosen for it.</summary>
    internal void FitChanged()
    {
        sizeDelta = ownSize;
        ContentChanged();
    }

    /// <summary>The canvas must be drawn anew.</summary>
    internal void Redraw()
    {
        Canvas top = null;
        for (var at = this; at; at = at.Above)
            if (at.Canvas) top = at.Canvas;
        if (top) top.Changed = true;
    }

    internal void Unsettle()
    {
        if (unsettled) return;
        unsettled = true;
        Object.MarkStale();
        var children = Object.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].UiRect) children[i].UiRect.Unsettle();
    }

    void Reshape()
    {
        Unsettle();
        ContentChanged();
        Redraw();
    }

    /// <summary>Only the place has changed, nothing below looks different.</summary>
    void Shift()
    {
        if (!unsettled) Object.PlaceRect(new(reference + anchoredPosition, depth));
        Object.MarkStale();
        ContentChanged();
        Redraw();
    }

    void FillScreen()
    {
        float scale = Canvas.ScaleFactor;
        size = Screen.Size / scale;
        ownScale ??= Object.RawLocalScale;
        Object.PlaceRect(new(pivot * Screen.Size, 0), new Vector3(scale));
    }

    void FitContent(Vector2 span)
    {
        if (Fit.Width) sizeDelta.X = PreferredWidth - span.X;
        if (Fit.Height) sizeDelta.Y = PreferredHeight(span.X + sizeDelta.X) - span.Y;
    }

    // What the scene object tells.

    internal override void Attached()
    {
        if (Object.UiRect) DestroyNow(Object.UiRect);      // one that was made in place, before data brought its own
        Object.UiRect = this;
        var place = Object.RawLocalPosition;
        (anchoredPosition, depth) = (new(place.X, place.Y), place.Z);
        FindParts();
        foreach (var child in Object.Children) GiveRects(child);
        Object.MarkStale();
    }

    internal override void Remove()
    {
        base.Remove();
        if (ReferenceEquals(Object.UiRect, this)) Object.UiRect = null;
    }

    /// <summary>Takes note of the components on the object that have a say in sizes.</summary>
    internal void FindParts()
    {
        (Canvas, Group, Element, Fit, Content) = (null, null, null, null, null);
        for (int i = 0; i < Object.Components.Count; i++)
        {
            var part = Object.Components[i];
            if (!part) continue;
            if (part is Canvas canvas) Canvas = canvas;
            else if (part is LayoutElement element && !Element) Element = element;
            else if (part is ContentFit fit) Fit = fit;
            if (part is LayoutGroup group) Group = group;
            if (part is IHasContentSize content) Content = content;
        }
        if (unsettled) ContentChanged();
        else Reshape();
    }

    /// <summary>Somebody wrote the object's position: the anchored position follows.</summary>
    internal void TakeOverPosition(Vector3 local)
    {
        anchoredPosition = new Vector2(local.X, local.Y) - reference;
        depth = local.Z;
        ContentChanged();
    }

    /// <summary>The object is switched on or off, or leaves its parent: its neighbours may move up.</summary>
    internal void ComesOrGoes()
    {
        ContentChanged();
        Redraw();
    }

    /// <summary>The object has another parent or another place among its siblings. Below an element everything has a rectangle.</summary>
    internal static void FamilyChanged(SceneObject o)
    {
        var parent = o.Parent;
        if (!parent || !parent.UiRect)
        {
            if (o.UiRect) o.UiRect.Reshape();
            return;
        }
        GiveRects(o);
        o.UiRect.Reshape();
    }

    static void GiveRects(SceneObject o)
    {
        if (!o.UiRect) o.AttachQuietly(new UiRect());
        foreach (var child in o.Children) GiveRects(child);
    }
}
