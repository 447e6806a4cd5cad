namespace Pellan.Game;

/// <summary>Judges what is typed into the keypad window.</summary>
public interface KeyboardHandler
{
    bool isCombinationCorrect(string s);
    void onCombinationCorrect();
}
