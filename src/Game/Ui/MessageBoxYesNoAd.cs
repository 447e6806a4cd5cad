namespace Pellan.Game;

public class MessageBoxYesNoAd : Component
{
    public static MessageBoxYesNoAd Singleton;
    public static bool isVisible() => Singleton && Singleton.Object.Active;
    public void onClickedNo() { }
}
