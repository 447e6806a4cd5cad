namespace Pellan.Game;

/// <summary>A place on a way that a script sends a vehicle along.</summary>
public class Waypoint : Component
{
    /// <summary>None at the end of the way.</summary>
    public Waypoint nextPoint;
}
