/*
 * Checks which null tests LivenessAnalyzer reports as LIVE001. Each case puts one expression into
 * a small class, compiles it in memory against a few engine types declared here, and runs the
 * analyzer over the result. The expected answer stands beside the expression.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Pellan.Analyzers;

namespace Pellan.Analyzers.Tests;

public class LivenessTests
{
    /// <summary>
    /// Record and IUsable do not derive from EngineObject, so cases can tell tests of engine
    /// objects from tests of other references.
    /// </summary>
    const string types = """
        namespace Pellan.Engine
        {
            public class EngineObject { public string Name; public EngineObject Next; }
            public class Door : EngineObject { public bool Open; }
            public class Record { public Door Door; public Record Next; }
            public interface IUsable { string Name { get; } }
        }
        """;

    /// <summary>
    /// Reported are tests that bypass the == operator on an expression typed as an engine object.
    /// "door is EngineObject" belongs to them, since a Door can fail it only by being null, whereas
    /// "door.Next is Door next" really asks for the type.
    /// </summary>
    [Theory]
    [InlineData("door?.Name", true)]
    [InlineData("door ?? other", true)]
    [InlineData("other ??= door", true)]
    [InlineData("door is null", true)]
    [InlineData("door is not null", true)]
    [InlineData("door is { }", true)]
    [InlineData("door is { Open: true }", true)]
    [InlineData("door is { } found && found.Open", true)]
    [InlineData("door is Door same && same.Open", true)]
    [InlineData("door is EngineObject", true)]
    [InlineData("record is { Door: null }", true)]
    [InlineData("record?.Door?.Open", true)]
    [InlineData("door switch { null => 1, _ => 2 }", true)]
    [InlineData("generic?.Name", true)]
    [InlineData("door == null || door != other", false)]
    [InlineData("(object)door is null", false)]
    [InlineData("door.Next is Door { Open: true }", false)]
    [InlineData("door.Next is Door next && next.Open", false)]
    [InlineData("record?.Next ?? record", false)]
    [InlineData("door.Name?.Length ?? 0", false)]
    [InlineData("usable?.Name", false)]
    public async Task Raw_null_tests_of_engine_objects_are_reported(string expression, bool reported)
    {
        // With two dollar signs, single braces are plain C# and only the doubled ones insert the
        // expression. The constraint on T makes generic an engine object too.
        string code = $$"""
            using Pellan.Engine;
            class Test { object Run<T>(Door door, Door other, Record record, IUsable usable, T generic) where T : Door => {{expression}}; }
            """;
        // A library needs no Main method.
        var options = new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary);
        var compilation = CSharpCompilation.Create("Test", [Parse(types), Parse(code)],
            [MetadataReference.CreateFromFile(typeof(object).Assembly.Location)], options);
        // A case that does not compile could pass as unreported for the wrong reason.
        Assert.Empty(compilation.GetDiagnostics(Cancel).Where(x => x.Severity == DiagnosticSeverity.Error));
        var found = await compilation.WithAnalyzers([new LivenessAnalyzer()]).GetAnalyzerDiagnosticsAsync(Cancel);
        Assert.Equal(reported, found.Any(x => x.Id == "LIVE001"));
        // Roslyn reports an exception inside an analyzer as AD0001; without this check a crash
        // would look like a clean false case.
        Assert.DoesNotContain(found, x => x.Id.StartsWith("AD"));
    }

    static CancellationToken Cancel => TestContext.Current.CancellationToken;
    static SyntaxTree Parse(string code) => CSharpSyntaxTree.ParseText(code, cancellationToken: Cancel);
}
