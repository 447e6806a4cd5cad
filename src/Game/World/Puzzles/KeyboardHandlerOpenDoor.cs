namespace Pellan.Game;

/// <summary>The right code opens a door, or closes it again.</summary>
public class KeyboardHandlerOpenDoor : Component, KeyboardHandler
{
    public string password = "9176";
    /// <summary>What it opens.</summary>
    public InteractionableFurnitureBase tg;

    public bool isCombinationCorrect(string s) => s == password;

    public void onCombinationCorrect()
    {
        if (tg) tg.onPlayerInteraction(null);
    }
}
