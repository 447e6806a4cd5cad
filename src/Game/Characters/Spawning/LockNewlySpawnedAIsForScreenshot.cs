namespace Pellan.Game;

/// <summary>For developers: every character freezes as soon as he appears.</summary>
public class LockNewlySpawnedAIsForScreenshot : Component
{
    public override void OnFrame() => AITargetBase.disableAllAIsForScreenshot();
}
