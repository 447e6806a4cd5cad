namespace Pellan.Script;

/// <summary>Counts the characters of the texts that scripts make. A thread that makes too many ends.</summary>
static class TextBudget
{
    /// <summary>Characters made in the running step.</summary>
    public static int made;

    /// <summary>Whether a text of this length may be made at the cost of writing so many characters.</summary>
    public static bool allows(int length, int written)
    {
        if (length > ScriptLimits.TextCharacters)
        {
            ScriptThread.fail($"a text may have {ScriptLimits.TextCharacters} characters");
            return false;
        }
        if (ScriptThread.currentThread == null) return true;
        made += written;
        if (made <= ScriptLimits.TextCharactersPerStep) return true;
        ScriptThread.fail($"the texts made in one step may have {ScriptLimits.TextCharactersPerStep} characters");
        return false;
    }
}
