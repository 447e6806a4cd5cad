namespace Pellan.Game;

/// <summary>What the movement in a character's clips does to it while its navigation agent is off.</summary>
public enum RootMoveMode { Disabled, Enabled, Enabled_CarExit, Enabled_MovingTowardsTarget }
