namespace Pellan.Game;

/// <summary>Shakes the ground under the player, each time he comes.</summary>
public class TriggerEarthquake : TriggerBase
{
    /// <summary>Seconds.</summary>
    public float delayBeforeStart;
    /// <summary>Seconds that the view shakes.</summary>
    public float earthQuakeTime = 5;
    public bool bSetCrouchOnStart;

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        if (Enabled) After(delayBeforeStart, doQuake);
    }

    public void doQuake()
    {
        var player = MovementControllerTarnwick.Singleton;
        if (!player) return;
        if (player.camAnim) player.camAnim.doEarthQuake(earthQuakeTime);
        if (bSetCrouchOnStart) player.setCrouched(true);
    }
}
