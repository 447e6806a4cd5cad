namespace Pellan.Game;

public enum AI_Team
{
    Player, Zombies, Reds, AutoTeam1, AutoTeam2, Military, Survivors, Deathmatch, Animals, Attackers, Defenders, Police, Peds, Civilian,
    MaxNormalTeams,
    /// <summary>Leaves the team as it is.</summary>
    SpecialTeamSkip = 8192,
}
