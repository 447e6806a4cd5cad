namespace Pellan.Game;

/// <summary>What doors and drawers share: they move towards one of two ends, and may come back by themselves.</summary>
public abstract class InteractionableFurnitureMoving : InteractionableFurnitureBase
{
    public override void OnFrame()
    {
        switch (stage)
        {
            case FurniturePartMoveStage.Opening when move(open: true):
                stage = FurniturePartMoveStage.Open;
                curAutoReturnTime = autoReturnTime;
                break;
            case FurniturePartMoveStage.Open when autoReturnTime >= 0:
                curAutoReturnTime -= Time.Delta;
                if (curAutoReturnTime <= 0) stage = FurniturePartMoveStage.Closing;
                break;
            case FurniturePartMoveStage.Closing when move(open: false):
                stage = FurniturePartMoveStage.Closed;
                break;
        }
    }

    /// <summary>One frame's way. True when it has arrived.</summary>
    protected abstract bool move(bool open);
}
