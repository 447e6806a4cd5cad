/*
 * Accepts calls to show or hide an arrow; they change nothing.
 */
namespace Pellan.Game;

public class UITargetArrow : Published<UITargetArrow>
{
    public static void setArrowVisible(bool visible) { }
}
