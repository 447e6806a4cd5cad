/*
 * Reads, assigns and updates whatever a name in an expression refers to. link first ties the name
 * to a static variable of the file or to a local slot; evaluate, set and change then go through
 * find, which fills call.slots as variables turn up. Plain numeric locals take a short path, and
 * all else falls to evaluateAny or changeAny. Without a thread, the surroundings resolve and store
 * the name instead.
 */
using System.Runtime.CompilerServices;

namespace Pellan.Script;

/// <summary>A variable, a member of one, or an object of the scene.</summary>
sealed class NameNode : ASTNode
{
    readonly VariableName name;
    readonly bool isPlain;
    ASTVariableValue? staticVariable;       // of the file, when the name's first part is one
    int slot = -1;                          // place among the locals of the function

    public NameNode(string text) : base(LexemType.Text)
    {
        name = new VariableName(text);
        isPlain = name.isPlain;
    }

    internal ScriptValue asVariable(ASTInput input) => new(ValueType.Variable, name.text) { src = input };

    internal override void link(ScriptFunction function)
    {
        staticVariable = function.ownerFile.staticVars.findVariable(name.root);
        // A static variable wins over a local of the same name, because the slot then stays -1.
        if (staticVariable == null && !name.isObject) slot = function.slotOf(name.root);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal override Operand evaluate(ScriptThreadCall call)
    {
        // The unsigned comparison covers both ends at once: an unlinked slot of -1 becomes
        // 4294967295 and fails it.
        if (isPlain && (uint)slot < (uint)call.slots.Length && call.slots[slot] is { isNumber: true } known)
            return new Operand(known.number);
        return evaluateAny(call);
    }

    Operand evaluateAny(ScriptThreadCall call)
    {
        if (call.thread == null) return Operand.of(call.surroundings.resolveVariable(asVariable(call.surroundings)));
        if (name.isObject) return ASTVariableList.readMembers(default, name);
        var value = find(call)?.read() ?? Operand.Missing;
        return isPlain ? value : ASTVariableList.readMembers(value, name);
    }

    internal void set(ScriptThreadCall call, Operand value)
    {
        // The order matters: a whole variable is created if absent, while a member is written only
        // when its owner already exists.
        if (call.thread == null) call.surroundings.setVariable(name.text, value.toValue());
        else if (name.rest == null) (find(call) ?? register(call)).store(value);
        else if (name.isObject) call.vars.write(name, value);
        else if (find(call) is { } owner) ASTVariableList.writeMember(owner, name, value);
    }

    /// <summary>Carries out += and its like: reads, calculates, stores, and gives the result.</summary>
    internal Operand change(ScriptThreadCall call, LexemType operation, Operand by)
    {
        if (!isPlain || !by.isNumber || (uint)slot >= (uint)call.slots.Length || call.slots[slot] is not { isNumber: true } known)
            return changeAny(call, operation, by);
        // Writes into the variable's own entry, so a local holding 6 with -= 2 holds 4 without a
        // store call.
        known.number = operation switch
        {
            LexemType.Operation_AddTo => known.number + by.number,
            LexemType.Operation_SubTo => known.number - by.number,
            LexemType.Operation_MulTo => known.number * by.number,
            _ => known.number / by.number,
        };
        return new Operand(known.number);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    Operand changeAny(ScriptThreadCall call, LexemType operation, Operand by)
    {
        var entry = isPlain && call.thread != null ? find(call) : null;
        // A null entry means a member, an object, a missing variable or no thread, so the value is
        // read by the general route and written back through set.
        var current = entry?.read() ?? (call.thread == null ? Operand.of(call.surroundings.getVariable(name.text)) : evaluateAny(call));
        if (operation == LexemType.Operation_AddTo)
        {
            if (entry != null && current.value is { type: ValueType.String } text) return append(entry, text, by);
        }
        else current = current.orZero;
        var result = operation switch
        {
            LexemType.Operation_AddTo => Operand.add(current, by),
            LexemType.Operation_SubTo => Operand.subtract(current, by),
            LexemType.Operation_MulTo => Operand.multiply(current, by),
            _ => Operand.divide(current, by),
        };
        if (entry != null) entry.store(result);
        else set(call, result);
        return result;
    }

    /// <summary>A text that nobody else holds grows in place, so that building one costs what is added.</summary>
    static Operand append(ASTVariableValue entry, ScriptValue text, Operand more)
    {
        // Growing a shared or literal text would change it for its other holders, so the variable
        // first gets its own copy, which later appends can extend.
        if (text.shared || text.isLiteral)
        {
            text = new ScriptValue(text.valueString);
            entry.store(new Operand(text));
        }
        text.append(more);
        return new Operand(text);
    }

    ASTVariableValue? find(ScriptThreadCall call)
    {
        // An empty slot is searched again on each use until the variable exists, then the entry is
        // remembered for this call.
        if ((uint)slot < (uint)call.slots.Length) return call.slots[slot] ??= call.vars.findVariable(name.root);
        return staticVariable ?? call.variablesOf(name.root).findVariable(name.root);
    }

    ASTVariableValue register(ScriptThreadCall call)
    {
        var made = call.variablesOf(name.root).registerVariable(name.root);
        // Filling the slot here lets the next read take the short path.
        if ((uint)slot < (uint)call.slots.Length) call.slots[slot] = made;
        return made;
    }
}
