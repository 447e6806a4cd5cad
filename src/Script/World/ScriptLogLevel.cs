namespace Pellan.Script;

/// <summary>Console lines are diagnostics of the expression builder, apart from the three levels of the game's log.</summary>
public enum ScriptLogLevel { Information, Warning, Error, Console }
