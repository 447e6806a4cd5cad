namespace Pellan.Game;

public class UISaveSlots : Published<UISaveSlots>
{
    public static void showSaveSlots_Load() { }
    public static void showSaveSlots_Save() { }
}
