/*
 * Offers the orders for a team mate in a pie menu that stays closed until safeShow opens it. Each
 * click goes through choose, which passes the order to the player and closes the menu, even if
 * there is no player.
 */
namespace Pellan.Game;

/// <summary>What a team mate can be told to do.</summary>
public class UICanvasOrderMenuRadial : Published<UICanvasOrderMenuRadial>
{
    public PieMenu baseMenu;

    public override void OnCreate()
    {
        base.OnCreate();
        UIScaler.applyUIScale(Object);
        baseMenu.Close();
    }

    public static void safeShow()
    {
        if (Singleton) Singleton.baseMenu.Open();
    }

    public static bool isVisible() => Singleton && Singleton.baseMenu.IsOpen;

    [Operation] public void onClicked_Follow() => choose(static player => player.onOrder_Follow());
    [Operation] public void onClicked_Stay() => choose(static player => player.onOrder_Stay());
    [Operation] public void onClicked_GoTo() => choose(static player => player.onOrder_GoTo());
    [Operation] public void onClicked_Exit() => choose(static player => player.onOrder_Exit());

    /// <summary>
    /// The player is looked up at the click, not when the menu opens. The static lambdas above
    /// capture nothing and get him as their argument.
    /// </summary>
    void choose(Action<MovementControllerTarnwick> order)
    {
        var player = MovementControllerTarnwick.Singleton;
        if (player) order(player);
        baseMenu.Close();
    }
}
