namespace Pellan.Script;

/// <summary>
/// Makes a program of a script's text. The text is read once and cut into blocks; the preprocessor's part of that stands in
/// ScriptParser.Preprocessor.cs. Then each block is sorted by its keyword and its expression becomes a tree.
/// </summary>
public sealed partial class ScriptParser : BaseParser, ASTInput
{
    const int MostReports = 100;        // of one file: a broken text could fill the log otherwise

    ScriptFile outFile = new("");
    int reports;

    public ParseResult lastParseResult { get; private set; } = ParseResult.NotSet;

    /// <summary>Reads the text of this name and parses it.</summary>
    public ScriptFile? parseFile(string path)
    {
        bool isAddress = path.StartsWith("http", StringComparison.Ordinal) && path.Contains("://");
        string? text = isAddress ? ScriptWorld.current.fetchScriptText(path) : ScriptWorld.current.readScriptText(path);
        if (text == null) lastParseResult = ParseResult.GenericError;
        var file = text == null ? null : parseText(text, path);
        if (file == null) ScriptWorld.log?.Invoke(ScriptLogLevel.Error, $"ScriptParser error for {path} -> {lastParseResult}");
        return file;
    }

    public ScriptFile? parseText(string text, string name)
    {
        outFile = new ScriptFile(name);
        try
        {
            lastParseResult = parse(text);
        }
        catch (ScriptParseException)
        {
            lastParseResult = ParseResult.GenericError;
        }
        return lastParseResult == ParseResult.Ok ? outFile : null;
    }

    ParseResult parse(string text)
    {
        lastParseResult = ParseResult.NotSet;
        beginParse(text);
        countCharacters(text);
        while (left > 0) readCharacter();

        if (bInsideQuote) return ParseResult.EndOfFileInsideQuote;
        int open = outFile.blocks.Count(x => x.type == BlockType.Bracket_Curly_Open)
            - outFile.blocks.Count(x => x.type == BlockType.Bracket_Curly_Close);
        if (open != 0)
        {
            warning($"ScriptParser[{outFile.fileName}] curly brace level mismatch {open}");
            return open > 0 ? ParseResult.MissingClosingCurlyBrace : ParseResult.MissingOpenCurlyBrace;
        }
        foreach (var block in outFile.blocks)
            if (block.type == BlockType.Operand) determineOperandType(block);

        var result = readEnums();
        if (result != ParseResult.Ok) return result;
        joinForHeaders();
        foreach (var block in outFile.blocks) processBlock(block);
        groupFunctions();
        new FunctionLinker(outFile, reportError).linkAll();
        return ParseResult.Ok;
    }

    void readCharacter()
    {
        char c = current;
        if (c == '"') bInsideQuote = !bInsideQuote;
        if (c == '\n')
        {
            // Not copied: the lines on both sides join without a blank.
            pos++;
            lineIndex++;
            return;
        }
        if (!bInsideQuote)
        {
            if (parseComment()) return;
            switch (c)
            {
                case '#':
                    pos++;
                    readDirective();
                    return;
                case '{':
                    endBufferParse(BlockType.Operand);
                    level++;
                    addBlock(BlockType.Bracket_Curly_Open, "");
                    pos++;
                    return;
                case '}':
                    endBufferParse(BlockType.Operand);
                    level--;
                    addBlock(BlockType.Bracket_Curly_Close, "");
                    pos++;
                    return;
                case ';':
                    endBufferParse(BlockType.Operand);
                    pos++;
                    return;
                case ':':
                    endBufferParse(BlockType.Label);
                    pos++;
                    return;
            }
        }
        buffer.Append(c);
        pos++;
    }

    void endBufferParse(BlockType kind)
    {
        if (buffer.Length == 0) return;
        string text = buffer.Replace('\t', ' ').Replace('\r', ' ').ToString().Trim(' ');
        buffer.Clear();
        if (isNotOnlySpaces(text)) addBlock(kind, text);
    }

    void addBlock(BlockType type, string text)
    {
        if (!bBlockedByPreprocessor) outFile.addBlock(type, text, lineIndex, level);
    }

    static readonly (string word, bool endsWord, BlockType type, bool hasParenthesis)[] keywords =
    [
        ("return", true, BlockType.Operand_Return, false),
        ("break", true, BlockType.Break, false),
        ("continue", true, BlockType.Continue, false),
        ("goto", true, BlockType.Operand_Goto, false),
        ("if(", false, BlockType.Operand_If, true),
        ("else if(", false, BlockType.Operand_ElseIf, true),
        ("else", true, BlockType.Operand_Else, false),
        ("while(", false, BlockType.Operand_While, true),
        ("for(", false, BlockType.Operand_For, false),      // its parenthesis ends two blocks further on
    ];

    static void determineOperandType(ScriptBlock block)
    {
        string text = block.buffer;
        if (text.StartsWith("enum", StringComparison.Ordinal)) block.type = BlockType.EnumHeader;
        else if (block.level == 0)
            block.type = text.StartsWith("static", StringComparison.Ordinal)
                ? BlockType.Operand_StaticVariable
                : BlockType.Operand_FunctionHeader;
        else
        {
            block.type = BlockType.Operand_Generic;
            foreach (var (word, endsWord, type, hasParenthesis) in keywords)
            {
                if (!startsWithIgnoreSpaces(text, word, out int after, endsWord)) continue;
                block.type = type;
                text = text[after..].TrimEnd(' ', '\t', '\n');
                block.buffer = hasParenthesis ? withoutClosingBrace(text) : text;
                break;
            }
        }
    }

    /// <summary>Blanks in the text and in the pattern do not count. On success "after" is where the rest of the text begins.</summary>
    public static bool startsWithIgnoreSpaces(string txt, string match, out int after, bool bRequireSpaceAfter)
    {
        after = -1;
        int p = 0;
        foreach (char wanted in match)
        {
            if (wanted == ' ') continue;
            while (p < txt.Length && txt[p] == ' ') p++;
            if (p == txt.Length || txt[p++] != wanted) return false;
        }
        if (bRequireSpaceAfter && p < txt.Length && txt[p] != ' ') return false;
        after = p;
        return true;
    }

    static string withoutClosingBrace(string text) => text.EndsWith(')') ? text[..^1] : text;

    ParseResult readEnums()
    {
        for (int i = 0; i < outFile.blocks.Count; i++)
        {
            if (!outFile.isBlock(i, BlockType.EnumHeader)) continue;
            if (!outFile.isBlock(i + 1, BlockType.Bracket_Curly_Open))
            {
                warning("There should be an opening brace directly after enum header");
                return ParseResult.EnumHeaderMissingBrace;
            }
            var values = new ScriptEnum();
            for (i += 2; !outFile.isBlock(i, BlockType.Bracket_Curly_Close); i++)
            {
                if (i >= outFile.blocks.Count)
                {
                    warning("Unexpected end of file found in enum");
                    return ParseResult.UnexpectedEndOfFileInEnum;
                }
                foreach (string label in outFile.blocks[i].buffer.Split(',', StringSplitOptions.RemoveEmptyEntries))
                    values.addValue(label.Trim(' ', '\t'));
            }
            outFile.addEnum(values);
        }
        return ParseResult.Ok;
    }

    /// <summary>The three parts of a for header were cut at their semicolons. The names of an enumeration stay what they are.</summary>
    void joinForHeaders()
    {
        var blocks = outFile.blocks;
        int to = 0;
        bool isEnum = false;
        for (int i = 0; i < blocks.Count; i++)
        {
            var block = blocks[to++] = blocks[i];
            if (block.type == BlockType.EnumHeader) isEnum = true;
            else if (block.type == BlockType.Bracket_Curly_Close) isEnum = false;
            if (isEnum || block.type != BlockType.Operand_For) continue;
            if (i + 2 >= blocks.Count)
            {
                reportError("A for header needs three parts");
                throw new ScriptParseException();
            }
            block.buffer = withoutClosingBrace($"{block.buffer};{blocks[i + 1].buffer};{blocks[i + 2].buffer}");
            i += 2;
        }
        blocks.RemoveRange(to, blocks.Count - to);
    }

    void processBlock(ScriptBlock block)
    {
        switch (block.type)
        {
            case BlockType.Operand_If or BlockType.Operand_ElseIf or BlockType.Operand_While or BlockType.Operand_Generic:
                block.ast = parseAST(block.buffer);
                break;
            case BlockType.Operand_For:
                if (block.buffer.Split(';') is [var start, var condition, var post])
                {
                    block.ast_for_startOperand = parseAST(start);
                    block.ast = parseAST(condition);
                    block.ast_for_postOperation = parseAST(post);
                }
                else ScriptWorld.log?.Invoke(ScriptLogLevel.Console, "Fore should have 3 operands with two ;");
                break;
            case BlockType.Operand_Return:
                block.buffer = block.buffer.TrimStart(' ', '\t');
                if (block.buffer != "") block.ast = parseAST(block.buffer);
                break;
            case BlockType.Operand_Goto:
                block.buffer = block.buffer.Split(' ') is [_, var label, ..] ? label : "";
                break;
        }
    }

    ScriptAST parseAST(string text) => ParseAST.parseAST(text, outFile);

    /// <summary>
    /// A function reaches from its header to its closing brace. Static variables get their values here, in the order of the file.
    /// </summary>
    void groupFunctions()
    {
        var blocks = outFile.blocks;
        ScriptFunction? function = null;
        for (int i = 0; i < blocks.Count; i++)
        {
            var block = blocks[i];
            if (block.type == BlockType.Operand_StaticVariable) processStaticVariable(block.buffer);
            else if (block.type == BlockType.EnumHeader) i = endOfEnum(i);
            else
            {
                if (block.type == BlockType.Operand_FunctionHeader) outFile.funcs.Add(function = new ScriptFunction(outFile));
                if (function == null) continue;
                block.indexInFunction = function.blocks.Count;
                function.blocks.Add(block);
                if (block.type == BlockType.Bracket_Curly_Close && block.level <= 0) function = null;
            }
        }
    }

    int endOfEnum(int header)
    {
        int end = outFile.blocks.FindIndex(header, x => x.type == BlockType.Bracket_Curly_Close);
        return end >= 0 ? end : throw new ScriptParseException();
    }

    void reportError(string problem)
    {
        if (++reports > MostReports) return;
        error($"Error while parsing script {outFile.fileName}");
        error(reports < MostReports ? problem : $"{problem} Further problems are left out.");
    }

    static void error(string text) => ScriptWorld.log?.Invoke(ScriptLogLevel.Error, text);
    static void warning(string text) => ScriptWorld.log?.Invoke(ScriptLogLevel.Warning, text);
}
