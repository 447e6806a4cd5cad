namespace Pellan.Game;

/// <summary>A picture that floats above a place.</summary>
public class Icon3DCanvas : Component;
