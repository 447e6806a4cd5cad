namespace Pellan.Game;

/// <summary>
/// A volume of the level that answers who enters and leaves it. The player and the characters report themselves.
/// A plain one runs the function that a script has set; the kinds derived from it do what they are for instead.
/// </summary>
public class TriggerBase : Component
{
    /// <summary>The car that the player drives counts as well.</summary>
    public bool bAlsoForPlayerVehicle;

    SVMCallbackList svm_onPlayerTriggerEnter;

    public override void OnCreate()
    {
        if (bAlsoForPlayerVehicle) addFixForPlayerVehicle();
    }

    /// <summary>The player is null when a developer sets the trigger off.</summary>
    public virtual void onPlayerEnter(MovementControllerTarnwick player) =>
        svm_onPlayerTriggerEnter?.executeAllGo(Object, player ? player.Object : null);
    public virtual void onPlayerExit(MovementControllerTarnwick player) { }
    public virtual void onAIEnter(VxThirdPersonAI character) { }
    public virtual void onAIExit(VxThirdPersonAI character) { }

    public void setOnPlayerTriggerEnter(string function)
    {
        svm_onPlayerTriggerEnter ??= new SVMCallbackList();
        svm_onPlayerTriggerEnter.setSingle(function);
    }

    public void addFixForPlayerVehicle()
    {
        if (!Get<TriggerBaseFixForPlayerVehicle>()) Add<TriggerBaseFixForPlayerVehicle>();
    }

    [EditorAction] public void fForceFakeTrigger() => onPlayerEnter(null);
}
