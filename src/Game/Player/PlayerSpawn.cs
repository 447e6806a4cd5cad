namespace Pellan.Game;

/// <summary>Where the player starts.</summary>
public class PlayerSpawn : Spawn;
