/*
 * Lists the entries of ai_targets with kills and deaths below a heading line. showAllScores sorts
 * them, displayArray replaces the old lines, and addEntry clones each new one from a hidden
 * template. The heading is an entry like the others, so it is cleared and built again with them.
 */
namespace Pellan.Game;

/// <summary>Everybody who fought, the best first. Whoever closes the list plays again.</summary>
public class UIHighScores : Component
{
    public UIHighScoresEntry pfb_entry;
    public SceneObject container;

    [NotStored] public List<UIHighScoresEntry> entries = [];

    public override void OnCreate() => pfb_entry.Object.SetActive(false);

    public void showAllScores(bool bShowTeamColors)
    {
        // Sorts a copy, so the shared list keeps its order.
        var all = AITargetBase.ai_targets.ToArray();
        // Comparing b with a puts 7 kills before 3. Equal kills may come in any order, as
        // Array.Sort is not stable.
        Array.Sort(all, static (a, b) => b.kills.CompareTo(a.kills));
        displayArray(all, bShowTeamColors);
    }

    public void displayArray(AITargetBase[] ar, bool bShowTeamColors)
    {
        clearScoresDisplay();
        addEntry("Name", "Kills", "Deaths", Color.Gray);
        foreach (var x in ar)
        {
            // White without team colors; otherwise green for the player's team and red for the
            // rest.
            var color = !bShowTeamColors ? Color.White : MovementControllerTarnwick.isPlayerTeamSafe(x.team) ? Color.Green : Color.Red;
            addEntry(x.getNickName(), x.kills.ToString(), x.deaths.ToString(), color);
        }
    }

    public void clearScoresDisplay()
    {
        foreach (var entry in entries)
        {
            // Hidden first, so that the old line is out of sight even if Destroy takes effect
            // later.
            entry.Object.SetActive(false);
            Destroy(entry.Object);
        }
        entries.Clear();
    }

    public void addEntry(string a, string b, string c, Color col)
    {
        var entry = pfb_entry.Clone(container);
        entry.Object.SetActive(true);
        // The numbers are indexes into the template's txts, which therefore needs at least three
        // cells.
        entry.setText(0, a);
        entry.setText(1, b);
        entry.setText(2, c);
        entry.setColor(col);
        entries.Add(entry);
    }

    [Operation] public void onClickedClose()
    {
        Object.SetActive(false);
        MapDef.restartCurrentScene();
    }
}
