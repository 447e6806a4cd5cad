namespace Pellan.Game;

/// <summary>Makes a tap of what it sits beside: water runs and fills the sink while it is open.</summary>
public class InteractionWaterSourceController : InteractionAddon
{
    /// <summary>Shown while the water runs.</summary>
    public SceneObject stream;
    /// <summary>The basin that fills meanwhile.</summary>
    public SinkWaterAnim lake;

    public override void OnCreate()
    {
        if (stream) stream.SetActive(false);
    }

    public override void onStateChangeTo(FurniturePartMoveStage stage)
    {
        if (stage is not (FurniturePartMoveStage.Opening or FurniturePartMoveStage.Closing)) return;
        bool runs = stage == FurniturePartMoveStage.Opening;
        if (stream) stream.SetActive(runs);
        if (lake) (lake.bWantsOpen, lake.bWantsClose) = (runs, !runs);
    }
}
