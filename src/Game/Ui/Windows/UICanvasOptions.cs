/*
 * Keeps the options window hidden until asked for, and hands it to the main menu if there is one.
 */
namespace Pellan.Game;

/// <summary>Brings the options window, in the menu and on every map.</summary>
public class UICanvasOptions : Published<UICanvasOptions>
{
    public UIOptions options;

    public override void OnCreate()
    {
        base.OnCreate();
        UIScaler.applyUIScale(Object);
        options.setVisibleSafe(false);
        tryToLinkOptionsToMainMenu();
    }

    /// <summary>
    /// A second try, for a menu that did not exist yet when this canvas was created.
    /// </summary>
    public override void OnFirstFrame() => tryToLinkOptionsToMainMenu();

    public void tryToLinkOptionsToMainMenu()
    {
        if (UIMainMenu.Singleton) UIMainMenu.Singleton.options = options;
    }

    public void showOptions() => options.setVisibleSafe(true);
}
