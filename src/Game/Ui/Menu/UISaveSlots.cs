namespace Pellan.Game;

/// <summary>The window with the saved games. Nothing can be saved yet, so there is nothing to show.</summary>
public class UISaveSlots : Published<UISaveSlots>
{
    public static void showSaveSlots_Load() { }
    public static void showSaveSlots_Save() { }
}
