namespace Pellan.Game;

/// <summary>The base that the player is to attack. The arrow points at it.</summary>
public class PlayerAttackGoal : Component;
