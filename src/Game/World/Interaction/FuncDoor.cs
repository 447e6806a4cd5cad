namespace Pellan.Game;

/// <summary>A sliding door.</summary>
public class FuncDoor : Mover;
