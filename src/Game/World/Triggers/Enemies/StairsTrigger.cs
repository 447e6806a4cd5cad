namespace Pellan.Game;

/// <summary>Enemies come down the stairs, one from each child, when the player gets there.</summary>
public class StairsTrigger : TriggerBase
{
    public AITemplateList spawnList;

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        if (!spawnList) spawnList = AITemplateList.findFirstPlayerEnemiesList();
        if (!spawnList) return;
        foreach (var child in Object.Children) spawnList.spawnWaitAndChargeAtPlayerAt(child);
        Object.SetActive(false);
    }
}
