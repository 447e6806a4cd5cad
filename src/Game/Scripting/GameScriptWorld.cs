using System.Runtime.CompilerServices;

namespace Pellan.Game;

/// <summary>Shows the script language the game: its objects, functions, texts and keys.</summary>
sealed class GameScriptWorld : IScriptWorld
{
    const int MostMessages = 1000;      // in a frame: a script that fails in a loop could hold up the game with its log

    const int WorkOfAMessage = 20, CharactersPerWork = 8;

    static int messages, frameOfMessages;

    /// <summary>Scripts can be reached from many sides, so they know the game from the moment it is loaded.</summary>
    [ModuleInitializer]
    internal static void connect()
    {
        ScriptWorld.current = new GameScriptWorld();
        ScriptWorld.log = write;
        Log.Filter = static text => ScriptThread.currentThread == null ? text : ration(text);
    }

    public FunctionAccessorManager functions => FunctionAccessors.api;
    public string contentListName => CurrentProjectName.xmlName;
    public bool isGameReady => MapDef.bGameReady;
    public bool keyWentDown(string key) => Input.Down(key);

    public string readScriptText(string name)
    {
        if (name.Contains(ScriptArchive.Ending)) return BundlesManager.Singleton.readAllText(name, true);
        var text = TextAsset.Find(name);
        return text ? text.Text : "";
    }

    public string fetchScriptText(string address) => ScriptArchive.fetch(address);

    public ScriptHandle findObject(string name)
    {
        var found = ScriptManager.Singleton.findFirstObject(name);
        if (!found) found = ScriptManager.getSVMObject(World.Find(name));
        if (!found) found = ScriptManager.getSVMObject(World.Find(Scenes.Active, name));
        return found ? found.handle : null;
    }

    static void write(ScriptLogLevel level, string text)
    {
        if (ScriptThread.currentThread == null) text = ration(text);
        if (text != null) Log.Write((LogLevel)level, text);
    }

    /// <summary>All that is said while a thread runs comes through here, whichever part of the game says it.</summary>
    static string ration(string text)
    {
        ScriptThread.charge(WorkOfAMessage + text.Length / CharactersPerWork);
        if (frameOfMessages != Time.FrameCount) (frameOfMessages, messages) = (Time.FrameCount, 0);
        if (++messages < MostMessages) return text;
        return messages == MostMessages ? text + " (Scripts have more to say in this frame; it is left out.)" : null;
    }
}
