namespace Pellan.Game;

/// <summary>Gives the spawn points and camp spots below it to one team, so that one half of an even map can be placed twice.</summary>
public class TeamSide : Component
{
    /// <summary>Attackers or Defenders.</summary>
    public AI_Team team = AI_Team.Attackers;

    public override void OnCreate()
    {
        var type = team == AI_Team.Attackers ? SpawnType.AttackerSpawn : SpawnType.DefenderSpawn;
        foreach (var point in Object.GetAllBelow<Spawn>(inactive: true)) point.spawnType = type;
        foreach (var spot in Object.GetAllBelow<CampSpot>(inactive: true)) spot.team = team;
    }
}
