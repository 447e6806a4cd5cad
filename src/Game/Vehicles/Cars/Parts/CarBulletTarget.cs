namespace Pellan.Game;

/// <summary>The parts and panes of a car: they are shot one by one.</summary>
public interface CarBulletTarget
{
    void onBulletHit(BulletScript bullet, AITargetBase attacker);
    bool isGlass();
}
