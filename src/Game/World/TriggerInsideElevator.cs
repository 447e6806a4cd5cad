namespace Pellan.Game;

/// <summary>Marks the inside of a lift.</summary>
public class TriggerInsideElevator : Component;
