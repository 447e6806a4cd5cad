using System.Numerics;

namespace Pellan.Game;

/// <summary>Remembers the size that a canvas was designed for, so that each new scale starts from there.</summary>
public class DefaultCanvasScale : Component
{
    /// <summary>As authored, before the player's interface scale.</summary>
    public Vector2 defaultReferenceResolution;
    public float appliedScale;
}
