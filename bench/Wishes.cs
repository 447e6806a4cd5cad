/// <summary>The words NAME=VALUE among a bench's arguments.</summary>
record Wishes(string[] Words)
{
    /// <summary>Null when it is not given.</summary>
    public string this[string name] => Words.FirstOrDefault(x => x.StartsWith(name + "="))?[(name.Length + 1)..];

    public int Number(string name, int otherwise) => this[name] is { } value ? int.Parse(value) : otherwise;
}
