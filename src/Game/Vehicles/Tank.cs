namespace Pellan.Game;

/// <summary>A tank.</summary>
public class Tank : BaseVehicle;
