namespace Pellan.Game;

/// <summary>Whoever falls below its height dies.</summary>
public class TriggerKillUnderThisPositionY : Component
{
    readonly List<AITargetBase> all = [];

    public override void OnFrame()
    {
        if (PauseState.bPaused || MapDef.isPlayerUnplacedSafe()) return;       // nobody stands yet where he belongs
        all.Clear();
        all.AddRange(AITargetBase.ai_targets);              // the dead may leave the list
        foreach (var x in all)
            if (x && x.bIsAlive) x.applyDamageIfUnderY(Object.Position.Y);
    }
}
