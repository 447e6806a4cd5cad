namespace Pellan.Game;

/// <summary>Doors that should be closed: whoever sees one open goes to have a look.</summary>
public class AIAttentionObjects : Published<AIAttentionObjects>
{
    public List<InteractionableFurnitureBase> shouldBeClosed = [];

    public void onDoorStateByPlayerChange(InteractionableFurnitureBase part)
    {
        if (!shouldBeClosed.Contains(part)) return;
        foreach (var x in AITargetBase.ai_targets)
            if (x.bIsAlive && !x.isPlayer()) x.forceUpdateCanSeeOpenDoor(part);
    }
}
