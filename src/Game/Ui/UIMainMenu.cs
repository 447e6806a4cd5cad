namespace Pellan.Game;

public class UIMainMenu : Component
{
    public static bool bWasEverMainMenuLoaded;
}
