namespace Pellan.Game;

/// <summary>The menu's panel that points to the online edition.</summary>
public class UIPlayOnlineRedirection : Component
{
    [Operation] public void onClickedClose() => Object.SetActive(false);
}
