/*
 * Tells whether the yes/no box is up: Singleton must exist and its object be active.
 */
namespace Pellan.Game;

public class MessageBoxYesNoAd : Published<MessageBoxYesNoAd>
{
    public static void showMessageBox(MsgBoxType type, string txt, string headerText) { }
    public static bool isVisible() => Singleton && Singleton.Object.Active;
    [Operation] public void onClickedNo() { }
}
