namespace Pellan.Game;

/// <summary>Everything of the play interface stands below it: films hide it as a whole.</summary>
public class UIInnerGUIParent : Published<UIInnerGUIParent>
{
    public static void setActiveSafe(bool active) => Singleton.setVisibleSafe(active);
}
