/*
 * Stops him once when added, then asks for the hands-up animation on each update and never returns
 * true to end itself.
 */
namespace Pellan.Game;

/// <summary>Stands with his hands up, for good.</summary>
public class VxBehaviourSurrenderHandsUp : VxBehaviourBase
{
    public string handsUpFullBodyAnimName = "TorsoHandsUp";

    public override bool canAddBehaviourOnTopOfThat() => false;
    public override void onBehaviourAdded() => ai.StopSafe();

    public override bool updateBehaviour()
    {
        ai.playAnimOnce(handsUpFullBodyAnimName);
        return false;
    }
}
