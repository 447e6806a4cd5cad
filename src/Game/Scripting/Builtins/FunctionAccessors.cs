namespace Pellan.Game;

/// <summary>The functions that scripts call besides their own. Each family is a table in a file of its own.</summary>
public static partial class FunctionAccessors
{
    public static readonly FunctionAccessorManager api = new([.. flow, .. log, .. events, .. globals, .. streams, .. downloads]);

    /// <summary>A fault that a built-in looks for before it does its work, and the words for it.</summary>
    delegate bool Fault(ScriptValue[] args);

    static Fault FewerThan(int count) => args => args == null || args.Length < count;
    static Fault NotExactly(int count) => args => args == null || args.Length != count;
    static Fault Absent(int i) => args => args[i] == null;
    static Fault NoText(int i) => args => args[i].getStringValue() == "";

    /// <summary>
    /// A built-in that reports the first fault of its arguments and gives nothing then. A report that ends in "check thread " also
    /// tells where the script stands.
    /// </summary>
    static FunctionAccessor Checked(string name, DelegateFunction work, params (Fault found, string problem)[] faults) =>
        new(name, (caller, args) =>
        {
            foreach (var (found, problem) in faults)
            {
                if (!found(args)) continue;
                Log.Warning($"Function_{name}: {problem}{(problem.EndsWith("check thread ") ? caller?.getCallStack() : "")}");
                return null;
            }
            return work(caller, args);
        });
}
