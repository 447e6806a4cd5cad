namespace Pellan.Game;

/// <summary>Marks a brush or outline as a hole in the brush or house above it.</summary>
public class CutMeFromParent : Component;
