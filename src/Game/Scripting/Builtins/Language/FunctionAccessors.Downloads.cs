/*
 * Gives scripts the functions that request a picture or text by its address, and those that look
 * up what has arrived. The two halves are tied together only by the address, which has to be the
 * same in both calls.
 */
namespace Pellan.Game;

// Pictures and texts from the web. The calling thread waits for them.
public static partial class FunctionAccessors
{
    static FunctionAccessor[] downloads =>
    [
        Fetch("downloadSprite", (thread, url) => thread.setupDownloadSprite(url)),
        Fetch("downloadTexture", (thread, url) => thread.setupDownloadTexture(url)),
        Fetch("downloadString", (thread, url) => thread.setupDownloadString(url)),
        Find("findSprite", url => ScriptValue.from(ScriptManager.Singleton.findDownloadedSprite(url))),
        Find("findTexture", url => ScriptValue.from(ScriptManager.Singleton.findDownloadedTexture(url))),
        Find("findString", url => new ScriptValue(ScriptManager.Singleton.findDownloadedString(url))),
    ];

    /// <summary>
    /// The request is handed to the calling thread, and the function returns null at once, not the
    /// downloaded thing.
    /// </summary>
    static FunctionAccessor Fetch(string name, Action<ScriptThread, string> fetch) =>
        new(name, (caller, args) =>
        {
            fetch(caller, args[0].getStringValue());
            return null;
        });

    /// <summary>
    /// Asks ScriptManager and ignores the calling thread, so it starts no request and causes no
    /// wait.
    /// </summary>
    static FunctionAccessor Find(string name, Func<string, ScriptValue> find) => new(name, (_, args) => find(args[0].getStringValue()));
}
