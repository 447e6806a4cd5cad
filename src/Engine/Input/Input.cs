namespace Pellan.Engine;

/// <summary>Keys, mouse and fingers: a snapshot for each frame, and each edge once for the physics steps.</summary>
public static partial class Input
{
    internal static void BeginFrame() { }
    internal static void BeginStep() { }
}
