namespace Pellan.Script;

/// <summary>Counts the characters that scripts make, compare and hand to the game. A thread that moves too many ends.</summary>
static class TextBudget
{
    /// <summary>Characters moved in the running step.</summary>
    public static int moved;

    /// <summary>Whether a text may become this long.</summary>
    public static bool allowsLength(int length)
    {
        if (length <= ScriptLimits.TextCharacters) return true;
        ScriptThread.fail($"a text may have {ScriptLimits.TextCharacters} characters");
        return false;
    }

    /// <summary>Counts characters that are moved now. False when they are too many.</summary>
    public static bool spend(int characters)
    {
        if (ScriptThread.currentThread == null) return true;
        moved += characters;
        if (moved <= ScriptLimits.TextCharactersPerStep) return true;
        ScriptThread.fail($"the texts of one step may have {ScriptLimits.TextCharactersPerStep} characters");
        return false;
    }
}
