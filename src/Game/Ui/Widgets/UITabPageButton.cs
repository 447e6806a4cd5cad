/*
 * Ties a tab button to its page in both directions: a click asks the control above to show the
 * page, and the page colors the button through bt.
 */
namespace Pellan.Game;

/// <summary>Opens its page.</summary>
[Needs<Image>]
public class UITabPageButton : Component
{
    public UITabPage targetPage;

    [NotStored] public UITabPageControl ownerControl;
    [NotStored] public Image img;
    [NotStored] public Text txt;

    public override void OnDataApplied()
    {
        img = Get<Image>();
        txt = Object.GetBelow<Text>(inactive: true);
        // The page reaches its button only through this link, so it must stand before showPage can
        // color the button.
        if (targetPage) targetPage.bt = this;
    }

    public override void OnCreate() => ownerControl = Object.GetAbove<UITabPageControl>();

    [Operation] public void onClicked() => ownerControl.showPage(targetPage);

    public void setColor(Color color)
    {
        if (img) img.Color = color;
        if (txt) txt.Color = color;
    }
}
