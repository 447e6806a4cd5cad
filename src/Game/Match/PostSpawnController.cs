namespace Pellan.Game;

/// <summary>Has the last word on a player who has just appeared, after the commands of his spawn point.</summary>
public class PostSpawnController : Published<PostSpawnController>
{
    public virtual void postProcessPlayerSpawn(Spawn sp2, MovementControllerTarnwick pm) { }
}
