namespace Pellan.Game;

/// <summary>Ends the game with a line on a darkening screen, and goes back to the menu.</summary>
public class TriggerShowEndingScreen : TriggerBase
{
    const float TextTime = 60, FadeTime = 2;

    public string centerText = "LEVEL COMPLETED!";

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        if (!Enabled) return;
        UICanvasMobile.setCenterTextSafe(centerText, TextTime);
        UICanvasFadeOut.startFadeOutSafe(FadeTime, FadeMode.FadeEverything);
        After(FadeTime, loadMainMenu);
    }

    public void loadMainMenu() => UICanvasLoadingScreen.showLoadingScreenAndLoadScene("MainMenu");
}
