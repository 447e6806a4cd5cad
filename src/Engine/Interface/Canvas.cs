using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>
/// The sheet that interface elements are drawn on: over the whole screen, in pixels from the lower left corner, or standing in the world.
/// It draws itself anew only when something on it changed. A canvas below another one is a part of that,
/// which an order above 0 lifts over the rest.
/// </summary>
public sealed class Canvas : UiComponent
{
    static readonly List<Canvas> shown = [];        // lowest first

    readonly CanvasBatch batch = new();
    readonly List<Shown> graphics = [];
    readonly List<SceneObject> raised = [];         // parts with an order of their own: they come last, and nothing around cuts them off
    int sortingOrder;
    bool inWorld, painted;

    internal bool Changed = true;

    /// <summary>Higher ones lie on top, for the eye and for the pointer.</summary>
    [Stored] public int SortingOrder
    {
        get => sortingOrder;
        set
        {
            if (sortingOrder == value) return;
            batch.Order = sortingOrder = value;
            if (shown.Remove(this)) Place();
        }
    }

    /// <summary>Stands where its object stands, one unit a metre, instead of filling the screen.</summary>
    [Stored] public bool InWorld
    {
        get => inWorld;
        set
        {
            if (inWorld == value) return;
            inWorld = value;
            if (shown.Remove(this)) Place();
            Rescaled();
        }
    }

    /// <summary>What the canvas is seen through: null when it fills the screen.</summary>
    internal Camera Camera => inWorld ? Camera.Main : null;

    /// <summary>Pixels to a unit. Canvases in the world have none: their text is made for this many.</summary>
    public float ScaleFactor
    {
        get
        {
            if (inWorld) return 2;
            var scaler = Get<CanvasScaler>();
            return scaler ? scaler.Factor : 1;
        }
    }

    internal bool FillsScreen => !inWorld && !IsNested;
    internal static List<Canvas> AllShown => shown;

    bool IsNested => Object.Parent && Object.Parent.UiRect;

    public override void OnEnable()
    {
        if (IsNested) return;       // the outer canvas draws it
        Changed = true;
        Place();
        CanvasBatch.Show(batch);
    }

    public override void OnDisable()
    {
        if (shown.Remove(this)) CanvasBatch.Hide(batch);
    }

    internal static void ScreenChanged()
    {
        foreach (var canvas in World.AllLoaded<Canvas>()) canvas.Rescaled();
    }

    internal void Rescaled()
    {
        UiRect.Unsettle();
        Changed = true;
    }

    /// <summary>What is visible, lowest first.</summary>
    internal List<Shown> Graphics
    {
        get
        {
            if (!Changed) return graphics;
            (Changed, painted) = (false, false);
            graphics.Clear();
            raised.Clear();
            var toCanvas = inWorld ? Object.WorldToLocal : Matrix4x4.Identity;
            Collect(Object, toCanvas, Everything);
            for (int i = 0; i < raised.Count; i++) Collect(raised[i], toCanvas, Everything);
            return graphics;
        }
    }

    /// <summary>The topmost object that takes hits at a point of the screen.</summary>
    internal SceneObject Hit(Vector2 point)
    {
        if (inWorld && !(Camera && UiRect.ToLocal(point, Camera, out point))) return null;
        var items = CollectionsMarshal.AsSpan(Graphics);
        for (int i = items.Length - 1; i >= 0; i--)
        {
            ref readonly var item = ref items[i];
            if (!item.Bounds.Contains(point) || !item.Graphic.TakesHits || !item.Clip.Contains(point)) continue;
            if (item.Placement.Hits(item.Graphic.UiRect.Area, point)) return item.Graphic.Object;
        }
        return null;
    }

    /// <summary>Makes the picture anew when something has changed.</summary>
    internal void Paint()
    {
        var items = CollectionsMarshal.AsSpan(Graphics);
        if (painted) return;
        painted = true;
        batch.World = inWorld ? Object : null;
        batch.Clear();
        var clip = Everything;
        foreach (ref readonly var item in items)
        {
            if (!item.Graphic.MayStickOut && item.Bounds.Overlap(item.Clip) is { Width: <= 0 } or { Height: <= 0 }) continue;
            if (item.Clip != clip)
            {
                clip = item.Clip;
                batch.Clip(clip == Everything ? null : clip);
            }
            item.Graphic.Paint(batch, item.Placement);
        }
        batch.Clip(null);
    }

    Rect Everything => inWorld ? new(-1e6f, -1e6f, 2e6f, 2e6f) : new(0, 0, Screen.Width, Screen.Height);

    void Collect(SceneObject o, in Matrix4x4 toCanvas, Rect clip)
    {
        if (o.UiRect.Canvas && !ReferenceEquals(o.UiRect.Canvas, this) && o.UiRect.Canvas.sortingOrder > 0 && !raised.Contains(o))
        {
            raised.Add(o);
            return;
        }
        var components = o.Components;
        var placement = default(Placement);
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] is not Graphic { IsRunning: true } graphic) continue;
            if (placement.Right == default) placement = new(inWorld ? o.LocalToWorld * toCanvas : o.LocalToWorld, inWorld ? 2 : 1);
            var bounds = placement.Bounds(o.UiRect.Area);
            if (graphic is Mask) clip = clip.Overlap(bounds);
            graphics.Add(new(graphic, placement, bounds, clip));
        }
        if (clip.Width <= 0 || clip.Height <= 0) return;
        var children = o.Children;
        for (int i = 0; i < children.Count; i++)
            if (children[i].ActiveSelf) Collect(children[i], toCanvas, clip);
    }

    /// <summary>The screen's lie over those in the world. Among equals the one that was shown last lies on top.</summary>
    void Place()
    {
        int place = shown.Count;
        while (place > 0 && shown[place - 1].LiesOver(this)) place--;
        shown.Insert(place, this);
    }

    bool LiesOver(Canvas other) => inWorld == other.inWorld ? sortingOrder > other.sortingOrder : other.inWorld;

    internal readonly record struct Shown(Graphic Graphic, Placement Placement, Rect Bounds, Rect Clip);
}
