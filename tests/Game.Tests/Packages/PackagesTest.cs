/*
 * Gives each test its own data folder and server, and points the static settings of the game at
 * them until Dispose puts them back. Offer builds the packages and a list with their checksums
 * from the examples in the guide, so the guide itself is under test. Boot then starts the game
 * against that server, and Until lets frames pass until the awaited state is reached.
 */
namespace Pellan.Game.Tests;

/// <summary>An empty data folder, and a server that offers the example of docs/packages.md.</summary>
public abstract class PackagesTest : GameTest
{
    protected const string ListPath = "pellanOrvo_2022.xml";
    protected const string MapPath = "pellanOrvo_2022/Maps/andr_island.zip", ScriptsPath = "pellanOrvo_2022/island.class";

    static readonly string guide = File.ReadAllText(Path.Combine(Content.Folder, "../docs/packages.md"));

    protected readonly LocalServer server = new();
    protected readonly DirectoryInfo home = new(GameProcess.NewFolder());
    /// <summary>
    /// Field initializers run before the constructor body, so this still holds the folder from
    /// before the test.
    /// </summary>
    readonly string formerFolder = Storage.Folder;

    protected PackagesTest()
    {
        Storage.Folder = Path.Combine(home.FullName, "data");
        (BundlesConfig.target_site_url, BundlesConfig.target_site_ext) = ("127.0.0", "1:1");          // where nobody listens
        (BundlesConfig.bDownloadFromLocalFileSystem, BundlesConfig.debug_local_path) = (true, server.Address);
        Offer(version: 1);
    }

    protected static BundlesManager Manager => BundlesManager.Singleton;

    /// <summary>
    /// The settings are static and would otherwise leak into the next test.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
        BundlesConfig.target_site_url = BundlesConfig.target_site_ext = BundlesConfig.debug_local_path = "";
        BundlesConfig.bDownloadFromLocalFileSystem = false;
        Storage.Folder = formerFolder;
    }

    protected void Offer(int version)
    {
        server.Files[MapPath] = Bundles.Assets("island",
            ("scenes/Map_Island.yaml", Bundles.Bytes(Example("yaml") + $"- {{name: Version{version}}}")),
            ("models/Island_Statue.glb", Content.Find("models", "Stool").ReadBytes()),
            ("textures/Island_Sand.png", Content.Find("textures", "UI_Check_64").ReadBytes()),
            ("sounds/Island_Surf.ogg", Content.Find("sounds", "UI_Click").ReadBytes()));
        // TryAdd keeps an existing scripts package, so a second Offer changes only the map.
        server.Files.TryAdd(ScriptsPath, Bundles.Scripts(
            ("island.txt", """
                void OnInstalled() { setSessionGlobal("island", "installed"); }
                void OnMapStarted() { setSessionGlobal("island", "started"); }
                void OnMapReady() { setSessionGlobal("island_ready", getSessionGlobal("island")); }
                """),
            ("storm.txt", """void OnMapReady() { setSessionGlobal("island_ready", "storm"); }""")));
        // The checksums are taken last, when both packages are in place.
        server.Put(ListPath, Example("xml").Replace("https://SERVER/", server.Address)
            .Replace("MAP_MD5", Bundles.Md5(server.Files[MapPath])).Replace("SCRIPTS_MD5", Bundles.Md5(server.Files[ScriptsPath])));
    }

    /// <summary>Starts as an edition would that asks its server first.</summary>
    protected static MainMenuLoader Boot()
    {
        BundlesManager.resetBundlesManagerAndGoToMainMenu();
        Frames();
        var loader = MainMenuLoader.Singleton;
        // The loader is switched off so that it does not go its own way, but it still receives the
        // events of the download started here.
        loader.Enabled = false;
        Manager.initEvents = loader;
        Manager.Run(Manager.downloadMapsList());
        return loader;
    }

    /// <summary>Answers the seconds that it took.</summary>
    protected static double Until(Func<bool> condition)
    {
        double start = Time.Real;
        // Gives up after 2000 rounds. The condition is called once more by the assert, so one with
        // side effects must bear that.
        for (int i = 0; i < 2000 && !condition(); i++) Frames();
        Assert.True(condition());
        return Time.Real - start;
    }

    protected static string Global(string name) => SessionGlobalVariables.Singleton.getVariable(name)?.getStringValue();

    protected static string Stored(string path) => Path.GetFullPath(Path.Combine(Storage.Folder, "Bundles", path));

    /// <summary>
    /// Takes the text between the first fence of that kind and the next one. The guide needs plain
    /// \n line ends, or the index fails.
    /// </summary>
    static string Example(string kind) => guide.Split($"```{kind}\n")[1].Split("```")[0];
}
