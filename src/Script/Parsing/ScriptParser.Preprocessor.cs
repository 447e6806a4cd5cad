namespace Pellan.Script;

// Directives are carried out where the text is read. A dropped region still moves through the reader; only its blocks are not kept.
public sealed partial class ScriptParser
{
    public enum PreprocessorLevelResult
    {
        /// <summary>No branch has been taken yet; the current one is dropped.</summary>
        NotExecutedYet,
        Executing,
        /// <summary>A branch was taken; all later ones are dropped.</summary>
        SkipNextCalls,
    }

    static readonly ScriptParserPreprocessorTool preprocessorTool = new();

    readonly PreprocessorLevelResult[] preprocessorBlockResults = new PreprocessorLevelResult[32];
    int currentPreprocessorLevel = -1;
    bool bBlockedByPreprocessor;

    readonly Dictionary<string, string> includedTexts = [];
    readonly Stack<(string path, int leftBehind)> openIncludes = new();
    int characters;

    PreprocessorLevelResult currentResult
    {
        // Levels that are not stored count as taken, so their conditions have no effect.
        get => (uint)currentPreprocessorLevel < 32 ? preprocessorBlockResults[currentPreprocessorLevel] : PreprocessorLevelResult.Executing;
        set
        {
            if ((uint)currentPreprocessorLevel < 32) preprocessorBlockResults[currentPreprocessorLevel] = value;
        }
    }

    void readDirective()
    {
        if (takeWord("include")) include();
        else if (takeWord("if"))
        {
            bool holds = runPreprocessorCondition(getRestOfLine());
            currentPreprocessorLevel++;
            currentResult = holds ? PreprocessorLevelResult.Executing : PreprocessorLevelResult.NotExecutedYet;
        }
        else if (takeWord("else if") || takeWord("elif") || takeWord("elseif")) nextBranch(runPreprocessorCondition(getRestOfLine()));
        else if (takeWord("else")) nextBranch(true);
        else if (takeWord("endif"))
        {
            currentResult = PreprocessorLevelResult.Executing;
            currentPreprocessorLevel--;
        }
        else reportError($"Failed to recognize # preprocessor command in file {outFile.fileName} at line {lineIndex}");

        bBlockedByPreprocessor = false;
        for (int i = 0; i <= currentPreprocessorLevel && i < 32; i++)
            bBlockedByPreprocessor |= preprocessorBlockResults[i] != PreprocessorLevelResult.Executing;
    }

    void nextBranch(bool holds)
    {
        if (currentResult != PreprocessorLevelResult.NotExecutedYet) currentResult = PreprocessorLevelResult.SkipNextCalls;
        else if (holds) currentResult = PreprocessorLevelResult.Executing;
    }

    bool takeWord(string word)
    {
        if (!startsWith(word)) return false;
        pos += word.Length;
        return true;
    }

    static bool runPreprocessorCondition(string text)
    {
        var value = preprocessorTool.resolveVariable(ParseAST.parseAST(text, null).evaluateAST(preprocessorTool));
        return value != null && value.isTrue();
    }

    /// <summary>Puts the text of another script here. One that is still being included cannot come again: it would never end.</summary>
    void include()
    {
        while (openIncludes.TryPeek(out var last) && left <= last.leftBehind) openIncludes.Pop();
        string path = getRestOfLine();
        if (bBlockedByPreprocessor) return;
        bool circular = path == outFile.fileName || openIncludes.Any(x => x.path == path);
        if (!includedTexts.TryGetValue(path, out string? text))
            includedTexts[path] = text = ScriptWorld.current.readScriptText(path.Replace("$XMLNAME$", ScriptWorld.current.contentListName));
        if (text == "" || circular)
        {
            reportError($"Failed to open include file {path}!");
            return;
        }
        countCharacters(text);
        openIncludes.Push((path, left));
        // A directive or comment in its last line must not take the next line here along.
        if (!text.EndsWith('\n')) insertAtCurrentPos("\n");
        insertAtCurrentPos(text);
    }

    void countCharacters(string text)
    {
        characters += text.Length;
        if (characters <= ScriptLimits.FileCharacters) return;
        reportError($"A script may have {ScriptLimits.FileCharacters} characters, inclusions counted");
        throw new ScriptParseException();
    }
}
