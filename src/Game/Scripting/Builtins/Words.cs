namespace Pellan.Game;

/// <summary>How a built-in words a fault. A plain text is the usual form: "Function_NAME: the text".</summary>
public readonly record struct Words(string form, Func<Arguments, string> ending = null)
{
    const string Name = "{name}";

    public static implicit operator Words(string problem) => new($"Function_{Name}: {problem}");

    public static Words Dashed(string problem) => new($"Function_{Name} - {problem}");
    public static Words Spaced(string problem) => new($"Function_{Name} {problem}");

    /// <summary>After the bare name of the function.</summary>
    public static Words Named(string rest) => new(Name + rest);

    /// <summary>Nothing stands in front of it.</summary>
    public static Words Exactly(string text, Func<Arguments, string> ending = null) => new(text, ending);

    public static Words Ending(Words words, Func<Arguments, string> ending) => words with { ending = ending };
    public static Words WithStack(Words words) => Ending(words, a => a.callStack);

    public string about(string function, Arguments a) => form.Replace(Name, function) + ending?.Invoke(a);
}
