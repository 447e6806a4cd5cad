namespace Pellan.Script;

/// <summary>A variable, a member of one, or an object of the scene.</summary>
sealed class NameNode(string text) : ASTNode(LexemType.Text)
{
    readonly VariableName name = new(text);
    ASTVariableValue? staticVariable;       // of the file, when the name's first part is one
    int slot = -1;                          // place among the locals of the function

    internal ScriptValue asVariable(ASTInput input) => new(ValueType.Variable, name.text) { src = input };

    internal override void link(ScriptFunction function)
    {
        staticVariable = function.ownerFile.staticVars.findVariable(name.root);
        if (staticVariable == null && !name.isObject) slot = function.slotOf(name.root);
    }

    internal override Operand evaluate(ASTInput input)
    {
        if (input is not ScriptThread thread) return Operand.of(input.resolveVariable(asVariable(input)));
        if (thread.frame is not { } frame) return Operand.Missing;
        if (name.isObject) return ASTVariableList.readMembers(default, name);
        var value = find(frame)?.read() ?? Operand.Missing;
        return name.isPlain ? value : ASTVariableList.readMembers(value, name);
    }

    internal override ScriptValue? evaluateForGame(ASTInput input) =>
        name.isPlain && input is ScriptThread { frame: { } frame } ? find(frame)?.value : evaluate(input).toValue();

    internal void set(ASTInput input, Operand value)
    {
        if (input is not ScriptThread thread) input.setVariable(name.text, value.toValue());
        else if (thread.frame is { } frame) set(frame, value);
    }

    internal void set(ScriptThreadCall frame, Operand value)
    {
        if (name.rest == null) (find(frame) ?? register(frame)).store(value);
        else if (name.isObject) frame.vars.write(name, value);
        else if (find(frame) is { } owner) ASTVariableList.writeMember(owner, name, value);
    }

    /// <summary>Carries out += and its like: reads, calculates, stores, and gives the result.</summary>
    internal Operand change(ASTInput input, LexemType operation, Operand by)
    {
        var entry = name.isPlain && input is ScriptThread { frame: { } frame } ? find(frame) : null;
        var current = entry?.read() ?? evaluate(input);
        if (operation == LexemType.Operation_AddTo)
        {
            if (entry != null && current.value is { type: ValueType.String } text)
                return append(entry, text, by);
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
        else set(input, result);
        return result;
    }

    /// <summary>A text that nobody else holds grows in place, so that building one costs what is added.</summary>
    static Operand append(ASTVariableValue entry, ScriptValue text, Operand more)
    {
        if (text.shared || text.isLiteral)
        {
            text = new ScriptValue(text.valueString);
            entry.store(new Operand(text));
        }
        Span<char> digits = stackalloc char[NumberText.Longest];
        text.append(more.textIn(digits));
        return new Operand(text);
    }

    ASTVariableValue? find(ScriptThreadCall frame)
    {
        if (staticVariable != null) return staticVariable;
        if ((uint)slot >= (uint)frame.slots.Length) return frame.variablesOf(name.root).findVariable(name.root);
        return frame.slots[slot] ??= frame.vars.findVariable(name.root);
    }

    ASTVariableValue register(ScriptThreadCall frame)
    {
        var made = frame.variablesOf(name.root).registerVariable(name.root);
        if ((uint)slot < (uint)frame.slots.Length) frame.slots[slot] = made;
        return made;
    }
}
