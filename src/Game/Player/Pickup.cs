/*
 * An empty component; it adds no state or behaviour to Component.
 */
namespace Pellan.Game;

public class Pickup : Component;
