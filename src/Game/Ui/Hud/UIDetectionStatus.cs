namespace Pellan.Game;

/// <summary>Tells a player who sneaks how loud he is, and whether he has been seen.</summary>
public class UIDetectionStatus : Component
{
    /// <summary>The warning that he has been seen.</summary>
    public Text txt;
    public Text noiseLevelText;
    public Image noiseLevelImage;

    public void setText(string text, Color color)
    {
        txt.Value = text;
        txt.Color = color;
    }

    public void setFrac(float part) => noiseLevelImage.FillAmount = part;
    public void setColor(Color color) => noiseLevelImage.Color = color;
    public void setTextLevel(string text) => noiseLevelText.Value = text;
}
