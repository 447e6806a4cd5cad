/*
 * Answers whether two teams are enemies, neutral or friends from one static table indexed by team
 * number. The static constructor fills it from the general to the particular, and later calls to
 * the setters overwrite single cells or whole rows for everybody at once. The isEnemy, isNeutral
 * and isFriendly queries only read it, and chooseKillColor reads the row of the player's team.
 */
namespace Pellan.Game;

public enum TeamRelation { Enemy, Neutral, Friend }

/// <summary>How the teams regard one another. One table for the whole run; the police change it while the game goes on.</summary>
public static class TeamRelations
{
    /// <summary>
    /// Both indexes must be below MaxNormalTeams; a team at or above it throws an
    /// IndexOutOfRangeException in queries and setters alike.
    /// </summary>
    static readonly TeamRelation[,] matrix = new TeamRelation[(int)AI_Team.MaxNormalTeams, (int)AI_Team.MaxNormalTeams];

    /// <summary>
    /// The order matters, because each call overwrites what earlier ones wrote. Pairs that are not
    /// named here stay enemies: Police and Survivors, for example, keep the value of the first
    /// call.
    /// </summary>
    static TeamRelations()
    {
        setAllRelationsTo(TeamRelation.Enemy);
        setSelfRelationsTo(TeamRelation.Friend);
        // Zombies remain friends among themselves, since this call leaves out the team's own cell.
        setAnyRelationTo(AI_Team.Zombies, TeamRelation.Enemy);
        setRelation(AI_Team.Player, AI_Team.Survivors, TeamRelation.Friend);
        setRelation(AI_Team.Player, AI_Team.Military, TeamRelation.Enemy);
        setRelation(AI_Team.Survivors, AI_Team.Military, TeamRelation.Neutral);
        setRelation(AI_Team.Police, AI_Team.Military, TeamRelation.Friend);
        setRelation(AI_Team.Police, AI_Team.Peds, TeamRelation.Neutral);
        setRelation(AI_Team.Police, AI_Team.Player, TeamRelation.Neutral);
        setRelation(AI_Team.Peds, AI_Team.Player, TeamRelation.Neutral);
        setRelation(AI_Team.Peds, AI_Team.Military, TeamRelation.Neutral);
        setRelation(AI_Team.Civilian, AI_Team.Player, TeamRelation.Neutral);
        setRelation(AI_Team.Civilian, AI_Team.Military, TeamRelation.Neutral);
        setAnyRelationTo(AI_Team.Deathmatch, TeamRelation.Enemy);
        // The call above skips this cell, which setSelfRelationsTo has made Friend. Without this
        // line deathmatch fighters would count as friends of one another.
        setRelation(AI_Team.Deathmatch, AI_Team.Deathmatch, TeamRelation.Enemy);
    }

    public static bool isEnemy(AI_Team a, AI_Team b) => matrix[(int)a, (int)b] == TeamRelation.Enemy;
    public static bool isNeutral(AI_Team a, AI_Team b) => matrix[(int)a, (int)b] == TeamRelation.Neutral;
    public static bool isFriendly(AI_Team a, AI_Team b) => matrix[(int)a, (int)b] == TeamRelation.Friend;
    public static bool isEnemy(AI_Team a, AITargetBase b) => isEnemy(a, b.team);
    public static bool isNeutral(AI_Team a, AITargetBase b) => isNeutral(a, b.team);
    public static bool isFriendly(AI_Team a, AITargetBase b) => isFriendly(a, b.team);

    /// <summary>
    /// Writes both cells of the pair, so the answer does not depend on which team asks.
    /// </summary>
    public static void setRelation(AI_Team a, AI_Team b, TeamRelation r) => matrix[(int)a, (int)b] = matrix[(int)b, (int)a] = r;

    /// <summary>
    /// Includes each team's view of itself, so setSelfRelationsTo has to come afterwards if teams
    /// are to stay friends within.
    /// </summary>
    public static void setAllRelationsTo(TeamRelation r)
    {
        for (var a = AI_Team.Player; a < AI_Team.MaxNormalTeams; a++)
            for (var b = AI_Team.Player; b < AI_Team.MaxNormalTeams; b++) matrix[(int)a, (int)b] = r;
    }

    public static void setSelfRelationsTo(TeamRelation r)
    {
        for (var a = AI_Team.Player; a < AI_Team.MaxNormalTeams; a++) setRelation(a, a, r);
    }

    /// <summary>Towards all other teams; a team's view of itself stays.</summary>
    public static void setAnyRelationTo(AI_Team team, TeamRelation r)
    {
        for (var a = AI_Team.Player; a < AI_Team.MaxNormalTeams; a++)
            if (a != team) setRelation(team, a, r);
    }

    /// <summary>The color of a kill notice, from the side of the player.</summary>
    public static Color chooseKillColor(AITargetBase killer, AITargetBase killed) =>
        matrix[MovementControllerTarnwick.getPlayerTeamSafe(), (int)killed.team] switch
        {
            TeamRelation.Enemy => Color.Green,
            TeamRelation.Friend => Color.Red,
            TeamRelation.Neutral => Color.Yellow,
            _ => Color.Gray,
        };
}
