/*
 * Adds nothing to Component; its type alone marks an object.
 */
namespace Pellan.Game;

public class WindowDailyRewards : Component;
