namespace Pellan.Engine;

/// <summary>Hides what is far. It takes the colour of the sky, and the sky's rim takes its.</summary>
public static class Fog
{
    public static bool On { get; set; } = true;
    public static float Start { get; set; } = 80;
    /// <summary>Nothing is seen beyond. Also how far from the player the town is peopled, so it always has a value.</summary>
    public static float End { get; set; } = 300;
    /// <summary>Null leaves the sky as it is.</summary>
    public static Color? Color { get; set; }
}
