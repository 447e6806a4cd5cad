/*
 * Asks for the number of living enemies once a second of Time.Delta and writes the text only when
 * it has changed. The timer starts at 0, so the first frame counts at once.
 */
namespace Pellan.Game;

/// <summary>Counts the enemies that are alive, once a second.</summary>
[Needs<Text>]
public class TextEnemiesLeft : Component
{
    const float CountEvery = 1;

    /// <summary>
    /// No count is negative, so the first one, even 0, differs and is written.
    /// </summary>
    [NotStored] public int curVal = -1234;
    [NotStored] public float timeUntilRefresh;

    Text txt;

    public override void OnFirstFrame() => txt = Get<Text>();

    public override void OnFrame()
    {
        if (timeUntilRefresh > 0)
        {
            timeUntilRefresh -= Time.Delta;
            return;
        }
        timeUntilRefresh = CountEvery;
        int count = AITargetBase.countTeamAlive(CurrentProjectName.countsAnimalsAsEnemies() ? AI_Team.Animals : AI_Team.Military);
        if (count == curVal) return;
        curVal = count;
        txt.Value = count.ToString();
    }
}
