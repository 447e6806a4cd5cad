namespace Pellan.Game;

/// <summary>The clock of modes that end by time.</summary>
public class UITimeLeft : Component
{
    public Text txtTimeLeft;

    public void setTimeLeftString(string text) => txtTimeLeft.Value = text;
}
