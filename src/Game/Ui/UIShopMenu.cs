namespace Pellan.Game;

public class UIShopMenu : Published<UIShopMenu>;
