namespace Pellan.Script;

/// <summary>Reads the words of a function's header.</summary>
public sealed class ParseUtil(string s)
{
    int p;

    public string w { get; private set; } = "";
    public bool isAtEnd => p >= s.Length;

    /// <summary>A name, or one of ( ) and the comma. Anything else is skipped; at the end the word is empty.</summary>
    public string readWord()
    {
        while (!isAtEnd && !char.IsLetter(s[p]) && s[p] is not ('(' or ')' or ',')) p++;
        int start = p;
        if (!isAtEnd && !char.IsLetter(s[p])) p++;
        else
            while (!isAtEnd && (char.IsLetterOrDigit(s[p]) || s[p] == '_')) p++;
        return w = s[start..p];
    }

    /// <summary>Passes this character when it comes next.</summary>
    public bool skip(char c)
    {
        while (!isAtEnd && s[p] == ' ') p++;
        if (isAtEnd || s[p] != c) return false;
        p++;
        return true;
    }
}
