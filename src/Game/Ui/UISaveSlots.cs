namespace Pellan.Game;

public class UISaveSlots : Published<UISaveSlots>;
