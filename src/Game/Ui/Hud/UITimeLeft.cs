namespace Pellan.Game;

/// <summary>The clock of modes that end by time. Where it never ticks it is never seen.</summary>
public class UITimeLeft : Component
{
    public Text txtTimeLeft;

    public override void OnCreate() => Object.SetActive(false);

    public void setTimeLeftString(string text)
    {
        if (txtTimeLeft.Value != "" && txtTimeLeft.Value != text) Object.SetActive(true);
        txtTimeLeft.Value = text;
    }
}
