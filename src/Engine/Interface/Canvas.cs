using System.Numerics;
using System.Runtime.InteropServices;

namespace Pellan.Engine;

/// <summary>
/// The sheet that interface elements are drawn on: over the whole screen, in pixels from the lower left corner, or standing in the world.
/// It draws itself anew only when something on it changed.
/// </summary>
public sealed class Canvas : UiComponent
{
    static readonly List<Canvas> shown = [];        // lowest first

    readonly CanvasBatch batch = new();
    readonly List<Shown> graphics = [];
    int sortingOrder;
    bool inWorld;

    internal bool Changed = true;

    /// <summary>Higher ones lie on top, for the eye and for the pointer.</summary>
    [Stored] public int SortingOrder
    {
        get => sortingOrder;
        set
        {
            if (sortingOrder == value) return;
            batch.Order = sortingOrder = value;
            if (IsRunning) Sort();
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
            UiRect.Unsettle();
            Changed = true;
        }
    }

    /// <summary>Pixels to a unit. Canvases in the world have none: their text is made for this many.</summary>
    public float ScaleFactor
    {
        get
        {
            if (inWorld) return 2;
            var scaler = Object.Get<CanvasScaler>();
            return scaler ? scaler.Factor : 1;
        }
    }

    internal bool FillsScreen => !inWorld && !IsNested;
    internal static IReadOnlyList<Canvas> AllShown => shown;
    internal IReadOnlyList<Shown> Graphics => graphics;

    bool IsNested => Object.Parent && Object.Parent.UiRect;

    public override void OnEnable()
    {
        if (IsNested) return;       // the outer canvas draws it
        Changed = true;
        shown.Add(this);
        Sort();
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

    /// <summary>Brings the list of visible graphics, and the picture if there is a window, up to date.</summary>
    internal void Refresh()
    {
        if (!Changed) return;
        Changed = false;
        graphics.Clear();
        var area = inWorld ? new Rect(-1e6f, -1e6f, 2e6f, 2e6f) : new Rect(0, 0, Screen.Width, Screen.Height);
        var toCanvas = inWorld ? Object.WorldToLocal : Matrix4x4.Identity;
        Collect(Object, toCanvas, area);
        if (Interface.Draws) Paint(area);
    }

    void Collect(SceneObject o, in Matrix4x4 toCanvas, Rect clip)
    {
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

    void Paint(Rect area)
    {
        batch.World = inWorld ? Object : null;
        batch.Clear();
        var clip = area;
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(graphics))
        {
            if (!item.Graphic.MayStickOut && item.Bounds.Overlap(item.Clip) is { Width: <= 0 } or { Height: <= 0 }) continue;
            if (item.Clip != clip)
            {
                clip = item.Clip;
                batch.Clip(clip == area ? null : clip);
            }
            item.Graphic.Paint(batch, item.Placement);
        }
        batch.Clip(null);
    }

    static void Sort()
    {
        // Stable: among equals the one that was shown last lies on top.
        for (int i = 1; i < shown.Count; i++)
            for (int j = i; j > 0 && shown[j - 1].sortingOrder > shown[j].sortingOrder; j--)
                (shown[j - 1], shown[j]) = (shown[j], shown[j - 1]);
    }

    internal readonly record struct Shown(Graphic Graphic, Placement Placement, Rect Bounds, Rect Clip);
}
