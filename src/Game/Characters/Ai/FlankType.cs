namespace Pellan.Game;

/// <summary>A soldier's place in a squad at the front.</summary>
public enum FlankType { Bad, Right, Center, Left, FollowPlayer }
