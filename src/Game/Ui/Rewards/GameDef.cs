using System.Xml;

namespace Pellan.Game;

/// <summary>One game of the list of those that can be promoted.</summary>
public sealed class GameDef
{
    public string topText, name;
    /// <summary>Its page in the store. This game knows its own entry by it.</summary>
    public string url;
    /// <summary>With a leading 1: it is not offered; and, on this game's own entry, nothing is offered at all.</summary>
    public string disabled, banned;
    /// <summary>Addresses of its pictures.</summary>
    public readonly List<string> imgs = [];

    public bool isOffered => disabled is not ['1', ..];
    public bool isThisGame => url?.Contains(App.PackageId) == true;
    public bool forbidsPromotion => isThisGame && banned is ['1', ..];

    public static List<GameDef> readAll(XmlReader reader)
    {
        var games = new List<GameDef>();
        GameDef open = null;
        while (reader.Read())
        {
            if (reader is { NodeType: XmlNodeType.Element, Name: "game" }) open = new GameDef();
            else if (reader.NodeType == XmlNodeType.Element) open?.read(reader);
            else if (reader is { NodeType: XmlNodeType.EndElement, Name: "game" } && open != null)
            {
                games.Add(open);
                open = null;
            }
        }
        return games;
    }

    void read(XmlReader reader)
    {
        switch (reader.Name)
        {
            case "name": name = reader.readChildVal(); break;
            case "url": url = reader.readChildVal(); break;
            case "topText": topText = reader.readChildVal(); break;
            case "banned": banned = reader.readChildVal(); break;
            case var other when other.StartsWith("disabled", StringComparison.Ordinal): disabled = reader.readChildVal(); break;
            case var other when other.StartsWith("img", StringComparison.Ordinal):
                if (reader.readChildVal() is not "unused" and var address) imgs.Add(address);
                break;
        }
    }
}
