namespace Pellan.Script;

/// <summary>What a thread can wait for. Nothing sends the kinds 5, 6 and 8 yet.</summary>
public enum EventForThreadToWait
{
    None,
    WaitForGameReady,
    WaitForCinematicSkip,
    WaitForAimDone,
    WaitForMoveDone,
    WaitForBehaviourDone,
    WaitForMessageBoxClose,
    WaitForRotationDone,
    WaitForControlDone,
}
