namespace Pellan.Game;

/// <summary>Makes one guard who walks the patrol path beside it.</summary>
public class PatrolAISpawnerOnce : Component;
