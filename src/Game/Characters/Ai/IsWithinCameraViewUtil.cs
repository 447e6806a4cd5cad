using System.Numerics;

namespace Pellan.Game;

public static class IsWithinCameraViewUtil
{
    /// <summary>The border of the view is outside.</summary>
    public static bool isWithinCameraView(Camera c, Vector3 p) => c.ToView(p) is { X: > 0 and < 1, Y: > 0 and < 1, Z: > 0 };
}
