/*
 * Reads a color from a texture at the place where the pointer stands. Pressing and letting go only
 * switch bPointerActive; OnFrame does the picking and reports to the listener in each frame in
 * between, even if the color is the same as before.
 */
using System.Numerics;

namespace Pellan.Game;

public interface ColorListener
{
    void colorChanged(Color c);
}

/// <summary>A chart of colors. While it is pressed, it tells its listener the one under the pointer.</summary>
[Needs<RawImage>]
public class UIColorPicker : Component, IPointerDown, IPointerUp
{
    [NotStored] public ColorListener list;
    [NotStored] public Color lastPickedColor = Color.Red;
    [NotStored] public bool bPointerActive;

    RawImage img;

    public override void OnCreate() => img = Get<RawImage>();

    /// <summary>
    /// Works in shares of the rectangle, so chart and texture may differ in size: with edges at 100
    /// and 300, a pointer at 150 has the share 0.25, which is column 64 of a texture 256 wide.
    /// </summary>
    public override void OnFrame()
    {
        if (!bPointerActive || !img.Texture) return;
        Span<Vector3> corners = stackalloc Vector3[4];
        Object.UiRect.Corners(corners);
        var (low, high) = (corners[0].AsVector2(), corners[2].AsVector2());
        var share = (Input.Pointer - low) / (high - low);
        lastPickedColor = img.Texture.ColorAt((int)(share.X * img.Texture.Width), (int)(share.Y * img.Texture.Height));
        if (Exists(list)) list.colorChanged(lastPickedColor);
    }

    /// <summary>
    /// Ends the press with the component; otherwise a picker switched off while pressed could go on
    /// picking when it returns.
    /// </summary>
    public override void OnDisable() => bPointerActive = false;

    public void OnPointerDown(PointerEvent e) => bPointerActive = true;
    public void OnPointerUp(PointerEvent e) => bPointerActive = false;
}
