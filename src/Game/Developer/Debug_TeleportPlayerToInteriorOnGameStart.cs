namespace Pellan.Game;

/// <summary>Sends the player through the door beside it as soon as the map has started.</summary>
[Needs<TriggerInteriorEntrance>]
public class Debug_TeleportPlayerToInteriorOnGameStart : Component
{
    public override void OnFirstFrame() => After(0.5f, Get<TriggerInteriorEntrance>().fWarpPlayerHere);
}
