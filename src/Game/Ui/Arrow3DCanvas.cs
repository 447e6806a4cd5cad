/*
 * An empty component: only its type tells it from others.
 */
namespace Pellan.Game;

public class Arrow3DCanvas : Component;
