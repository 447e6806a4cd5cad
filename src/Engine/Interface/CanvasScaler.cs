using System.Numerics;

namespace Pellan.Engine;

/// <summary>Fits its canvas to the screen, whatever the number of pixels.</summary>
public sealed class CanvasScaler : UiComponent
{
    Vector2 referenceResolution = new(1280, 720);

    /// <summary>The size that the canvas was designed for. Wider screens show more to the sides, narrower ones above and below.</summary>
    [Stored] public Vector2 ReferenceResolution
    {
        get => referenceResolution;
        set
        {
            if (referenceResolution == value || value.X <= 0 || value.Y <= 0) return;
            referenceResolution = value;
            if (UiRect.Canvas) UiRect.Canvas.Rescaled();
        }
    }

    internal float Factor => Math.Min(Screen.Width / referenceResolution.X, Screen.Height / referenceResolution.Y);
}
