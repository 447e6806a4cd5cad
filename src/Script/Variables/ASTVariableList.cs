/*
 * Keeps script variables in an array in order of registration and resolves names that lead through
 * vectors and game objects. Plain names go through findVariable, which scans a short list and asks
 * a dictionary for a long one. Names with dots or $ are cut by VariableName; read then walks
 * member by member, while write takes the text after the first dot as one property name. Values
 * travel as Operand, so that plain numbers need no ScriptValue, and become one at the public
 * methods. After clear the same list and its entries serve again, so a variable must not be held
 * beyond that point.
 */
using System.Numerics;

namespace Pellan.Script;

/// <summary>
/// Named values in the order in which they came: the locals of a call, the statics of a file, the properties of an object,
/// the globals. A variable, once made, stays.
/// </summary>
public sealed class ASTVariableList
{
    /// <summary>
    /// Up to 16 names are compared one by one; the 17th makes registerVariable build the
    /// dictionary.
    /// </summary>
    const int LongestScan = 16;

    /// <summary>
    /// Only the first Count entries are live. Behind them lie nulls or cleared entries that wait
    /// for reuse.
    /// </summary>
    ASTVariableValue[] vars = [];
    Dictionary<string, ASTVariableValue>? byName;       // for long lists

    public int Count { get; private set; }
    /// <summary>
    /// The check against Count is needed because the array may reach further, into entries of an
    /// earlier use.
    /// </summary>
    public ASTVariableValue getByIndex(int i) => i < Count ? vars[i] : throw new ArgumentOutOfRangeException(nameof(i));

    /// <summary>
    /// Gives the known variable or appends a new one, so names stay unique. It does not look at
    /// ScriptLimits.Names; callers with names made at run time ask hasRoomFor first.
    /// </summary>
    public ASTVariableValue registerVariable(string name)
    {
        if (findVariable(name) is { } known) return known;
        // Capacity goes 0, 4, 8, 16, 32.
        if (Count == vars.Length) Array.Resize(ref vars, Math.Max(4, Count * 2));
        var made = vars[Count++] ??= new ASTVariableValue();      // a cleared list keeps its entries for the next use
        // The name must be set before index runs, which uses it as the key; a reused entry still
        // bears its old one.
        made.name = name;
        if (Count > LongestScan) index(made);
        return made;
    }

    public ASTVariableValue? findVariable(string name)
    {
        // The dictionary exists here, because registerVariable fills it in the same call that
        // takes Count past the limit, and clear resets both.
        if (Count > LongestScan) return byName!.GetValueOrDefault(name);
        for (int i = 0; i < Count; i++)
            if (vars[i].name == name) return vars[i];
        return null;
    }

    /// <summary>For names that scripts put together while they run. False, with an error, when one more would be too many.</summary>
    public bool hasRoomFor(string name)
    {
        // A full list still accepts names it already has, since setting those adds nothing.
        if (Count < ScriptLimits.Names || hasVariableNamed(name)) return true;
        error($"Script: there are {ScriptLimits.Names} variables already, {name} is not set");
        return false;
    }

    public bool hasVariableNamed(string name) => findVariable(name) != null;
    public bool isVariableSet(string name) => hasVariableNamed(name);

    /// <summary>The value behind a name that may have dots or begin with $. The thread only helps to explain errors.</summary>
    public ScriptValue? getVariableInternal(string name, ScriptThread? thread = null) =>
        !name.StartsWith('$') && findVariable(name) is { } plain ? plain.value : read(new VariableName(name), thread).toValue();

    /// <summary>Stores under a name that may have dots or begin with $. What cannot be written is left out without a word.</summary>
    public void setVariableInternal(string name, ScriptValue? value)
    {
        // A name without a dot creates its variable when needed. With a dot, the root must exist
        // already, or nothing is written.
        var target = new VariableName(name);
        if (target.rest == null) registerVariable(name).value = value;
        else write(target, Operand.of(value));
    }

    /// <summary>
    /// The fallback applies only when the lookup yields null; a value that is present and false
    /// gives false.
    /// </summary>
    public bool getVariableBoolean(string name, bool otherwise, ScriptThread? thread = null) =>
        getVariableInternal(name, thread)?.isTrue() ?? otherwise;

    public int getVariableInteger(string name, int otherwise, ScriptThread? thread = null) =>
        getVariableInternal(name, thread)?.getIntValue() ?? otherwise;

    public float getVariableFloat(string name, float otherwise, ScriptThread? thread = null) =>
        getVariableInternal(name, thread)?.getFloatValue() ?? otherwise;

    /// <summary>
    /// Looks for the name as a whole, without following dots. An unknown name is neither true nor
    /// false, so this is not the opposite of isVariableFalse.
    /// </summary>
    public bool isVariableTrue(string name) => findVariable(name)?.value?.isTrue() ?? false;
    public bool isVariableFalse(string name) => findVariable(name)?.value?.isFalse() ?? false;
    /// <summary>
    /// An absent variable gives null, which equals no number, not even 0.
    /// </summary>
    public bool isVariableIntegerValue(string name, int n) => findVariable(name)?.value?.getIntValue() == n;

    public string getVarsAsString() =>
        string.Join(", ", vars.Take(Count).Select(x => $"{x.name}={ScriptValue.getStringSafe(x.value, "NULL")}"));

    /// <summary>
    /// Allows a difference of 0.01 for rounding: 1.005 passes for 1, 1.02 fails. A variable without
    /// a value is compared as 0, but one that was not registered fails.
    /// </summary>
    public bool assertVariable(string name, float number)
    {
        if (findVariable(name) is not { } variable)
        {
            error($"assertVariable: {name} is not present at all, it should be {NumberText.of(number)}");
            return false;
        }
        float actual = ScriptValue.getFloatSafe(variable.value, 0);
        if (Math.Abs(actual - number) <= 0.01f) return true;
        error($"assertVariable: {name} has wrong value, has {NumberText.of(actual)},  should be {NumberText.of(number)}");
        return false;
    }

    public bool assertVariable(string name, string text)
    {
        // Unlike the overload for numbers, this one reports nothing when the variable is absent.
        if (findVariable(name) is not { } variable) return false;
        string actual = ScriptValue.getStringSafe(variable.value, "NULL");
        if (actual == text) return true;
        error($"assertVariable: {name} has wrong value, has {actual},  should be {text}");
        return false;
    }

    /// <summary>
    /// A $ name has no root in this list, so an empty operand goes in and readMembers finds the
    /// object itself.
    /// </summary>
    internal Operand read(VariableName name, ScriptThread? thread = null) =>
        readMembers(name.isObject ? default : findVariable(name.root)?.read() ?? Operand.Missing, name, thread);

    /// <summary>Goes from the root's value to what the whole name means. Objects named with $ are looked up here.</summary>
    internal static Operand readMembers(Operand owner, VariableName name, ScriptThread? thread = null)
    {
        // Must come first: VariableName leaves members empty for such a name, and the loop below
        // would return the owner as if it were the member.
        if (name.isTooLong)
        {
            error($"getVariableInternal: a name may have {ScriptLimits.NameCharacters} characters");
            return Operand.Missing;
        }
        // Index of the next member to read. For $Door.position.x the object lookup handles
        // position, and the loop starts at 1 with x.
        int next = 0;
        if (name.isObject)
        {
            var handle = ScriptWorld.current.findObject(name.root[1..]);
            if (name.members.Length == 0) return handle == null ? Operand.Missing : new Operand(new ScriptValue(handle));
            owner = readProperty(handle, name.members[0]);
            next = 1;
        }
        for (; next < name.members.Length; next++) owner = readMember(owner, name, next, thread);
        return owner;
    }

    /// <summary>
    /// Takes one step along the name. After a failure it returns Missing, so with a unknown, a.b.c
    /// reports first a (of b), then a.b (of c).
    /// </summary>
    static Operand readMember(Operand owner, VariableName name, int index, ScriptThread? thread)
    {
        string member = name.members[index];
        switch (owner.value?.type)
        {
            case ValueType.Vector3:
                return readVectorMember(owner.value.vec3, member);
            case ValueType.SVMObject:
                return readProperty(owner.value.handle, member);
            default:
                // A plain number has no ScriptValue and so no type, which is why a null type is
                // shown as Float.
                if (!owner.isMissing)
                    error($"Owner is not an object, it's {owner.value?.type ?? ValueType.Float}, can't get {member}!"
                        + $" See {ScriptThread.getCurrentThreadInfoIfPossible()}.");
                else
                    error($"getVariableInternal: {name.ownerOf(index)} is null (of {member})"
                        + (thread == null ? "" : $" Check thread {thread.getCallStack()}"));
                return Operand.Missing;
        }
    }

    /// <summary>
    /// The object's own variable comes first, and reading does not create one; otherwise the game's
    /// property answers.
    /// </summary>
    static Operand readProperty(ScriptHandle? handle, string name) =>
        handle?.findVariable(name, false)?.read() ?? Operand.of(handle?.getPropertyValue(name));

    static Operand readVectorMember(Vector3 v, string member)
    {
        switch (member)
        {
            case "x": return new(v.X);
            case "y": return new(v.Y);
            case "z": return new(v.Z);
            case "magnitude": return new(v.Length());
            case "sqrMagnitude": return new(v.LengthSquared());
            // Normalizing a zero vector would divide by zero and give NaN, so zero is returned
            // unchanged.
            case "normalized": return new(new ScriptValue(v == Vector3.Zero ? v : Vector3.Normalize(v)));
        }
        error($"Unknown member of Vector3 {member}");
        return Operand.Missing;
    }

    /// <summary>Writes a member. Only the first dot counts: o.position.x is the property "position.x" of o.</summary>
    internal void write(VariableName name, Operand value)
    {
        if (name.isObject) writeProperty(ScriptWorld.current.findObject(name.root[1..]), name, value);
        else if (findVariable(name.root) is { } owner) writeMember(owner, name, value);
    }

    internal static void writeMember(ASTVariableValue owner, VariableName name, Operand value)
    {
        // A plain number has no value object and no members, so the write ends here without a
        // message.
        if (owner.read().value is not { } target) return;
        if (target.type == ValueType.SVMObject) writeProperty(target.handle, name, value);
        else if (target.type == ValueType.Vector3)
            switch (name.rest)
            {
                // Changes the vector inside the value that the variable holds, so nothing has to
                // be stored back. A longer rest such as x.y matches no case and is ignored.
                case "x": target.vec3.X = value.asNumber; break;
                case "y": target.vec3.Y = value.asNumber; break;
                case "z": target.vec3.Z = value.asNumber; break;
            }
    }

    static void writeProperty(ScriptHandle? handle, VariableName name, Operand value)
    {
        // A single member may create the object's variable and stores the operand directly. Deeper
        // names, or properties without such a variable, go to setPropertyValue: o.position.x
        // arrives there as "position.x". Without a handle nothing happens.
        if (name.members.Length == 1 && handle?.findVariable(name.rest!, true) is { } property) property.store(value);
        else handle?.setPropertyValue(name.rest!, value.toValue());
    }

    /// <summary>Forgets all variables of a call that has ended. Their entries serve the next call.</summary>
    internal void clear()
    {
        for (int i = 0; i < Count; i++) vars[i].clear();
        Count = 0;
        // Were the old dictionary kept, index would later add only the 17th name to it, and the 16
        // before would not be found.
        byName = null;
    }

    void index(ASTVariableValue made)
    {
        if (byName == null)
        {
            byName = [];
            // Runs when the 17th variable arrives. Count already includes it, so the loop enters
            // it together with the 16 older ones.
            for (int i = 0; i < Count; i++) byName[vars[i].name] = vars[i];
        }
        else byName[made.name] = made;
    }

    static void error(string text) => ScriptWorld.log?.Invoke(ScriptLogLevel.Error, text);
}
