namespace Pellan.Game;

public enum CarCollisionEvent { Bad, CarCollidesPlayer, CarHitWithBullet, CarCollidesCar }
