using System.Xml;

namespace Pellan.Game;

/// <summary>What all entries of the content list have in common. Texts are null where the list says nothing.</summary>
public class PackageBase
{
    /// <summary>Lists tell the versions of the game apart by this number.</summary>
    const int ContentBuild = 5;
    const int MostSkipSteps = 100;

    public readonly List<string> skipInVersion = [], requireVersion = [], commands = [];
    public List<string> requirements;
    public string enabled, alias, minVersionRequired, requireDebugMode, requireReleaseMode, requiredBundleIdentifier;
    public string bAutoDownloadOnStart, bAutoUpdateOnStart, bAutoLoadSceneModule, bAutoRunOnStart, bAutoRegisterOnMapPreSpawn;
    /// <summary>The entry's script archive and its checksum.</summary>
    public string single_class, single_class_md5;
    public string postLoadScript, skipIfScriptTrue;
    public bool bRequiresUpdate;

    ScriptFile postLoadScript_parsed, skipIfScriptTrue_parsed;
    bool bPostLoadScriptLoaded;

    /// <summary>Takes the element at which the reader stands, if it knows it.</summary>
    public virtual void readProps(XmlReader reader) => parsePackageBase(reader);
    public virtual bool isEventHandler() => false;
    public virtual bool isMap() => false;
    public virtual bool isPackage() => false;
    public virtual bool hasPresentPackages() => false;

    /// <summary>The bundles that it names, each with its checksum, in the order in which they are fetched.</summary>
    public virtual IEnumerable<(string name, string md5)> getBundles() => named((single_class, single_class_md5));

    public bool hasAlias(string reqName) => alias != null && alias == reqName;
    public bool isOnlyForDebugVersion() => isOne(requireDebugMode);
    public bool isOnlyForReleaseVersion() => isOne(requireReleaseMode);
    public bool isDisabled() => enabled is ['0', ..];
    public bool hasBundleIdentifierRequirement() => !string.IsNullOrEmpty(requiredBundleIdentifier);
    public bool hasAutoDownloadOnStart() => isNotZero(bAutoDownloadOnStart);
    public bool hasAutoUpdateOnStart() => isNotZero(bAutoUpdateOnStart);
    public bool hasAutoLoadSceneModule() => isNotZero(bAutoLoadSceneModule);
    public bool hasAutoRunOnStart() => isNotZero(bAutoRunOnStart);
    public bool hasAutoRegisterOnMapPreSpawn() => isNotZero(bAutoRegisterOnMapPreSpawn);
    public static string getPlatformSuffixForMD5() => "_android";

    /// <summary>The entry is not meant for this game. Throws when a version is no number or the skip script gives no answer.</summary>
    public bool shouldBeRemoved() =>
        isDisabled()
        || skipInVersion.Exists(isThisBuild)
        || requireVersion.Count > 0 && !requireVersion.Exists(isThisBuild)
        || hasBundleIdentifierRequirement() && !App.PackageId.Contains(requiredBundleIdentifier)
        || !string.IsNullOrEmpty(minVersionRequired) && ContentBuild < int.Parse(minVersionRequired)
        || isOnlyForDebugVersion()
        || !string.IsNullOrEmpty(skipIfScriptTrue) && askSkipScript();

    public void runPostLoadScript()
    {
        if (string.IsNullOrEmpty(postLoadScript)) return;
        if (!bPostLoadScriptLoaded) postLoadScript_parsed = ScriptManager.Singleton.createFile(postLoadScript, $"PackageScript::{alias}");
        bPostLoadScriptLoaded = true;
        postLoadScript_parsed?.startFirstFunctionOn(null, true, null, 0);
    }

    protected void parsePackageBase(XmlReader reader)
    {
        switch (reader.Name)
        {
            case "class": single_class = reader.readChildVal(); break;
            case "class_checksum": single_class_md5 = reader.readChildVal(); break;
            case "requirePackage": (requirements ??= []).Add(reader.readChildVal()); break;
            case "alias": alias = reader.readChildVal(); break;
            case "debug" or "debugOnly" or "requireDebugMode": requireDebugMode = reader.readChildVal(); break;
            case "releaseOnly" or "requireReleaseMode": requireReleaseMode = reader.readChildVal(); break;
            case "enabled": enabled = reader.readChildVal(); break;
            case "requireVersion": requireVersion.Add(reader.readChildVal()); break;
            case "requiredBundleIdentifier": requiredBundleIdentifier = reader.readChildVal(); break;
            case "skipInVersion": skipInVersion.AddRange(reader.readChildVal().Split(',')); break;
            case "runCommandNowIfAllowed": runCommands(reader.readChildVal().Split(';')); break;
            case "commands": commands.AddRange(reader.readChildVal().Split(';')); break;
            case "minVersionRequired": minVersionRequired = reader.readChildVal(); break;
            case "bAutoDownloadOnStart": bAutoDownloadOnStart = reader.readChildVal(); break;
            case "bAutoLoadSceneModule": bAutoLoadSceneModule = reader.readChildVal(); break;
            case "bAutoUpdateOnStart": bAutoUpdateOnStart = reader.readChildVal(); break;
            case "bAutoRegisterOnMapPreSpawn": bAutoRegisterOnMapPreSpawn = reader.readChildVal(); break;
            case "bAutoRunOnStart": bAutoRunOnStart = reader.readChildVal(); break;
            case "postLoadScript": postLoadScript = reader.readChildVal(); break;
            case "skipIfScriptTrue": skipIfScriptTrue = reader.readChildVal(); break;
        }
    }

    protected static bool isOne(string flag) => flag is ['1', ..];

    protected static string firstNamed(params string[] names) => Array.Find(names, x => !string.IsNullOrEmpty(x)) ?? "";

    protected static IEnumerable<(string name, string md5)> named(params (string name, string md5)[] bundles) =>
        bundles.Where(x => !string.IsNullOrEmpty(x.name));

    static bool isNotZero(string flag) => flag is [not '0', ..];

    static bool isThisBuild(string version) => int.Parse(version) == ContentBuild;

    void runCommands(string[] all)
    {
        if (isDisabled()) return;
        foreach (string command in all) SimpleCommandsSystem.runCommand(command);
    }

    bool askSkipScript()
    {
        skipIfScriptTrue_parsed ??= ScriptManager.Singleton.createFile(skipIfScriptTrue, $"PackageScriptForSkip::{alias}");
        var thread = skipIfScriptTrue_parsed?.startFirstFunctionOn(null, true, null, 0);
        for (int i = 0; i < MostSkipSteps && thread?.isFinished() == false; i++) thread.updateThread(0.01f);
        var answer = thread?.lastReturnValue;
        if (thread?.isFinished() == false)
        {
            Log.Error("Did you really put infinite loop in script condition for bundle?!");
            thread.forceStop();
        }
        return answer?.isTrue() ?? throw new InvalidDataException($"the skip script of \"{alias}\" gives no value");
    }
}
