/*
 * A component with no members of its own beyond Component's.
 */
namespace Pellan.Game;

public class Icon3DCanvas : Component;
