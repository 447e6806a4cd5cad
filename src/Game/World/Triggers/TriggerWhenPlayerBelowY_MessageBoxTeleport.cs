namespace Pellan.Game;

/// <summary>Offers a way out to who swims about where he cannot get ashore.</summary>
public class TriggerWhenPlayerBelowY_MessageBoxTeleport : TriggerWhenPlayerBelowY_Base
{
    const float AsksAgainAfter = 10;

    /// <summary>Seconds below until it asks.</summary>
    public float timeUntilHint = 3;
    /// <summary>Where he is put back.</summary>
    public SceneObject tgTransform;

    public override void onPlayerBelowY(MovementControllerTarnwick player)
    {
        if (!player.bIsAlive || PauseState.isAnyWindowVisible()) return;            // it would take the place of another question
        timeUntilHint -= Time.Step;
        if (timeUntilHint >= 0) return;
        timeUntilHint = AsksAgainAfter;
        MessageBoxYesNoAd.showMessageBox(MsgBoxType.StuckWaterSoTeleport,
            "It seems you are stuck in the water. Would you like to be teleported back to shore?", "Game area left!");
    }

    public override void onMSGBox_Yes(MsgBoxType kind)
    {
        MovementControllerTarnwick.Singleton.exitCurrentVehicle();
        MovementControllerTarnwick.Singleton.exitCurrentAnimal();
        MovementControllerTarnwick.Singleton.setPosition(tgTransform.Position, dropToFloor: false);
    }
}
