namespace Pellan.Game;

/// <summary>Marks the bottom of the map by its height.</summary>
public class BelowThisYKiller : Component;
