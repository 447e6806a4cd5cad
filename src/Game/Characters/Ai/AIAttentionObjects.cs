namespace Pellan.Game;

/// <summary>Doors that should be closed: whoever sees one open goes to have a look.</summary>
public class AIAttentionObjects : Published<AIAttentionObjects>
{
    public List<InteractionableFurnitureBase> shouldBeClosed = [];

    public override void OnCreate()
    {
        base.OnCreate();
        dropMissingDoors();
    }

    public override void OnFirstFrame() => dropMissingDoors();

    public void onDoorStateByPlayerChange(InteractionableFurnitureBase part)
    {
        if (!shouldBeClosed.Contains(part)) return;
        foreach (var x in AITargetBase.ai_targets)
            if (x.bIsAlive && !x.isPlayer()) x.forceUpdateCanSeeOpenDoor(part);
    }

    void dropMissingDoors() => shouldBeClosed.RemoveAll(static door => !door);
}
