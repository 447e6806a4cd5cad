namespace Pellan.Game;

/// <summary>An entry of a menu that has to be bought once. The stored settings remember it.</summary>
public class UIUnlockable : Component
{
    public SceneObject lockDisplay;
    /// <summary>Coins.</summary>
    public int price = 100;
    /// <summary>A caption in which {$PRICE} stands for the price.</summary>
    public Text txt;
    /// <summary>Of a map: its scene.</summary>
    public string codeName = "";
    /// <summary>It is stored under that name. Otherwise its window says under which.</summary>
    public bool bAutoLinkPref;

    string pref;
    int unlocked;

    public override void OnCreate()
    {
        if (txt) txt.Value = txt.Value.Replace("{$PRICE}", price.ToString());
        if (bAutoLinkPref) linkToPref(codeName);
    }

    public int getPrice() => price;
    public bool isUnlocked() => unlocked == 1;

    public void linkToPref(string key)
    {
        pref = key;
        refresh();
    }

    public void refresh()
    {
        unlocked = Preferences.Get(pref, 0);
        lockDisplay.setVisibleSafe(!isUnlocked());
    }

    public void unlockNow()
    {
        Preferences.Set(pref, 1);
        refresh();
    }
}
