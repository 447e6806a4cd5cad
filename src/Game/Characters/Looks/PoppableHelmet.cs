namespace Pellan.Game;

/// <summary>Marks a helmet that a shot can take off.</summary>
public class PoppableHelmet : Component;
