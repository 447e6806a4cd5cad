namespace Pellan.Game;

public class UIGameStatsWindow : Published<UIGameStatsWindow>;
