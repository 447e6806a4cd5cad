namespace Pellan.Game;

/// <summary>Whoever sets it off sets the flag.</summary>
public class ExplosiveBarrelScript : Component
{
    [NotStored] public bool explode;
}
