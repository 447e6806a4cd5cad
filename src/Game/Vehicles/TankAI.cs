namespace Pellan.Game;

/// <summary>Keeps hull and gun turned towards the player. It neither drives nor fires: scripts do that.</summary>
[Needs<Tank>]
public class TankAI : Component
{
    const float GunSpeed = 90;          // degrees a second

    [NotStored] public AITargetBase myEnemy;
    [NotStored] public Tank tnk;

    public override void OnFirstFrame() => tnk = Get<Tank>();

    public override void OnFrame()
    {
        myEnemy = MovementControllerTarnwick.Singleton;
        if (!myEnemy) return;
        tnk.aimTowards(myEnemy.Object.Position, GunSpeed);
        tnk.rotateTowards(myEnemy.Object.Position);
    }
}
