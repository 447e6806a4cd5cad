namespace Pellan.Game;

public class PauseState : Component
{
    public static bool bPaused;
}
