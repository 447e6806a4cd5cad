namespace Pellan.Game;

/// <summary>Puts any combatant on a team, after whoever made him has had his say.</summary>
public class SetAITeam : Component
{
    public AI_Team desiredTeam;

    public override void OnFirstFrame()
    {
        var combatant = Get<AITargetBase>();
        if (!combatant) return;
        combatant.setTeam(desiredTeam);
        Destroy(this);
    }
}
