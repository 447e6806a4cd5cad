namespace Pellan.Game;

/// <summary>The number pad of a locked door. No door has one yet.</summary>
public class UIKeyboard : Published<UIKeyboard>;
