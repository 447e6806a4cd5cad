namespace Pellan.Game;

public class UIStanceDisplay : Published<UIStanceDisplay>
{
    public static void onPlayerStanceChangeSafe(bool crouched) { }
}
