using System.Runtime.CompilerServices;

namespace Pellan.Script.Tests;

/// <summary>
/// A script and what must come of it. In the case files a line "== title" begins a case; its lines beginning with "->" tell what is
/// expected, all others are the script:
///   -> g_a = 5               a static variable afterwards
///   -> returns 5             what the first function returned
///   -> prints hello          a message; all messages are compared, in their order: "error ...", "warning ...", "console ..."
///   -> fails GenericError    the file is refused
/// Lines end as the game's scripts do, with a carriage return and a line feed; with "(LF)" in its title only with a line feed.
/// </summary>
public sealed record ScriptCase(string title, string script, string[] expected)
{
    public override string ToString() => title;

    public static IEnumerable<ScriptCase> read(string file)
    {
        foreach (string part in ("\n" + File.ReadAllText(file).Replace("\r", "")).Split("\n== ").Skip(1))
        {
            string[] lines = part.Split('\n');
            string end = lines[0].Contains("(LF)") ? "\n" : "\r\n";
            var script = lines.Skip(1).Where(x => !x.StartsWith("-> "));
            yield return new(lines[0], string.Join(end, script), [.. lines.Where(x => x.StartsWith("-> ")).Select(x => x[3..])]);
        }
    }

    public static string folder([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;

    /// <summary>Parses the script, runs its first function to the end and compares.</summary>
    public void check()
    {
        var world = new TestWorld();
        var parser = new ScriptParser();
        var file = parser.parseText(script, "test");
        ScriptThread? thread = file?.getFunction(0) == null ? null : TestWorld.start(file);
        for (int frame = 0; frame < 100 && thread is { } running && !running.isFinished(); frame++) running.updateThread(0.1f);

        var actual = expected.Select(line => line.Split(' ') switch
        {
            ["fails", ..] => $"fails {parser.lastParseResult}",
            ["returns", ..] => $"returns {ScriptValue.getStringSafe(thread?.lastReturnValue, "NULL")}",
            [var name, "=", ..] => $"{name} = {ScriptValue.getStringSafe(file?.staticVars.getVariableInternal(name), "NULL")}",
            _ => null,
        }).Where(x => x != null).Concat(world.log);
        Assert.Equal(expected.Where(isState).Concat(expected.Where(x => !isState(x))), actual);
        Assert.True(thread == null || thread.isFinished(), "the script has not ended");
        if (!expected.Any(x => x.StartsWith("fails"))) Assert.Equal(ParseResult.Ok, parser.lastParseResult);
    }

    static bool isState(string line) => line.Split(' ') is ["fails" or "returns", ..] or [_, "=", ..];
}
