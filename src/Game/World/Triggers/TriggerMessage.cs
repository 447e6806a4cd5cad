namespace Pellan.Game;

/// <summary>Tells something to whoever comes by.</summary>
public class TriggerMessage : TriggerBase
{
    public string messageToShow = "";

    public override void onPlayerEnter(MovementControllerTarnwick player) =>
        AddNotification(messageToShow, Color.White, FontStyle.Normal);
}
