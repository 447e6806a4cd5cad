namespace Pellan.Game;

// The content list can declare scripts that run on named events.
public static partial class BundlesManager
{
    public static readonly List<EventHandlerWrapper> allAvailableHandlers = [];

    public static void postGenericEvent(string action, SceneObject self, ScriptValue[] args, int argsOffset)
    {
        for (int i = 0; i < allAvailableHandlers.Count; i++)
            foreach (var handler in allAvailableHandlers[i].handlers)
                if (handler.eventName == action) handler.runScript(self, args, argsOffset);
    }
}
