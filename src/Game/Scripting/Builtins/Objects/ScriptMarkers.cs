namespace Pellan.Game;

/// <summary>Marks a place that a script looks up by this kind. The plan of the map shows it.</summary>
public sealed class ScriptPosition : Component;

/// <summary>Marks an object that a script looks up by this kind.</summary>
public sealed class ScriptTag : Component;
