namespace Pellan.Game;

/// <summary>Where the soldiers of a trench come from.</summary>
public class FrontLineSpawn : Component;
