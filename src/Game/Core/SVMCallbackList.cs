/*
 * Accepts the name of a callback and does nothing with it.
 */
namespace Pellan.Game;

public class SVMCallbackList
{
    public void setSingleCallback(string function) { }
}
