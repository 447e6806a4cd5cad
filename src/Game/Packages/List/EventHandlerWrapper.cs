using System.Xml;

namespace Pellan.Game;

/// <summary>An entry of the content list with scripts that run on named events.</summary>
public sealed class EventHandlerWrapper : PackageBase
{
    public readonly List<EventHandlerInternal> handlers = [];

    EventHandlerInternal lastHandler;           // the one being read

    public override void readProps(XmlReader reader)
    {
        switch (reader.Name)
        {
            case "handlerBody": handlers.Add(lastHandler = new()); break;
            case "eventName" when lastHandler != null: lastHandler.eventName = reader.readChildVal(); break;
            case "script" when lastHandler != null: lastHandler.script = reader.readChildVal(); break;
            case "condition" when lastHandler != null: lastHandler.condition = reader.readChildVal(); break;
        }
        parsePackageBase(reader);
    }

    public override bool isEventHandler() => true;
    public override bool hasPresentPackages() => true;

    public string getNameOrAlias() => firstNamed(alias, single_class);
    public bool hasPackageSet() => false;
}

/// <summary>One script and the event on which its first function runs. It is compiled on first use.</summary>
public sealed class EventHandlerInternal
{
    static int totalParsed;

    public string eventName, script;
    /// <summary>Kept, but never asked: the script always runs.</summary>
    public string condition;

    ScriptFile script_parsed;

    public void runScript(SceneObject self, ScriptValue[] args, int argsOffset)
    {
        script_parsed ??= ScriptManager.Singleton.createFile(script ?? "", $"GameXMLScript_{eventName}_Handler{totalParsed++}");
        script_parsed?.startFirstFunctionOn(self, true, args, argsOffset);
    }
}
