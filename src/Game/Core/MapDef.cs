/*
 * Carries a map's forced team and game mode, beside a static instance and a ready flag that
 * PauseState checks before it opens the pause menu.
 */
namespace Pellan.Game;

public class MapDef : Component
{
    public static MapDef Singleton;
    public static bool bGameReady;
    public AI_Team forcedTeam = AI_Team.SpecialTeamSkip;
    public GameMode forcedGameMode;
}
