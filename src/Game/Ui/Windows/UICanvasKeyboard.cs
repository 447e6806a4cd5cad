/*
 * Keeps the keypad hidden until somebody asks for it with a handler. Each showing replaces the
 * handler and clears the error and the digits of the last use.
 */
namespace Pellan.Game;

/// <summary>Brings the keypad window.</summary>
public class UICanvasKeyboard : Published<UICanvasKeyboard>
{
    public UIKeyboard kb;

    public override void OnCreate()
    {
        base.OnCreate();
        UIScaler.applyUIScale(Object);
        kb.setVisibleSafe(false);
    }

    public static void showKeyboardSafe(KeyboardHandler handler)
    {
        if (Singleton) Singleton.showKeyboard(handler);
    }

    public void showKeyboard(KeyboardHandler handler)
    {
        if (!kb) return;
        kb.Object.SetActive(true);
        (kb.h, kb.bError, kb.txtDigs.Value) = (handler, false, "");
    }
}
