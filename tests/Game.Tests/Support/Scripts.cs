namespace Pellan.Game.Tests;

/// <summary>Scripts for tests. Their texts stand in single quotes, so that they fit into C#'s.</summary>
public static class Scripts
{
    /// <summary>Starts the statements as the function Main of a file called "test", beside these other functions.</summary>
    public static ScriptThread Start(string statements, string functions = "")
    {
        string text = $"void Main() {{ {statements} }}\r\n{functions}".Replace('\'', '"').ReplaceLineEndings("\r\n");
        var file = ScriptManager.Singleton.createFile(text, "test");
        Assert.NotNull(file);
        return ScriptManager.Singleton.runScriptFileOn(null, file, "Main");
    }

    /// <summary>What scripts have printed since the last question, between bars. Warnings and errors stand among it.</summary>
    public static string Said(List<string> log)
    {
        const string Printed = "Information: [SVM]: ";
        var lines = log.Where(x => !x.StartsWith("Information") || x.StartsWith(Printed) || x.StartsWith("Information: Function_"));
        string said = string.Join('|', lines.Select(x => x.Replace(Printed, "")));
        log.Clear();
        return said;
    }
}
