namespace Pellan.Script;

/// <summary>The world that scripts run in, and where their messages go. The game sets both when it starts.</summary>
public static class ScriptWorld
{
    sealed class Nowhere : IScriptWorld;

    public static IScriptWorld current = new Nowhere();

    /// <summary>Hears every message. Without it no message is even put together.</summary>
    public static Action<ScriptLogLevel, string>? log;
}
