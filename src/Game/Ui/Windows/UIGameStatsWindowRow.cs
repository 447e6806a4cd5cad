namespace Pellan.Game;

/// <summary>A figure with its name.</summary>
public class UIGameStatsWindowRow : Component
{
    public Text leftText;
    public Text rightText;
}
