namespace Pellan.Game;

/// <summary>Marks water that keeps a door shut while it is there.</summary>
public class WaterBlock : Component;
