namespace Pellan.Game;

/// <summary>What the game calls out to the player, above the middle of the screen.</summary>
public class CenterText : TimedText
{
    public override void OnFirstFrame()
    {
        if (MyDebugConfig.bRemove_CenterText) Destroy(Object);
    }

    public void setCenterText(string text, float seconds, Color color) => show(text, seconds, color);
}
