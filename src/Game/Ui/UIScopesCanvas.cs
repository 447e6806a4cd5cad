namespace Pellan.Game;

public class UIScopesCanvas : Published<UIScopesCanvas>
{
    public void showScope(int index) { }
    public void hideScope() { }
}
