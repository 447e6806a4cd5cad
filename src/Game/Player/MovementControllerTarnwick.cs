namespace Pellan.Game;

public class MovementControllerTarnwick : AITargetBase
{
    public static MovementControllerTarnwick Singleton;
    public int curHealth = 100, startHealth = 100;
    public static int getPlayerTeamSafe() => Singleton ? (int)Singleton.team : 0;
}
