namespace Pellan.Game;

public class UIKeyboard : Published<UIKeyboard>;
