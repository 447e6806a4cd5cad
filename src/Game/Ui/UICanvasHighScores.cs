namespace Pellan.Game;

public class UICanvasHighScores : Published<UICanvasHighScores>
{
    public bool isWindowVisible() => false;
}
