namespace Pellan.Game;

/// <summary>Parts of the play interface that a build can go without: they remove themselves with their first frame.</summary>
public static class MyDebugConfig
{
    public static bool bRemove_FPSCounter = true, bRemove_BloodOverlay, bRemove_CenterText;
}
