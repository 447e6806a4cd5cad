namespace Pellan.Game;

/// <summary>Where one enemy of an ambush appears.</summary>
public class EnemySpawnSimple : TriggerBase
{
    public bool bFallFromAbove;
}
