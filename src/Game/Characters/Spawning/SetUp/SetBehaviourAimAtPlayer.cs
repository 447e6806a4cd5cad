namespace Pellan.Game;

/// <summary>Lets a character aim at the player, as soon as there is one.</summary>
[Needs<VxThirdPersonAI>]
public class SetBehaviourAimAtPlayer : Component
{
    public override void OnFirstFrame() => tryToSetIfPossible();

    void tryToSetIfPossible()
    {
        if (!tryToSet()) After(0.1f, tryToSetIfPossible);
    }

    bool tryToSet()
    {
        var (player, ai) = (MovementControllerTarnwick.Singleton, Get<VxThirdPersonAI>());
        if (!player || !ai) return false;
        ai.addAimAtBehaviorToTop(player.Object);
        return true;
    }
}
