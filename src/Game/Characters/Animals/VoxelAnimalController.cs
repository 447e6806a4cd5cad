namespace Pellan.Game;

/// <summary>The body of an animal built of blocks.</summary>
public class VoxelAnimalController : Component;
