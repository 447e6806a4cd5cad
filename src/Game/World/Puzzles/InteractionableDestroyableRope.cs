namespace Pellan.Game;

/// <summary>A knot that keeps a door shut until it is cut.</summary>
public class InteractionableDestroyableRope : Component;
