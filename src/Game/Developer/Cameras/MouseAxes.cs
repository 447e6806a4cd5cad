using System.Numerics;

namespace Pellan.Game;

/// <summary>The mouse as the developers' cameras read it.</summary>
static class MouseAxes
{
    const float OfPixel = 0.04f, OfNotch = 0.1f;

    /// <summary>To the right and up, since the last asking.</summary>
    public static Vector2 TakeMovement() => Input.TakeMovement() * OfPixel;

    public static float Wheel => (Input.Down("WheelUp") ? OfNotch : 0) - (Input.Down("WheelDown") ? OfNotch : 0);
}
