namespace Pellan.Game;

/// <summary>Where nobody sees the player: tall grass, a dark corner.</summary>
public class TriggerPlayerNoTarget : TriggerBase
{
    [NotStored] public bool bCollidingPlayer;

    public override void onPlayerEnter(MovementControllerTarnwick player) => hide(player, true);
    public override void onPlayerExit(MovementControllerTarnwick player) => hide(player, false);

    public override void OnDestroy()
    {
        if (bCollidingPlayer) hide(MovementControllerTarnwick.Singleton, false);
    }

    /// <summary>Once they are looking for him there is nowhere left to hide.</summary>
    public static void removeAllNoTargets()
    {
        foreach (var place in World.All<TriggerPlayerNoTarget>()) Destroy(place.Object);
    }

    void hide(MovementControllerTarnwick player, bool hidden)
    {
        if (player) player.setNoTarget(bCollidingPlayer = hidden);
    }
}
