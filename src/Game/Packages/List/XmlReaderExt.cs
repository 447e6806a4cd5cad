using System.Xml;

namespace Pellan.Game;

/// <summary>How the server's lists give a value: as the next text of the document, in whatever element that stands.</summary>
public static class XmlReaderExt
{
    /// <summary>Empty at the end of the document.</summary>
    public static string readChildVal(this XmlReader reader)
    {
        while (reader.Read())
            if (reader.NodeType == XmlNodeType.Text) return reader.Value;
        return "";
    }

    /// <summary>0 for what is no number.</summary>
    public static int readChildVal_Integer(this XmlReader reader) => int.TryParse(reader.readChildVal(), out int number) ? number : 0;
}
