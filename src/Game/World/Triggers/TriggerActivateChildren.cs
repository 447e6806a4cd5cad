namespace Pellan.Game;

/// <summary>Brings everything below it into the level when the player comes.</summary>
public class TriggerActivateChildren : TriggerBase
{
    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        foreach (var child in Object.Children) child.SetActive(true);
        Enabled = false;
    }
}
