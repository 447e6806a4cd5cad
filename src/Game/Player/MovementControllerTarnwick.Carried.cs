using System.Numerics;

namespace Pellan.Game;

// A stroll that plays by itself: he floats above a walker and looks where that goes. Nothing gives him back his keys.
public partial class MovementControllerTarnwick
{
    const float AboveWalker = 1.5f, WalkerGaze = 2.55f, WalkerLooksAhead = 10;      // metres
    const float WalkerTurn = 45;                                                    // degrees a second

    [NotStored] public StandAloneNavAgentPedWander movingAs;

    public void startMovingAs(StandAloneNavAgentPedWander wa) => movingAs = wa;

    void moveAsPed()
    {
        var walker = movingAs.Object;
        Object.Position = walker.Position + Vector3.UnitY * AboveWalker;
        (rb.Velocity, lookToApply) = (Vector3.Zero, Vector2.Zero);
        aimTowards(walker.Position + walker.Forward * WalkerLooksAhead + Vector3.UnitY * WalkerGaze, WalkerTurn);
        doRotationFromRotationValue();
        timeSinceLastAutoAimTargetFound += Time.Step;
        if (autoAimMode == AutoAimMode.Forced) updateAutoAim();
    }
}
