namespace Pellan.Game;

/// <summary>The lock with a price on it, over a character or a weapon that the player does not own yet.</summary>
public class UILockIcon : Component
{
    public Text txt;
    /// <summary>Hears of a click.</summary>
    public UINewSelect parentSelect;

    public void setText(string text) => txt.Value = text;

    [Operation] public void onClicked()
    {
        if (parentSelect) parentSelect.onLockIconClick();
    }
}
