/*
 * An empty component: its presence on an object is all it tells.
 */
namespace Pellan.Game;

public class TriggerMinefield : Component;
