namespace Pellan.Game;

public enum StairStyle
{
    /// <summary>A ramp.</summary>
    SimplestPlastform = 0,
    /// <summary>Solid steps.</summary>
    SimpleStairs = 1,
    SingleBeamOnly = 2,
    SingleBeamAndSteps = 3,
    DoubleBeamOnly = 4,
    DoubleBeamAndSteps = 5,
    Ladder = 6,
    OnlyHole = 7,
}

/// <summary>On a child of a house: says what is built in the rectangle of stairs cells that it stands in.</summary>
public class StairsDef : Component
{
    public StairStyle style = StairStyle.SimpleStairs;
    /// <summary>Climbs towards larger x or z instead of smaller.</summary>
    public bool bReverseDirection;
}
