namespace Pellan.Game;

public class DontLetCameraFallBelowThisPositionY : Published<DontLetCameraFallBelowThisPositionY>;
