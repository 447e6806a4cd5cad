namespace Pellan.Game;

/// <summary>The battle for a row of trenches.</summary>
public class FrontlineGameManager : Published<FrontlineGameManager>
{
    public static void disableAllAreas()
    {
        foreach (var area in World.All<FrontLineArea>()) area.Object.SetActive(false);
    }
}
