namespace Pellan.Game;

/// <summary>The two buttons that send a team mate to the chosen place, or not.</summary>
public class UITeammateOrderConfirm : Component;
