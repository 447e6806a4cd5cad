namespace Pellan.Game;

/// <summary>Marks the height at which a falling player is held, before his view leaves the scenery.</summary>
public class DontLetCameraFallBelowThisPositionY : Published<DontLetCameraFallBelowThisPositionY>;
