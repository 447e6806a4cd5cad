using System.Xml;

namespace Pellan.Game;

/// <summary>A map of the content list.</summary>
public sealed class MapWrapper : PackageBase
{
    public string sceneName, displayName, description, version;
    /// <summary>Address of the picture on its card.</summary>
    public string image;
    /// <summary>The bundle with the scene, and the one with what else it needs; each with its checksum.</summary>
    public string package_map, package_map_md5, package_lighting, package_lighting_md5;
    public List<LinkMapScript> linkMapScript, runScriptOnSceneStart;
    public string bForFree, bDisableGameNamingAndSaving, bDisableForRandomGame;
    public string defaultGameMode = "", alwaysGiveWeaponOnStart, teamCountA, teamCountB;
    public int randomItemsMax = -1, randomItemsMin = -1;
    public readonly List<string> allowedCharacters = [];
    /// <summary>Needs no bundles when the game has a scene of its name.</summary>
    public bool bPreferMapFromAssetsIfPresent;
    /// <summary>What the scene is called inside its bundle; known once that was opened.</summary>
    public string realSceneNameForVexa;

    public override void readProps(XmlReader reader)
    {
        readMapProps(reader);
        parsePackageBase(reader);
    }

    public override bool isMap() => true;

    public override bool hasPresentPackages() =>
        BundlesManager.hasBundle(package_map) && (string.IsNullOrEmpty(package_lighting) || BundlesManager.hasBundle(package_lighting));

    public override IEnumerable<(string name, string md5)> getBundles() => getOwnBundles().Concat(base.getBundles());

    /// <summary>Without the script archive, which is checked but never fetched for a map.</summary>
    public IEnumerable<(string name, string md5)> getOwnBundles() =>
        named((package_lighting, package_lighting_md5), (package_map, package_map_md5));

    public bool isMap(string s) => spellingsOf(sceneName).Contains(s);
    public bool isMap_StartsWith(string s) => Array.Exists(spellingsOf(sceneName), x => x.StartsWith(s, StringComparison.Ordinal));
    public string getDisplayNameOrSceneName() => string.IsNullOrEmpty(displayName) ? sceneName : displayName;
    public bool isForFree() => isOne(bForFree);
    public bool isDisabledGameNamingAndSaving() => isOne(bDisableGameNamingAndSaving);
    public bool isDisableForRandomGame() => isOne(bDisableForRandomGame);
    public int getMaxEnemiesTeamA() => numberOf(teamCountA);
    public int getMaxEnemiesTeamB() => numberOf(teamCountB);

    /// <summary>What the scene of a listed name may be called.</summary>
    public static string[] spellingsOf(string name) => [name, $"Additive_{name}", $"Map_{name}"];

    /// <summary>Starts this function in each linked script that has it and whose condition holds.</summary>
    public void runLinkedScripts(string function)
    {
        foreach (var link in linkMapScript ?? [])
            if (link.isConditionMet()) ScriptManager.Singleton.runScriptFileOn(null, $"{link.scriptPath}::{function}", null, true);
    }

    void readMapProps(XmlReader reader)
    {
        if (reader.Name == "package_map_checksum" + getPlatformSuffixForMD5()) package_map_md5 = reader.readChildVal();
        if (reader.Name == "package_lighting_checksum" + getPlatformSuffixForMD5()) package_lighting_md5 = reader.readChildVal();
        switch (reader.Name)
        {
            case "sceneName": sceneName = reader.readChildVal(); break;
            case "displayName": displayName = reader.readChildVal(); break;
            case "description": description = reader.readChildVal(); break;
            case "isForFree" or "bForFree": bForFree = reader.readChildVal(); break;
            case "image": image = reader.readChildVal(); break;
            case "version": version = reader.readChildVal(); break;
            case "linkMapScript": (linkMapScript ??= []).Add(new(reader)); break;
            case "runScriptOnSceneStart": (runScriptOnSceneStart ??= []).Add(new(reader)); break;
            case "package_map": package_map = BundlesManager.fixPlatformPath(reader.readChildVal()); break;
            case "package_lighting": package_lighting = BundlesManager.fixPlatformPath(reader.readChildVal()); break;
            case "randomItemsMax": randomItemsMax = reader.readChildVal_Integer(); break;
            case "randomItemsMin": randomItemsMin = reader.readChildVal_Integer(); break;
            case "defaultGameMode": defaultGameMode = reader.readChildVal(); break;
            case "bDisableGameNamingAndSaving": bDisableGameNamingAndSaving = reader.readChildVal(); break;
            case "bPreferMapFromAssetsIfPresent": bPreferMapFromAssetsIfPresent = reader.readChildVal_Integer() != 0; break;
            case "bDisableForRandomGame": bDisableForRandomGame = reader.readChildVal(); break;
            case "alwaysGiveWeaponOnStart": alwaysGiveWeaponOnStart = reader.readChildVal(); break;
            case "teamCountA": teamCountA = reader.readChildVal(); break;
            case "teamCountB": teamCountB = reader.readChildVal(); break;
            case "allowCharacter": allowedCharacters.Add(reader.readChildVal()); break;
        }
    }

    static int numberOf(string text) => int.TryParse(text, out int number) ? number : 0;
}
