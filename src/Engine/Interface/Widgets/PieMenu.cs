using System.Numerics;

namespace Pellan.Engine;

/// <summary>
/// Buttons round a middle. Only the direction counts: a click anywhere on the menu's own image presses the one that lies that way.
/// The buttons' images should let the pointer through.
/// </summary>
public sealed class PieMenu : UiComponent, IPointerClick, IPointerHover
{
    /// <summary>Clockwise from the top.</summary>
    public Button[] Items = [];
    /// <summary>Units round the middle that choose nothing.</summary>
    public float HoleRadius = 40;

    Button pointedAt;
    bool hovered;

    public bool IsOpen => Object.Active;

    public void Open() => Object.SetActive(true);
    public void Close() => Object.SetActive(false);

    public override void OnFrame() => PointAt(hovered ? ItemAt(Input.Pointer, null) : null);

    public override void OnDisable()
    {
        hovered = false;
        PointAt(null);
    }

    public void OnPointerHover(bool over) => hovered = over;

    public void OnPointerClick(PointerEvent e)
    {
        var item = ItemAt(e.Position, e.Camera);
        if (item) item.OnPointerClick(e);
    }

    Button ItemAt(Vector2 screen, Camera camera)
    {
        if (Items.Length == 0 || !UiRect.ToLocal(screen, camera, out var point)) return null;
        var area = UiRect.Area;
        point -= new Vector2(area.X + area.Width / 2, area.Y + area.Height / 2);
        if (point.Length() < HoleRadius) return null;
        int steps = (int)MathF.Round(MathF.Atan2(point.X, point.Y) / MathF.Tau * Items.Length);
        return Items[(steps + Items.Length) % Items.Length];
    }

    void PointAt(Button item)
    {
        if (item == pointedAt) return;
        if (pointedAt) pointedAt.OnPointerHover(false);
        pointedAt = item;
        if (item) item.OnPointerHover(true);
    }
}
