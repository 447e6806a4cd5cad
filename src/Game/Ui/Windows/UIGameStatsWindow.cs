/*
 * Shows rows of figures after a game and decides what follows. The rows are clones of a hidden
 * template and can be added before or after the window is shown. Both buttons end in
 * closeWindowInternal, which picks one of three ways: an ad, the next level, or the question
 * whether to try again. The answer to that question comes back through the route registered in
 * OnCreate.
 */
namespace Pellan.Game;

/// <summary>The figures of a game that is over. A scene fills it once, and the way out of it leads to another scene.</summary>
public class UIGameStatsWindow : Published<UIGameStatsWindow>
{
    const int ChanceOfAdAlone = 10, ChanceOfAd = 90;

    public UIGameStatsWindowRow pfb_row;
    public SceneObject rowsParent;

    [NotStored] public List<UIGameStatsWindowRow> rows = [];

    public override void OnCreate()
    {
        base.OnCreate();
        pfb_row.Object.SetActive(false);
        Object.SetActive(false);
        // Must be registered before the question is asked, or the answer would go to the map's
        // controller. Closing the box counts as No and so leads to the main menu.
        MessageBoxYesNoAd.route(MsgBoxType.TryAgain, restart, quit);
    }

    public void showGameStatsWindow()
    {
        UICanvasMobile.clearCenterTextSafe();           // its edge would cut through the line
        Object.SetActive(true);
    }

    public void addRow(string label, string val)
    {
        var row = pfb_row.Clone(rowsParent);
        (row.leftText.Value, row.rightText.Value) = (label, val);
        row.Object.SetActive(true);
        rows.Add(row);
    }

    [Operation] public void onClicked_close() => closeWindowInternal();
    [Operation] public void onClicked_continue() => closeWindowInternal();

    /// <summary>
    /// A draw below 10 only tries an ad, passing 90 on as its chance. Otherwise level 4 unlocks and
    /// starts level 5, provided the project goes on by levels and no innocent was killed; all other
    /// cases ask the player.
    /// </summary>
    public void closeWindowInternal()
    {
        if (Rng.Range(0, 100) < ChanceOfAdAlone) MyAdsLib.showNormalAddIfCanWithRandomChance(ChanceOfAd);
        else if (CurrentProjectName.goesOnToNextLevel() && MapDef.roundsGameState != RoundsGameState.Lost_KilledInnocent)
        {
            UIViewManyLevels.unlockLevel(MapDef.currentLevelIndex + 1);
            SniperLevels.runSniperLevel(MapDef.currentLevelIndex + 1);
        }
        else askPlayerIfHeWantsAgain();
    }

    public void askPlayerIfHeWantsAgain() =>
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.TryAgain, "Do you want to try again?", "Try again?");

    void restart(MsgBoxType kind) => MapDef.restartCurrentScene();
    void quit(MsgBoxType kind) => UIPauseMenu.goToMainMenuINTERNAL();
}
