namespace Pellan.Script;

/// <summary>Reads the headers of a file's functions and ties their blocks together, so that a thread only has to follow.</summary>
sealed class FunctionLinker(ScriptFile file, Action<string> reportError)
{
    const int NodesPerWork = 16;

    public void linkAll()
    {
        foreach (var function in file.funcs) linkFunction(function);
        foreach (var function in file.funcs)
            if (function.name != "") prepare(function);
    }

    void linkFunction(ScriptFunction function)
    {
        if (readHeader(function) is not { } name) return;
        int[] closing = findClosingBraces(function.blocks);
        if (!linkBranches(function, closing))
        {
            reportError($"Function {name} has a body without closing brace in file {file.fileName}!");
            return;
        }
        linkJumps(function);
        file.nameFunction(function, name);
    }

    string? readHeader(ScriptFunction function)
    {
        var words = new ParseUtil(function.blocks[0].buffer);
        string type = words.readWord(), name = words.readWord();
        string check = $"Check type {type} and name {name} from file {file.fileName}!";
        if (!words.skip('('))
        {
            reportError($"Error in function header - expected (. {check}");
            return null;
        }
        while (!words.skip(')'))
        {
            if (words.isAtEnd)
            {
                reportError($"Error in function header. Missing ). {check}");
                return null;
            }
            function.addArgument(words.readWord(), words.readWord());
            words.skip(',');
        }
        return name;
    }

    /// <summary>For each place in the list the brace that closes what surrounds it, or -1.</summary>
    static int[] findClosingBraces(List<ScriptBlock> blocks)
    {
        var closing = new int[blocks.Count + 2];
        var open = new Stack<int>();
        closing.AsSpan(blocks.Count).Fill(-1);
        for (int i = blocks.Count - 1; i >= 0; i--)
        {
            if (blocks[i].type == BlockType.Bracket_Curly_Close) open.Push(i);
            else if (blocks[i].type == BlockType.Bracket_Curly_Open) open.TryPop(out _);
            closing[i] = open.TryPeek(out int brace) ? brace : -1;
        }
        return closing;
    }

    /// <summary>Ties headers to the ends of their bodies. False when one has no end.</summary>
    bool linkBranches(ScriptFunction function, int[] closing)
    {
        var blocks = function.blocks;
        if (function.isBlockType(1, BlockType.Bracket_Curly_Open) && closing[2] < 0) return false;
        for (int k = 0; k < blocks.Count; k++)
        {
            var block = blocks[k];
            if (block.type is BlockType.Operand_If or BlockType.Operand_ElseIf or BlockType.Operand_While or BlockType.Operand_For)
            {
                if (closing[k + 2] < 0) return false;
                var end = block.jumpIfFalse = blocks[closing[k + 2]];
                if (block.type is BlockType.Operand_If or BlockType.Operand_ElseIf) end.myOwnerIf = block;
                else end.alwaysJumpTowards = block;
            }
            else if (block.type == BlockType.Operand_Else)
            {
                if (!function.isBlockType(k - 1, BlockType.Bracket_Curly_Close))
                    reportError($"Operand_Else: There should be a closing brace before if in from file {file.fileName}!");
                else if (!function.isBlockType(k + 1, BlockType.Bracket_Curly_Open))
                    reportError($"Operand_Else: There should be a open brace after if in from file {file.fileName}!");
                else if (closing[k + 2] < 0) return false;
                else blocks[k - 1].alwaysJumpTowards = blocks[closing[k + 2]];
            }
        }
        // The end of a taken branch leads to the end of the next one, and so out of the chain.
        for (int k = 0; k < blocks.Count - 1; k++)
        {
            if (blocks[k].myOwnerIf == null) continue;
            bool hasElse = blocks[k + 1].type is BlockType.Operand_Else or BlockType.Operand_ElseIf && closing[k + 3] >= 0;
            blocks[k].alwaysJumpTowards = hasElse ? blocks[closing[k + 3]] : null;
        }
        return true;
    }

    void linkJumps(ScriptFunction function)
    {
        var labels = new Dictionary<string, ScriptBlock>();
        foreach (var block in function.blocks)
            if (block.type == BlockType.Label) labels.TryAdd(block.buffer, block);

        var loops = new Stack<ScriptBlock>();
        foreach (var block in function.blocks)
            switch (block.type)
            {
                case BlockType.Operand_While or BlockType.Operand_For:
                    loops.Push(block);
                    break;
                case BlockType.Bracket_Curly_Close:
                    if (loops.TryPeek(out var loop) && loop.jumpIfFalse == block) loops.Pop();
                    break;
                case BlockType.Break or BlockType.Continue:
                    if (loops.TryPeek(out var around)) block.alwaysJumpTowards = around.jumpIfFalse;
                    else if (block.type == BlockType.Break) reportError("LinkBreak: failed to find jump target for break");
                    else reportError("linkContinue: failed to find jump target for break");
                    break;
                case BlockType.Operand_Goto:
                    block.alwaysJumpTowards = labels.GetValueOrDefault(block.buffer);
                    if (block.alwaysJumpTowards == null) ScriptWorld.log?.Invoke(ScriptLogLevel.Warning, $"Label {block.buffer} not found");
                    break;
            }
    }

    /// <summary>Turns types and links into what a thread does at each block, and names into places.</summary>
    void prepare(ScriptFunction function)
    {
        function.code = [.. function.blocks];
        function.argumentSlots = [.. (function.args ?? []).Select(x => function.slotOf(x.name))];
        function.takesStatics = function.args?.Any(x => file.staticVars.hasVariableNamed(x.name)) ?? false;
        for (int i = 0; i < function.blocks.Count; i++)
        {
            var block = function.blocks[i];
            prepare(block, i > 0 ? function.blocks[i - 1] : block);
            if (block.expression == null) continue;
            block.expression.link(function);
            block.work += block.expression.count / NodesPerWork;
        }
    }

    static void prepare(ScriptBlock block, ScriptBlock before)
    {
        var to = block.alwaysJumpTowards;
        switch (block.type)
        {
            case BlockType.Operand_If or BlockType.Operand_ElseIf or BlockType.Operand_While:
                test(block, block);
                break;
            case BlockType.Bracket_Curly_Open when before.type == BlockType.Operand_For:
                test(block, before);
                break;
            case BlockType.Bracket_Curly_Close when to?.type == BlockType.Operand_For:
                (block.action, block.expression, block.target) = (BlockAction.Jump, to.ast_for_postOperation?.root, to.indexInFunction + 1);
                break;
            case BlockType.Bracket_Curly_Close or BlockType.Operand_Goto or BlockType.Continue when to != null:
                (block.action, block.target) = (BlockAction.Jump, to.indexInFunction);
                break;
            case BlockType.Break when to != null:
                (block.action, block.target) = (BlockAction.Jump, to.indexInFunction + 1);
                break;
            case BlockType.Operand_Goto or BlockType.Continue or BlockType.Break:
                block.action = BlockAction.Lost;
                break;
            case BlockType.Operand_For:
                (block.action, block.expression) = (BlockAction.Run, block.ast_for_startOperand?.root);
                break;
            case BlockType.Operand_Generic:
                (block.action, block.expression) = (BlockAction.Run, block.ast?.root);
                break;
            case BlockType.Operand_Return:
                (block.action, block.expression) = (BlockAction.Return, block.ast?.root);
                break;
        }
        // A bare name as a statement is not even looked up.
        if (block.action == BlockAction.Run && block.expression is null or NameNode)
            (block.action, block.expression) = (BlockAction.Pass, null);
    }

    static void test(ScriptBlock block, ScriptBlock header) =>
        (block.action, block.expression, block.target) = (BlockAction.Test, header.ast?.root, header.jumpIfFalse!.indexInFunction + 1);
}
