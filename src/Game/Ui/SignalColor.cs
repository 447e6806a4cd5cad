namespace Pellan.Game;

/// <summary>The game speaks in pure red, green and yellow. On the screen they are softer, like everything around them.</summary>
public static class SignalColor
{
    static readonly Color paper = new(0.95f, 0.91f, 0.82f);

    public static Color softened(this Color signal) => Color.Lerp(signal, paper, 0.42f).WithAlpha(signal.A);
}
