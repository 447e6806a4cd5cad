using System.Text;
using System.Xml;

namespace Pellan.Game;

// The content list as a text: its reading, and the copy that stands in when the server does not answer.
public sealed partial class BundlesManager
{
    public enum ParseMapSettingsResult { Ok, XmlReaderCreateFailed, FailedToReadXMLContentsException, ThereWere0Maps }

    const string CacheName = "maps.md5";

    /// <summary>Replaces the three lists, unless the text is faulty or names neither maps nor event handlers.</summary>
    public ParseMapSettingsResult parseMapSettingsInternal(string xmlText)
    {
        var result = readLists(xmlText);
        if (result != ParseMapSettingsResult.Ok) bParsingMapSettingsNow = false;
        return result;
    }

    public static bool isXMLWellFormed(string s)
    {
        string fault = Xml.FaultOf(fixXMLString(s));
        if (fault != null) Log.Warning($"isXMLWellFormed has failed with error {fault} for buffer with len {s.Length}!!");
        return fault == null;
    }

    /// <summary>Drops the mark with which some editors begin a file.</summary>
    public static string fixXMLString(string xmlText) => xmlText is [not '<', ..] ? xmlText[1..] : xmlText;

    public static string getMapsXMLCachePath() => Storage.PathOf(CacheName);

    /// <summary>Empty when there is none.</summary>
    public static string loadXMLFromCache() => fixXMLString(Encoding.UTF8.GetString(BundleCoding.Descrypt(Storage.Read(CacheName) ?? [])));

    static void saveXMLToCache(string xmlText)
    {
        Log.Info($"[BundlesManager] writing XML cache len {xmlText.Length} bytes to disk path {getMapsXMLCachePath()}!");
        Storage.Write(CacheName, BundleCoding.Descrypt(Encoding.UTF8.GetBytes(xmlText)));
    }

    ParseMapSettingsResult readLists(string xmlText)
    {
        if (xmlText == null)
        {
            Log.Error("[BundlesManager] Creating the XML reader failed: there is no text.");
            return ParseMapSettingsResult.XmlReaderCreateFailed;
        }
        List<PackageBase> entries;
        try { entries = readEntries(Xml.Reader(xmlText)); }
        catch (Exception e) when (e is XmlException or FormatException or OverflowException or InvalidDataException)
        {
            Log.Error($"Failed to read XML contests, exception: {e.Message}!");
            return ParseMapSettingsResult.FailedToReadXMLContentsException;
        }
        if (!entries.Exists(x => x.isMap() || x.isEventHandler()))
        {
            Log.Info("There were 0 maps.");
            return ParseMapSettingsResult.ThereWere0Maps;
        }
        allAvailableMaps = [.. entries.OfType<MapWrapper>()];
        allAvailablePacks = [.. entries.OfType<PackageWrapper>()];
        allAvailableHandlers = [.. entries.OfType<EventHandlerWrapper>()];
        Log.Info($"Parse map count - {allAvailableMaps.Count}");
        Log.Info($"Parse packages count - {allAvailablePacks.Count}");
        return ParseMapSettingsResult.Ok;
    }

    /// <summary>Any nesting will do, and the end tag of any kind of entry closes the one that is open.</summary>
    List<PackageBase> readEntries(XmlReader reader)
    {
        var entries = new List<PackageBase>();
        PackageBase open = null;
        while (reader.Read())
        {
            if (reader.NodeType == XmlNodeType.Element)
            {
                open = makeEntry(reader.Name) ?? open;
                open?.readProps(reader);
            }
            else if (reader is { NodeType: XmlNodeType.EndElement, Name: "map" or "package" or "eventHandler" } && open != null)
            {
                if (!open.shouldBeRemoved()) keep(open, entries);
                open = null;
            }
        }
        return entries;
    }

    static PackageBase makeEntry(string element) => element switch
    {
        "map" => new MapWrapper(),
        "package" => new PackageWrapper(),
        "eventHandler" => new EventHandlerWrapper(),
        _ => null,
    };

    void keep(PackageBase entry, List<PackageBase> entries)
    {
        if (entry is MapWrapper { sceneName: null }) throw new InvalidDataException("a map has no sceneName");
        if (entry is MapWrapper { sceneName: "BaseMap" } map) baseMap = map;
        else entries.Add(entry);
    }
}
