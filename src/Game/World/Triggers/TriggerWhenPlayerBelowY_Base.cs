namespace Pellan.Game;

/// <summary>Watches for the player below its height.</summary>
public class TriggerWhenPlayerBelowY_Base : Published<TriggerWhenPlayerBelowY_Base>
{
    public override void OnCreate()
    {
        base.OnCreate();
        MessageBoxYesNoAd.route(MsgBoxType.StuckWaterSoTeleport, onMSGBox_Yes, onMSGBox_No);
    }

    /// <summary>In each physics step.</summary>
    public virtual void onPlayerBelowY(MovementControllerTarnwick player) { }
    public virtual void onMSGBox_No(MsgBoxType kind) { }
    public virtual void onMSGBox_Yes(MsgBoxType kind) { }
}
