/*
 * Reads one entry of the content list out of XML and tells which bundles it needs and whether they
 * are on the device. Each call of readProps handles the element the reader stands on, so the
 * fields fill up call by call, and a list stays null until its first element comes. getBundles
 * puts this entry's own bundle before those of the base class, and freeZipFile walks the same
 * sequence.
 */
using System.Xml;

namespace Pellan.Game;

/// <summary>An entry of the content list with one bundle, a script archive, or both.</summary>
public sealed class PackageWrapper : PackageBase
{
    public string package, package_md5;
    /// <summary>"FILE::FUNCTION" in the bundle or the archive: what runs when the game starts.</summary>
    public string scriptPath;
    public List<string> registerVehicle, registerWeapon, registerPickup, packageScenes;
    public List<LinkMapScript> linkModuleScript;

    public override void readProps(XmlReader reader)
    {
        // The suffix is known only at run time, so this name cannot be a case of the switch.
        // Reading the value moves the reader on to the text, whose name is empty, so no case below
        // matches afterwards.
        if (reader.Name == "package_single_checksum" + getPlatformSuffixForMD5()) package_md5 = reader.readChildVal();
        switch (reader.Name)
        {
            case "registerWeapon": (registerWeapon ??= []).Add(reader.readChildVal()); break;
            case "registerPickup": (registerPickup ??= []).Add(reader.readChildVal()); break;
            case "registerVehicle": (registerVehicle ??= []).Add(reader.readChildVal()); break;
            case "linkModuleScript": (linkModuleScript ??= []).Add(new(reader)); break;
            case "packageScene": (packageScenes ??= []).Add(reader.readChildVal()); break;
            // Puts the platform prefix before the last part of the path: "maps/town" becomes
            // "maps/andr_town".
            case "package_single": package = BundlesManager.fixPlatformPath(reader.readChildVal()); break;
            case "scriptPath": scriptPath = reader.readChildVal(); break;
        }
        parsePackageBase(reader);
    }

    public override bool isPackage() => true;

    /// <summary>
    /// A bundle that was never named (null) is not needed and does not count as missing.
    /// </summary>
    public override bool hasPresentPackages() =>
        (package == null || BundlesManager.hasBundle(package)) && (single_class == null || BundlesManager.hasBundle(single_class));

    public override IEnumerable<(string name, string md5)> getBundles() => named((package, package_md5)).Concat(base.getBundles());

    public string getNameOrAlias() => firstNamed(alias, package, single_class);
    public bool hasPackageSet() => !string.IsNullOrEmpty(package);
    public bool hasModuleScene(string s) => packageScenes?.Contains(s) == true;

    public void freeZipFile()
    {
        foreach (var (name, _) in getBundles()) BundlesManager.Singleton.freeZipFile(name);
    }
}
