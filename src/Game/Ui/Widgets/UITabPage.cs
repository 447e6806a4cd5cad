namespace Pellan.Game;

/// <summary>One of several pages in the same place.</summary>
public class UITabPage : Component
{
    [NotStored] public UITabPageButton bt;

    public void setPageActive(bool active)
    {
        Object.SetActive(active);
        if (bt) bt.setColor(active ? Color.White : Color.Gray);
    }
}
