namespace Pellan.Game;

/// <summary>Whatever the player and the characters can drive.</summary>
public abstract class BaseVehicle : Component;
