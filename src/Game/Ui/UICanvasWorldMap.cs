namespace Pellan.Game;

public class UICanvasWorldMap : Published<UICanvasWorldMap>;
