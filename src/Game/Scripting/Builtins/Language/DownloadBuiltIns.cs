/*
 * Builds the table of script functions that bring in pictures, texts and objects. A download row
 * only starts a request on the calling thread and returns nothing; the script then asks the
 * matching find row for the result, with the same address. findTextureInAssets looks in the game's
 * content instead, and instantiateSceneObjectFromBundle clones a template from a bundle.
 */
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;
using static Pellan.Game.Words;

namespace Pellan.Game;

/// <summary>Pictures and texts from the web, for which the calling thread waits, and things out of the content and its bundles.</summary>
static class DownloadBuiltIns
{
    /// <summary>
    /// A flat charge for each request, whatever the size of the answer.
    /// </summary>
    const int WorkOfARequest = 20_000;

    public static BuiltIn[] rows =>
    [
        Fetch("downloadSprite(address)", a => a.caller.setupDownloadSprite(a.text(0))),
        Fetch("downloadTexture(address)", a => a.caller.setupDownloadTexture(a.text(0))),
        Fetch("downloadString(address)", a => a.caller.setupDownloadString(a.text(0))),
        Gives("findSprite(address)", a => ScriptValue.from(ScriptManager.Singleton.findDownloadedSprite(a.text(0)))),
        Gives("findTexture(address)", a => ScriptValue.from(ScriptManager.Singleton.findDownloadedTexture(a.text(0)))),
        Gives("findString(address)", a => ScriptManager.Singleton.findDownloadedString(a.text(0))),
        Gives("findTextureInAssets(name)", a => ScriptValue.from(findTexture(a.text(0)))),
        Finds("instantiateSceneObjectFromBundle(bundle, name)", a => instantiate(a.text(0), a.text(1)))
            .Warns(NotExactly(2) | AnyAbsent(2), Exactly("Requires two arguments.")).Makes(),

        Inert("findSpriteInObject").Warns(FewerThan(1), "requires two arguments (at least one)")
            .Warns(NoObject(0), "first arg must be object"),
    ];

    /// <summary>
    /// The actions use a.caller, so a download can't be started without a script thread.
    /// </summary>
    static BuiltIn Fetch(string signature, Action<Arguments> fetch) => Does(signature, fetch).NeedsThread().Costs(WorkOfARequest);

    /// <summary>
    /// Content is asked first, so Resources only gets names listed under "textures"; other names
    /// give null.
    /// </summary>
    static Texture findTexture(string name) => Content.Find("textures", name) != null ? Resources.Get<Texture>(name) : null;

    static SceneObject instantiate(string bundle, string name)
    {
        var archive = BundlesManager.Singleton.registerBundle_Vexa(bundle);
        var template = archive?.LoadTemplate(name);
        // The test covers both a missing bundle and a missing template. The script gets a clone,
        // so its changes don't land in the template.
        if (template) return template.Clone();
        // The missing bundle is ruled out first because Has is called on the archive. An entry
        // that exists but gave no template is reported as the wrong type.
        string problem = archive == null ? $"No such bundle: {bundle}"
            : archive.Has(name) ? $"Wrong type of object: {name} inside {bundle}"
            : $"No such object: {name} inside {bundle}";
        Log.Warning($"Function_instantiateSceneObjectFromBundle: {problem}");
        return null;
    }
}
