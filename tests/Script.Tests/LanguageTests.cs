/*
 * Runs each case found in the case files as a test of its own, and checks a list of single
 * expressions against their expected values. Files are read in order of name, so the cases keep
 * their sequence.
 */
namespace Pellan.Script.Tests;

/// <summary>The language as the files in cases/ tell it.</summary>
public class LanguageTests
{
    public static TheoryData<ScriptCase> Cases =>
        [.. Directory.GetFiles(Path.Combine(ScriptCase.folder(), "cases")).Order().SelectMany(ScriptCase.read)];

    [Theory, MemberData(nameof(Cases))]
    public void Script(ScriptCase it) => it.check();

    [Fact]
    public void Expressions()
    {
        new TestWorld();
        var thread = new ASTInput_Basic();
        foreach (string line in File.ReadLines(Path.Combine(ScriptCase.folder(), "expressions.txt")))
        {
            // Lines without exactly one arrow are headings or remarks and are passed over.
            if (line.Split(" -> ") is not [var text, var expected]) continue;
            var value = thread.resolveVariable(ParseAST.parseAST(text, null).evaluateAST(thread));
            Assert.Equal(line, $"{text} -> {ScriptValue.getStringSafe(value, "nothing")}");
        }
    }
}
