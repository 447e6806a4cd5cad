/*
 * Adds no state or behaviour of its own to Component.
 */
namespace Pellan.Game;

public class GrenadeScript : Component;
