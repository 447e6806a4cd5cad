/*
 * Shows at most one of the listed scopes. All are switched off in the first frame; showScope then
 * puts the active one away before it brings up another.
 */
namespace Pellan.Game;

/// <summary>What a marksman sees through his scope, all round the lens.</summary>
public class UIScopesCanvas : Published<UIScopesCanvas>
{
    public List<UIScope> scopes = [];

    [NotStored] public UIScope active;

    public override void OnCreate()
    {
        base.OnCreate();
        UIScaler.applyUIScale(Object);
    }

    public override void OnFirstFrame()
    {
        active = null;
        foreach (var scope in scopes) scope.Object.SetActive(false);
    }

    public void showScope(int index)
    {
        hideScope();
        // An index outside the list, such as -1, leaves no scope showing.
        if (index < 0 || index >= scopes.Count) return;
        active = scopes[index];
        active.Object.SetActive(true);
    }

    public void hideScope()
    {
        active.setVisibleSafe(false);
        active = null;
    }
}
