namespace Pellan.Game;

public class UICanvasTuning : Published<UICanvasTuning>;
