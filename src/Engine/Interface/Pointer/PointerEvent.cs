using System.Numerics;

namespace Pellan.Engine;

/// <summary>What a mouse or finger does on the interface. One object serves a pointer from press to release: do not keep it.</summary>
public sealed class PointerEvent
{
    public const int Mouse = -1;

    /// <summary>Mouse, or the number of the finger.</summary>
    public int Pointer { get; init; }
    /// <summary>In pixels from the lower left corner of the screen.</summary>
    public Vector2 Position { get; internal set; }
    /// <summary>Since the last event of this pointer.</summary>
    public Vector2 Movement { get; internal set; }
    /// <summary>What the pressed canvas is seen through; null for those that fill the screen.</summary>
    public Camera Camera { get; private set; }
    /// <summary>Notches of the wheel, for scrolling.</summary>
    public float Wheel { get; internal set; }

    internal bool NoClick { get; private set; }

    /// <summary>The press has turned into something else, such as scrolling: its release is no click.</summary>
    public void CancelClick() => NoClick = true;

    internal void BeginPress(Camera camera) => (Camera, NoClick) = (camera, false);
}
