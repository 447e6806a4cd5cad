namespace Pellan.Game;

public static class ClockText
{
    /// <summary>Minutes and seconds, as all clocks of the interface show them.</summary>
    public static string Of(int seconds) => $"{seconds / 60}:{seconds % 60:00}";
}
