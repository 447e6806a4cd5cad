namespace Pellan.Game;

/// <summary>An entry of the content list with scripts that run on named events.</summary>
public sealed class EventHandlerWrapper
{
    public readonly List<EventHandlerInternal> handlers = [];
}

/// <summary>One script and the event on which its first function runs. It is compiled on first use.</summary>
public sealed class EventHandlerInternal(string eventName, string script)
{
    static int totalParsed;

    ScriptFile script_parsed;

    public string eventName { get; } = eventName;

    public void runScript(SceneObject self, ScriptValue[] args, int argsOffset)
    {
        script_parsed ??= ScriptManager.Singleton.createFile(script, $"GameXMLScript_{eventName}_Handler{totalParsed++}");
        script_parsed?.startFirstFunctionOn(self, true, args, argsOffset);
    }
}
