namespace Pellan.Game;

public class UIInventoryMenu : Published<UIInventoryMenu>;
