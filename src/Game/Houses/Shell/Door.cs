namespace Pellan.Game;

/// <summary>Marks a door leaf of a built house. It swings on its hinge when it is pushed; nothing else moves it.</summary>
public class Door : Component
{
    /// <summary>Its place among the doors of its house.</summary>
    public int doorIndex;
    /// <summary>That of the cells of its hole.</summary>
    public int floodIndex;
}
