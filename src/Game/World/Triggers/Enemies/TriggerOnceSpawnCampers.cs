namespace Pellan.Game;

/// <summary>Peoples the camp spots of an area when the player comes.</summary>
public class TriggerOnceSpawnCampers : TriggerBase
{
    const int MostOfATeam = 32;

    /// <summary>The camp spots inside it are manned.</summary>
    public BoxCollider spawnInArea;
    /// <summary>Only the spots of this team.</summary>
    public AI_Team tgTeam;
    /// <summary>Nobody comes unless the player belongs to it.</summary>
    public AI_Team requirePlayerTeam;
    public float spawnChancePercent = 50;

    public override void onPlayerEnter(MovementControllerTarnwick player)
    {
        Object.SetActive(false);
        Enabled = false;
        if (!player || player.team != requirePlayerTeam || !spawnInArea) return;
        foreach (var spot in CampSpot.campSpots)
        {
            if (spot.team != tgTeam || !spawnInArea.ContainsPoint(spot.Object.Position)) continue;
            if (spawnChancePercent > Rng.Range(0, 100) && !spot.user && AITargetBase.countTeamAlive(tgTeam) < MostOfATeam)
                MapDef.Singleton.spawnExtraEnemyAtCampSpot(spot, tgTeam);
        }
    }
}
