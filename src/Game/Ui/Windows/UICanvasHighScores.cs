/*
 * Keeps the score list hidden until showAllScores is called. That fills the list first and then
 * shows it, with team colors if the current project uses them.
 */
namespace Pellan.Game;

/// <summary>Brings the list of who shot how many.</summary>
public class UICanvasHighScores : Published<UICanvasHighScores>
{
    public UIHighScores scores;

    public override void OnCreate()
    {
        base.OnCreate();
        UIScaler.applyUIScale(Object);
        scores.setVisibleSafe(false);
    }

    public bool isWindowVisible() => scores && scores.Object.Active;

    public void showAllScores()
    {
        if (!scores) return;
        scores.showAllScores(bShowTeamColors: CurrentProjectName.showsTeamColors());
        scores.Object.SetActive(true);
    }
}
