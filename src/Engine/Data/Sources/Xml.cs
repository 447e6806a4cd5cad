using System.Xml;

namespace Pellan.Engine;

/// <summary>Reads lists that come from a server. Document types are never processed, and nothing is fetched for them.</summary>
public static class Xml
{
    /// <summary>Forward only. A document type is an error.</summary>
    public static XmlReader Reader(string text) => Reader(text, DtdProcessing.Prohibit);

    /// <summary>Null for a whole, well-formed document. A document type is passed over.</summary>
    public static string FaultOf(string text)
    {
        try
        {
            using var reader = Reader(text, DtdProcessing.Ignore);
            while (reader.Read()) { }
            return null;
        }
        catch (XmlException e) { return e.Message; }
    }

    static XmlReader Reader(string text, DtdProcessing types) =>
        XmlReader.Create(new StringReader(text), new XmlReaderSettings { DtdProcessing = types, XmlResolver = null });
}
