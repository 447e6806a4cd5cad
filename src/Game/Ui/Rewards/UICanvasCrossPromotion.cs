namespace Pellan.Game;

/// <summary>The panel with the picture of another game. A press on it opens that game's page.</summary>
public class UICanvasCrossPromotion : Published<UICanvasCrossPromotion>
{
    public RawImage img;
    /// <summary>Greys the whole screen behind the panel.</summary>
    public Image imgBackgroundGrayer;
    public Text txtName;
    public Text txtTop;

    string tgUrl;

    public override void OnCreate()
    {
        base.OnCreate();
        UIScaler.applyUIScale(Object);
        setShown(false);
    }

    public static void displayAdSafe(Texture texture, string topText, string url, string name)
    {
        if (!Singleton) return;
        Singleton.tgUrl = url;
        (Singleton.txtName.Value, Singleton.txtTop.Value, Singleton.img.Texture) = (name ?? "", topText ?? "", texture);
        Singleton.setShown(true);
    }

    [Operation] public void onClickedAd()
    {
        App.OpenAddress(tgUrl);
        setShown(false);
    }

    [Operation] public void onClickedClose() => setShown(false);

    void setShown(bool shown)
    {
        Object.SetActive(shown);
        imgBackgroundGrayer.setVisibleSafe(shown);
    }
}
