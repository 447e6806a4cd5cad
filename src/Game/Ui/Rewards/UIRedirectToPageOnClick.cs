namespace Pellan.Game;

/// <summary>A press on this element opens a game's page in a store.</summary>
public class UIRedirectToPageOnClick : Component, IPointerDown
{
    /// <summary>The game's id in the store.</summary>
    public string tg = "";
    /// <summary>The store's address up to that id.</summary>
    public string prefix = "";

    public void OnPointerDown(PointerEvent e) => App.OpenAddress(prefix + tg);
}
