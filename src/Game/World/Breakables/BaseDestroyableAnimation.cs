namespace Pellan.Game;

/// <summary>Marks what moves a prop until it is broken.</summary>
public class BaseDestroyableAnimation : Component;
