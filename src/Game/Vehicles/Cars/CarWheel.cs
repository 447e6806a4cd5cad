namespace Pellan.Game;

/// <summary>The visible wheel of a car.</summary>
public class CarWheel : CarPart
{
    [NotStored] public WheelInfo wi;
    /// <summary>The last explosion that reached it.</summary>
    [NotStored] public int explosionCounter;
}
