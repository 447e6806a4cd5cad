namespace Pellan.Game;

/// <summary>A bullet in flight.</summary>
public class BulletScript : Component
{
    public AITargetBase bulletOwner;
}
