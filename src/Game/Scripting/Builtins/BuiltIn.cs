using System.Numerics;

namespace Pellan.Game;

/// <summary>
/// One row of the vocabulary: how a function is called, what it does, and the faults that it looks for first, in order. The first
/// fault that is found is reported and ends the call. After them every argument of the signature must be there, but for those
/// that end in ? or in three dots.
/// </summary>
public sealed class BuiltIn
{
    const int WorkOfAnObject = 50;

    /// <summary>A fault, its level and words unless it is passed over in silence, and what the call gives then.</summary>
    readonly record struct Check(Fault fault, LogLevel level, Words? words, Func<ScriptValue> result = null);

    readonly int required;
    Check[] checks = [];
    Func<Arguments, ScriptValue> work;
    string reportedName;

    /// <summary>As the guide has it: "getChild(object, index)".</summary>
    public string signature { get; }
    /// <summary>All that scripts may call it by.</summary>
    public List<string> names { get; }
    /// <summary>It is only there so that scripts which call it run on.</summary>
    public bool isInert { get; private init; }

    BuiltIn(string signature, Func<Arguments, ScriptValue> work)
    {
        (this.signature, this.work) = (signature, work);
        string[] words = signature.Split(['(', ',', ')'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        names = [reportedName = words[0]];
        required = words.Skip(1).TakeWhile(x => x[^1] is not ('?' or '.')).Count();
    }

    // What it does.

    public static BuiltIn Does(string signature, Action<Arguments> act) => new(signature, a =>
    {
        act(a);
        return null;
    });

    public static BuiltIn Gives(string signature, Func<Arguments, ScriptValue> give) => new(signature, give);
    public static BuiltIn Gives(string signature, Func<Arguments, float> give) => new(signature, a => new ScriptValue(give(a)));
    public static BuiltIn Gives(string signature, Func<Arguments, string> give) => new(signature, a => new ScriptValue(give(a)));
    public static BuiltIn Gives(string signature, Func<Arguments, Vector3> give) => new(signature, a => new ScriptValue(give(a)));

    /// <summary>Gives 1 or 0.</summary>
    public static BuiltIn Tells(string signature, Func<Arguments, bool> holds) => new(signature, a => new ScriptValue(holds(a)));

    /// <summary>Gives an object, or nothing when there is none.</summary>
    public static BuiltIn Finds(string signature, Func<Arguments, SceneObject> find) =>
        new(signature, a => find(a) is var o && o ? ScriptValue.from(o) : null);

    /// <summary>Gives a new array of objects, or nothing when there is no list.</summary>
    public static BuiltIn Lists(string signature, Func<Arguments, IEnumerable<SceneObject>> find) => new(signature, a =>
    {
        if (find(a) is not { } found) return null;
        List<ScriptValue> array = [.. found.Take(ScriptLimits.ArrayElements).Select(x => ScriptValue.from(x))];
        ScriptThread.charge(array.Count * 5);
        return ScriptValue.from(array);
    });

    public static BuiltIn Inert(string name, Func<ScriptValue> result = null) => new(name, _ => result?.Invoke()) { isInert = true };
    public static ScriptValue Zero() => new(0f);
    public static ScriptValue EmptyText() => new("");
    public static ScriptValue Null() => new();

    /// <summary>The same row for several functions, each of which reports under its own name.</summary>
    public static IEnumerable<BuiltIn> Each(string names, Func<string, BuiltIn> row) => names.Split(' ').Select(row);

    public BuiltIn Also(params string[] otherNames)
    {
        names.AddRange(otherNames);
        return this;
    }

    public BuiltIn ReportsAs(string name)
    {
        reportedName = name;
        return this;
    }

    /// <summary>It takes as long as so many ordinary statements.</summary>
    public BuiltIn Costs(int statements) => Begins(() => ScriptThread.charge(statements));

    /// <summary>It reaches beyond the map: the thread goes on in the next frame.</summary>
    public BuiltIn Leaves() => Begins(ScriptThread.chargeFrame);

    BuiltIn Begins(Action charge)
    {
        var plain = work;
        work = a =>
        {
            charge();
            return plain(a);
        };
        return this;
    }

    /// <summary>It adds to the scene. A frame has room for some thousand new objects; the thread then goes on in the next.</summary>
    public BuiltIn Makes()
    {
        var plain = work;
        work = a =>
        {
            int before = World.ObjectCount;
            var result = plain(a);
            ScriptThread.charge(Math.Max(1, World.ObjectCount - before) * WorkOfAnObject);
            if (result?.getSceneObject() is var made && made) ScriptManager.noteBodies(made);
            return result;
        };
        return Needs(new(_ => World.ObjectCount >= ScriptLimits.SceneObjects), $"there are {ScriptLimits.SceneObjects} objects already");
    }

    // What it looks for first.

    public BuiltIn Warns(Fault fault, Words words, Func<ScriptValue> result = null) => with(new(fault, LogLevel.Warning, words, result));
    public BuiltIn Errs(Fault fault, Words words, Func<ScriptValue> result = null) => with(new(fault, LogLevel.Error, words, result));
    public BuiltIn Informs(Fault fault, Words words) => with(new(fault, LogLevel.Information, words));
    public BuiltIn Skips(Fault fault) => with(new(fault, default, null));

    // The most common ones.
    public BuiltIn WantsList() => Warns(Fault.NoList, "NULL args given");
    public BuiltIn WantsObject() => Warns(Fault.NoObject(0), "NULL object given");
    public BuiltIn WantsNonNullObject() => Warns(Fault.NoObject(0), "requires NON-null object");
    public BuiltIn WantsArgument(int i) => Warns(Fault.Absent(i), $"requires NON-null arg [{i}]");
    public BuiltIn WantsType(int i) => Warns(Fault.NoType(i), Words.Exactly("There is no type called ", a => a.text(i)));

    /// <summary>For faults whose words no script can rely on: the report tells where the script stands.</summary>
    public BuiltIn Needs(Fault fault, string problem) => Warns(fault, withPlace(problem));

    public BuiltIn NeedsThread() => Needs(Fault.NoThread, "only a running function can call it");
    public BuiltIn NeedsObject(int i) => Needs(Fault.NoObject(i), $"argument {i + 1} is no object");
    public BuiltIn NeedsPart<T>(int i) where T : Component => Needs(Fault.NoPart<T>(i), $"argument {i + 1} has no {typeof(T).Name}");

    /// <summary>The argument names a function that is to run later. Without a caller nobody knows which file a bare name means.</summary>
    public BuiltIn NeedsFunction(int i) =>
        Needs(new(a => a.caller == null && !a.text(i).Contains("::")), "outside a function the name must be FILE::FUNCTION");

    public ScriptValue call(ScriptThread caller, ScriptValue[] values)
    {
        var a = new Arguments(caller, values);
        foreach (ref readonly var check in checks.AsSpan())
        {
            if (!check.fault.isFoundIn(a)) continue;
            if (check.words is { } words) Log.Write(check.level, words.about(reportedName, a));
            return check.result?.Invoke();
        }
        for (int i = 0; i < required; i++)
        {
            if (a.has(i)) continue;
            Log.Warning(withPlace($"argument {i + 1} of {signature} is missing").about(reportedName, a));
            return null;
        }
        return work(a);
    }

    static Words withPlace(string problem) => Words.WithStack($"{problem}, check ");

    BuiltIn with(Check check)
    {
        checks = [.. checks, check];
        return this;
    }
}
