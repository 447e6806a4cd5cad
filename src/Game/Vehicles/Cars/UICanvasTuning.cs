namespace Pellan.Game;

/// <summary>The workshop where cars get their looks. There is none yet.</summary>
public class UICanvasTuning : Published<UICanvasTuning>;
