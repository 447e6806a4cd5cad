/*
 * Turns named places on the parent into numbers and writes them to a rectangle. SetAnchor looks
 * its preset up in anchorsOf, while SetPivot calculates its own directly from the enum's number.
 * The remaining setters replace one component of a size or offset and keep the other, so they can
 * be called in any order.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Places on the parent, by the names that scripts know.</summary>
public enum AnchorPresets
{
    /// <summary>
    /// The first nine are calculated from their numbers, so they must stay in rows of three, left
    /// to right and top to bottom. The stretching ones are matched by name.
    /// </summary>
    TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottonCenter, BottomRight, BottomStretch,
    VertStretchLeft, VertStretchRight, VertStretchCenter, HorStretchTop, HorStretchMiddle, HorStretchBottom, StretchAll,
}

/// <summary>
/// The order is the formula's input in SetPivot: column is number % 3, row is number / 3.
/// </summary>
public enum PivotPresets { TopLeft, TopCenter, TopRight, MiddleLeft, MiddleCenter, MiddleRight, BottomLeft, BottomCenter, BottomRight }

/// <summary>Interface rectangles, changed one value at a time.</summary>
public static class RectTransformExtension
{
    /// <summary>Leaves the pivot where it is. BottomStretch only moves the rectangle.</summary>
    public static void SetAnchor(this UiRect source, AnchorPresets allign, int offsetX, int offsetY)
    {
        source.AnchoredPosition = new(offsetX, offsetY);
        // BottomStretch has no entry in anchorsOf, so the method ends here with only the position
        // changed.
        if (anchorsOf(allign) is not var (min, max)) return;
        source.AnchorMin = min;
        source.AnchorMax = max;
    }

    public static void SetPivot(this UiRect source, PivotPresets preset)
    {
        // BottomCenter is 7: 7 % 3 = 1 gives x 0.5, and 7 / 3 = 2 in whole numbers gives y 1 - 2 /
        // 2 = 0. An undefined 9 would give y -0.5, hence the check.
        if (Enum.IsDefined(preset)) source.Pivot = new((int)preset % 3 / 2f, 1 - (int)preset / 3 / 2f);
    }

    /// <summary>Its size, or what it would like to have while it has none.</summary>
    public static Vector2 GetProperSize(this UiRect rt) => rt.Size == Vector2.Zero ? rt.PreferredSize : rt.Size;

    public static void SetWidth(this UiRect rt, float w) => rt.SizeDelta = rt.SizeDelta with { X = w };
    public static void SetHeight(this UiRect rt, float h) => rt.SizeDelta = rt.SizeDelta with { Y = h };

    // Distances from the parent's edges, inwards.

    public static void SetLeft(this UiRect rt, float left) => rt.OffsetMin = rt.OffsetMin with { X = left };
    /// <summary>
    /// The offset grows outwards to the right, so 10 units inwards are stored as -10. SetTop turns
    /// the sign for the same reason.
    /// </summary>
    public static void SetRight(this UiRect rt, float right) => rt.OffsetMax = rt.OffsetMax with { X = -right };
    public static void SetTop(this UiRect rt, float top) => rt.OffsetMax = rt.OffsetMax with { Y = -top };
    public static void SetBottom(this UiRect rt, float bottom) => rt.OffsetMin = rt.OffsetMin with { Y = bottom };

    static (Vector2 min, Vector2 max)? anchorsOf(AnchorPresets preset) => preset switch
    {
        >= AnchorPresets.TopLeft and <= AnchorPresets.BottomRight => point((int)preset % 3 / 2f, 1 - (int)preset / 3 / 2f),
        AnchorPresets.VertStretchLeft => (new(0, 0), new(0, 1)),
        AnchorPresets.VertStretchRight => (new(1, 0), new(1, 1)),
        AnchorPresets.VertStretchCenter => (new(0.5f, 0), new(0.5f, 1)),
        AnchorPresets.HorStretchTop => (new(0, 1), new(1, 1)),
        AnchorPresets.HorStretchMiddle => (new(0, 0.5f), new(1, 0.5f)),
        AnchorPresets.HorStretchBottom => (new(0, 0), new(1, 0)),
        AnchorPresets.StretchAll => (Vector2.Zero, Vector2.One),
        _ => null,
    };

    static (Vector2, Vector2) point(float x, float y) => (new(x, y), new(x, y));
}
