using YamlDotNet.Core;
using YamlDotNet.Core.Events;

namespace Pellan.Engine;

/// <summary>A value in a data file and the place where it stands: a text, a list, or named fields.</summary>
public sealed class DataNode
{
    /// <summary>Lists and fields inside each other. Far more would overflow the stack, which nobody can catch.</summary>
    const int Deepest = 100;
    const int FewFields = 50;
    const int MostReports = 100;            // of one file: a harmful one could fill the log

    /// <summary>What all nodes of a file share.</summary>
    sealed class Origin(string name)
    {
        public readonly string Name = name;
        public int Reports;
    }

    readonly Origin file;
    readonly int line;

    DataNode(Origin file, int line) => (this.file, this.line) = (file, line);

    /// <summary>Null for lists and fields. A value left empty is an empty text.</summary>
    public string Text { get; private set; }
    public List<DataNode> Items { get; private set; }
    public List<(string Name, DataNode Value)> Fields { get; private set; }

    /// <summary>Left empty, or "null" without quotes.</summary>
    public bool IsNull { get; private set; }

    /// <summary>The field of this name, or null.</summary>
    public DataNode this[string name]
    {
        get
        {
            if (Fields != null)
                foreach (var (known, value) in Fields)
                    if (known == name) return value;
            return null;
        }
    }

    /// <summary>Reads a file. Null when it is missing or cannot be read; the reason stands in the log.</summary>
    public static DataNode Load(ContentFile file)
    {
        try { return file == null ? null : Parse(file.ReadText(), file.Path); }
        catch (Exception e) when (e is IOException or InvalidDataException) { Log.Error($"{file}: {e.Message}"); }
        return null;
    }

    public static DataNode Parse(string text, string file)
    {
        var scanner = new Scanner(new StringReader(text));
        try
        {
            var parser = new Parser(scanner);
            parser.Consume<StreamStart>();
            if (!parser.TryConsume<DocumentStart>(out _)) return new(new(file), 1) { Text = "", IsNull = true };       // comments at most
            return Read(parser, new(file), 0);
        }
        catch (YamlException e) { Log.Error($"{file}:{e.Start.Line}: {e.Message}"); }
        catch (Exception)           // the library stumbles over some damage without a word about it
        {
            Log.Error($"{file}:{scanner.CurrentPosition.Line}: cannot be read from here on. Is a bracket just before it still open?");
        }
        return null;
    }

    /// <summary>File and line.</summary>
    internal string Place => $"{file.Name}:{line}";

    /// <summary>Says in the log what is wrong here, or further down in a text of several lines.</summary>
    public void Report(string fault, int linesBelow = 0)
    {
        if (++file.Reports > MostReports) return;
        Log.Error($"{file.Name}:{line + linesBelow}: {fault}{(file.Reports == MostReports ? ". Further faults are left out" : "")}");
    }

    /// <summary>A text at the same place.</summary>
    internal DataNode With(string text) => new(file, line) { Text = text };

    public override string ToString() => Text ?? (Items != null ? "a list" : "named fields");

    static DataNode Read(Parser parser, Origin file, int depth)
    {
        var at = parser.Current;
        if (depth > Deepest) throw new YamlException(at.Start, at.End, "This is nested too deeply");
        var node = new DataNode(file, (int)at.Start.Line);
        if (parser.TryConsume<Scalar>(out var scalar))
        {
            node.Text = scalar.Value;
            node.IsNull = scalar.Style == ScalarStyle.Plain && scalar.Value is "" or "null" or "~";
        }
        else if (parser.TryConsume<SequenceStart>(out _))
        {
            node.Items = [];
            while (!parser.TryConsume<SequenceEnd>(out _)) node.Items.Add(Read(parser, file, depth + 1));
        }
        else if (parser.TryConsume<MappingStart>(out _))
        {
            node.Fields = [];
            HashSet<string> many = null;            // a look through all before would take minutes with some hundred thousand
            while (!parser.TryConsume<MappingEnd>(out _))
            {
                var name = parser.Consume<Scalar>();
                var value = Read(parser, file, depth + 1);
                if (node.Fields.Count >= FewFields) many ??= [.. node.Fields.Select(x => x.Name)];
                if (many?.Add(name.Value) ?? node[name.Value] == null) node.Fields.Add((name.Value, value));
                else value.Report($"\"{name.Value}\" stands here twice");
            }
        }
        else throw new YamlException(at.Start, at.End, "Anchors and aliases are not used here: make a template instead");
        return node;
    }
}
