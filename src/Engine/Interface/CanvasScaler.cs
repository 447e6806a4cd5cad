using System.Numerics;

namespace Pellan.Engine;

/// <summary>Fits its canvas to the screen: so many units high, whatever the number of pixels.</summary>
public sealed class CanvasScaler : UiComponent
{
    Vector2 referenceResolution = new(1280, 720);

    /// <summary>The size that the canvas was designed for. The height counts; wider screens show more to the sides.</summary>
    [Stored] public Vector2 ReferenceResolution
    {
        get => referenceResolution;
        set
        {
            if (referenceResolution == value || value.Y <= 0) return;
            referenceResolution = value;
            if (UiRect.Canvas) UiRect.Canvas.Rescaled();
        }
    }

    internal float Factor => Screen.Height / referenceResolution.Y;
}
