namespace Pellan.Game;

public class UIPauseMenu : Published<UIPauseMenu>
{
    public static void goToMainMenuINTERNAL() => UICanvasLoadingScreen.showLoadingScreenAndLoadScene("MainMenu");
}
