namespace Pellan.Game;

/// <summary>Shows one of the pages below it at a time.</summary>
public class UITabPageControl : Component
{
    [NotStored] public List<UITabPage> pages;

    public override void OnCreate()
    {
        pages = Object.GetAllBelow<UITabPage>(inactive: true);
        if (pages.Count > 0) showPage(pages[0]);
    }

    public void showPage(UITabPage targetPage)
    {
        foreach (var page in pages) page.setPageActive(page == targetPage);
    }
}
