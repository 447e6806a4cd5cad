namespace Pellan.Game;

/// <summary>The page that tells who made the game.</summary>
public class UICredits : Component
{
    [Operation] public void onClickedClose() => Object.SetActive(false);
}
