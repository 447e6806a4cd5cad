using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// The rectangle of an interface element. Its anchors hold on to the parent's rectangle, its pivot is the object's own origin.
/// All values agree with one another at any moment: size and place are worked out when somebody asks.
/// </summary>
public sealed partial class UiRect : Component
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), anchoredPosition, sizeDelta = new(100);
    Anchor anchor = Anchor.Center;
    float depth;

    /// <summary>
    /// Sets anchors and pivot at once. Along a side, the element becomes as long as its parent. Write it before the other values.
    /// </summary>
    [Stored] public Anchor Anchor
    {
        get => anchor;
        set
        {
            if (value == anchor) return;
            if (value != Anchor.Free)
            {
                var (min, max) = Anchors.Of(value);
                var wasWide = anchorMax - anchorMin;
                (anchorMin, anchorMax, pivot) = (min, max, (min + max) / 2);
                if (max.X > min.X && wasWide.X == 0) sizeDelta.X = ownSize.X = 0;
                if (max.Y > min.Y && wasWide.Y == 0) sizeDelta.Y = ownSize.Y = 0;
                Reshape();
            }
            anchor = value;
        }
    }

    /// <summary>Lower left anchor in shares of the parent's size.</summary>
    [Stored] public Vector2 AnchorMin
    {
        get => anchorMin;
        set { if (anchorMin != value) { anchorMin = value; anchor = Anchor.Free; Reshape(); } }
    }

    /// <summary>Upper right anchor in shares of the parent's size.</summary>
    [Stored] public Vector2 AnchorMax
    {
        get => anchorMax;
        set { if (anchorMax != value) { anchorMax = value; anchor = Anchor.Free; Reshape(); } }
    }

    /// <summary>The object's origin in shares of the own size: the element is placed, turned and scaled about it.</summary>
    [Stored] public Vector2 Pivot
    {
        get => pivot;
        set { if (pivot != value) { pivot = value; Reshape(); } }
    }

    /// <summary>How much larger the element is than the space between its anchors. With both anchors in one point, its size.</summary>
    [Stored] public Vector2 SizeDelta
    {
        get { Settle(); return sizeDelta; }
        set
        {
            if (ownSize == value && (sizeDelta == value || IsSizedByOthers)) return;
            ownSize = sizeDelta = value;
            Reshape();
        }
    }

    /// <summary>The pivot's place, from its reference point between the anchors.</summary>
    [Stored] public Vector2 AnchoredPosition
    {
        get { Settle(); return anchoredPosition; }
        set { if (AnchoredPosition != value) { anchoredPosition = value; Shift(); } }
    }

    /// <summary>The same with the distance from the canvas.</summary>
    public Vector3 AnchoredPosition3D
    {
        get => new(AnchoredPosition, depth);
        set { if (AnchoredPosition3D != value) { (anchoredPosition, depth) = (new(value.X, value.Y), value.Z); Shift(); } }
    }

    /// <summary>The lower left corner, from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - sizeDelta * pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The upper right corner, from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + sizeDelta * (Vector2.One - pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>Present size in units of the canvas.</summary>
    public Vector2 Size { get { Settle(); return size; } }

    /// <summary>What its content or its own layout would like to have.</summary>
    public Vector2 PreferredSize => new(PreferredWidth, PreferredHeight(PreferredWidth));

    /// <summary>The rectangle as seen from the pivot.</summary>
    public Rect Area { get { Settle(); return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y); } }

    /// <summary>The middle, in the world.</summary>
    public Vector2 Center
    {
        get
        {
            var middle = Object.Point(new(Area.Center, 0));
            return new(middle.X, middle.Y);
        }
    }

    /// <summary>
    /// Lower left, upper left, upper right, lower right corner in the world: in pixels on a canvas that fills the screen.
    /// </summary>
    public void Corners(Span<Vector3> corners)
    {
        var area = Area;
        var toWorld = Object.LocalToWorld;
        corners[0] = Vector3.Transform(new(area.X, area.Y, 0), toWorld);
        corners[1] = Vector3.Transform(new(area.X, area.Top, 0), toWorld);
        corners[2] = Vector3.Transform(new(area.Right, area.Top, 0), toWorld);
        corners[3] = Vector3.Transform(new(area.Right, area.Y, 0), toWorld);
    }

    /// <summary>
    /// A point of the screen as seen from the pivot. Canvases in the world need the camera; false when it does not see them.
    /// </summary>
    public bool ToLocal(Vector2 screen, Camera camera, out Vector2 local)
    {
        var toLocal = Object.WorldToLocal;
        var from = Vector3.Transform(new(screen, 0), toLocal);
        if (camera)
        {
            var ray = camera.ScreenRay(screen);
            from = Vector3.Transform(ray.Origin, toLocal);
            var way = Vector3.TransformNormal(ray.Direction, toLocal);
            float distance = way.Z == 0 ? -1 : -from.Z / way.Z;
            if (distance < 0) { local = default; return false; }
            from += way * distance;
        }
        local = new(from.X, from.Y);
        return true;
    }

    /// <summary>What code asks for is then only a wish.</summary>
    bool IsSizedByOthers => Fit || Above && Above.Group && Above.Group.Enabled;

    void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + (max - min) * pivot;
    }
}
