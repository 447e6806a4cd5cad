namespace Pellan.Game;

/// <summary>A line of the high scores: name, kills and deaths, each on a cell of its own.</summary>
public class UIHighScoresEntry : Component
{
    public Text[] txts = [];

    public void setText(int i, string s) => txts[i].Value = s;

    public void setColor(Color c)
    {
        foreach (var text in txts)
        {
            var cell = text.Object.Parent.Get<Image>();
            if (cell) cell.Color = c.WithAlpha(cell.Color.A);
        }
    }
}
