using System.Numerics;

namespace Pellan.Engine;

/// <summary>A line around the text or image on the same object.</summary>
public sealed class Outline : UiComponent
{
    Color color = Color.Black;
    Vector2 distance = Vector2.One;

    [Stored] public Color Color
    {
        get => color;
        set { if (color != value) { color = value; Redraw(); } }
    }

    /// <summary>How far it reaches beyond the shape, in units to the sides and up.</summary>
    [Stored] public Vector2 Distance
    {
        get => distance;
        set { if (distance != value) { distance = value; Redraw(); } }
    }

    public override void OnEnable() => Redraw();
    public override void OnDisable() => Redraw();

    // One that hangs on nothing yet keeps its values for later.
    void Redraw()
    {
        if (Object && UiRect) UiRect.Redraw();
    }
}
