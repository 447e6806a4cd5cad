namespace Pellan.Game;

/// <summary>Doors, drawers and everything else that opens.</summary>
public abstract class InteractionableFurnitureBase : Component;
