using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Pellan.Analyzers;

/// <summary>
/// A destroyed scene object equals null, but only for ==, != and use as a condition.
/// This reports the forms that would see the raw reference and go on with something that is gone.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class LivenessAnalyzer : DiagnosticAnalyzer
{
    static readonly DiagnosticDescriptor rule = new("LIVE001", "Raw null test of an engine object",
        "{0} does not notice that a {1} was destroyed: use == null, != null or the object itself as condition",
        "Liveness", DiagnosticSeverity.Warning, true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [rule];

    public override void Initialize(AnalysisContext context)
    {
        context.EnableConcurrentExecution();
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.RegisterCompilationStartAction(start =>
        {
            if (start.Compilation.GetTypeByMetadataName("Pellan.Engine.EngineObject") is not { } root) return;
            start.RegisterOperationAction(x => Check(x, root),
                OperationKind.ConditionalAccess, OperationKind.Coalesce, OperationKind.CoalesceAssignment, OperationKind.ConstantPattern,
                OperationKind.RecursivePattern, OperationKind.DeclarationPattern, OperationKind.TypePattern, OperationKind.IsType);
        });
    }

    static void Check(OperationAnalysisContext context, INamedTypeSymbol root)
    {
        (string? form, ITypeSymbol? type) = context.Operation switch
        {
            IConditionalAccessOperation x => ("?.", x.Operation.Type),
            ICoalesceOperation x => ("??", x.Value.Type),
            ICoalesceAssignmentOperation x => ("??=", x.Target.Type),
            IConstantPatternOperation { Value.ConstantValue: { HasValue: true, Value: null } } x => ("A null pattern", x.InputType),
            IRecursivePatternOperation x when IsCertain(x.InputType, x.MatchedType) => ("A property pattern", x.InputType),
            // "door is Door" asks for nothing but the reference; a test for a derived class asks a real question.
            IDeclarationPatternOperation { MatchedType: { } matched } x when IsCertain(x.InputType, matched) =>
                ("A type pattern", x.InputType),
            ITypePatternOperation x when IsCertain(x.InputType, x.MatchedType) => ("A type pattern", x.InputType),
            IIsTypeOperation { ValueOperand.Type: { } input } x when IsCertain(input, x.TypeOperand) => ("A type test", input),
            _ => default((string?, ITypeSymbol?)),
        };
        if (type != null && IsEngineObject(type, root))
            context.ReportDiagnostic(Diagnostic.Create(rule, context.Operation.Syntax.GetLocation(), form, type.Name));
    }

    static bool IsEngineObject(ITypeSymbol type, INamedTypeSymbol root) =>
        type is ITypeParameterSymbol parameter ? parameter.ConstraintTypes.Any(x => IsEngineObject(x, root)) : IsCertain(type, root);

    /// <summary>Whether every object of the first type is one of the second.</summary>
    static bool IsCertain(ITypeSymbol type, ITypeSymbol other)
    {
        for (var at = type; at != null; at = at.BaseType)
            if (SymbolEqualityComparer.Default.Equals(at, other)) return true;
        return false;
    }
}
