namespace Pellan.Script;

/// <summary>A function being run: its place and its variables.</summary>
public sealed class ScriptThreadCall
{
    static readonly Stack<ScriptThreadCall> unused = new();

    bool isReusable;

    /// <summary>Who answers for variables and functions: the thread, or somebody who evaluates a single expression.</summary>
    internal ASTInput surroundings { get; private set; }
    internal ScriptThread? thread { get; private set; }
    public ScriptFunction? function { get; private set; }
    /// <summary>The block to run next.</summary>
    public int curBlock;
    public readonly ASTVariableList vars = new();

    internal ScriptBlock[] blocks = [];
    /// <summary>The variables of the function by their place; found on first use.</summary>
    internal ASTVariableValue?[] slots = [];

    /// <summary>The variable of the caller that gets the result. Not a name when a script assigned to something else.</summary>
    internal ASTNode? returnTarget;
    internal ScriptThreadCall? caller;

    /// <summary>Set by a return that has called functions: it ends when they have run.</summary>
    internal bool isReturning;
    internal Operand result;
    /// <summary>The caller's return hands on what this call gives.</summary>
    internal bool givesCallersResult;

    internal ScriptThreadCall(ASTInput surroundings) => this.surroundings = surroundings;

    public ScriptThreadCall(ScriptThread thread, ScriptFunction? function) : this(thread) => begin(thread, function);

    /// <summary>A call made by a script. Nobody else keeps it, so it serves again after its end.</summary>
    internal static ScriptThreadCall take(ScriptThread thread, ScriptFunction function)
    {
        if (!unused.TryPop(out var call)) return new ScriptThreadCall(thread, function) { isReusable = true };
        call.begin(thread, function);
        return call;
    }

    internal void release()
    {
        if (!isReusable || unused.Count == ScriptLimits.CallFrames) return;
        vars.clear();
        Array.Clear(slots);
        (returnTarget, caller, isReturning, result, givesCallersResult) = (null, null, false, default, false);
        unused.Push(this);
    }

    /// <summary>Gives an argument its value.</summary>
    internal void bind(int argument, Operand value)
    {
        var variable = vars.registerVariable(function!.args![argument].name);
        int slot = function.argumentSlots[argument];
        if (slot >= 0) slots[slot] = variable;
        variable.store(value);
    }

    void begin(ScriptThread thread, ScriptFunction? function)
    {
        surroundings = this.thread = thread;
        this.function = function;
        curBlock = 0;
        blocks = function?.code ?? [];
        int needed = function?.slotCount ?? 0;
        if (slots.Length < needed) slots = new ASTVariableValue?[needed];
    }

    public ScriptFile? getFile() => function?.ownerFile;
    public string? getFileName() => function?.ownerFile.fileName;
    public string? getFuncName() => function?.name;
    public string getFQFN() => $"{getFileName()}::{getFuncName()}";
    public string getFQFN_WithLineNumber(int delta) => $"{getFQFN()}(line {currentLine - delta})";
    public string getSourceFileUniqueID() => function == null ? "NULL func" : function.ownerFile.uniqueFileID.ToString();

    public bool isStaticVar(string name)
    {
        int dot = name.IndexOf('.');
        return function != null && function.ownerFile.staticVars.hasVariableNamed(dot < 0 ? name : name[..dot]);
    }

    public ScriptValue? getVariableInternal(string name) => variablesOf(name).getVariableInternal(name);
    public void setVariableInternal(string name, ScriptValue? value) => variablesOf(name).setVariableInternal(name, value);

    internal ASTVariableList variablesOf(string name) => isStaticVar(name) ? function!.ownerFile.staticVars : vars;

    internal int currentLine => currentBlock?.line ?? 0;
    internal ScriptBlock? currentBlock => function != null && curBlock < function.blocks.Count ? function.blocks[curBlock] : null;
}
