namespace Pellan.Game;

/// <summary>Brings something into the level when the player comes, once.</summary>
public class TriggerActivate : TriggerBase
{
    public SceneObject tgToActivate;

    public override void OnCreate()
    {
        base.OnCreate();
        if (tgToActivate) tgToActivate.SetActive(false);
    }

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        if (tgToActivate) tgToActivate.SetActive(true);
        tgToActivate = null;
    }
}
