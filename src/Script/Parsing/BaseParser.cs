using System.Globalization;
using System.Text;

namespace Pellan.Script;

/// <summary>Reads a text character by character, or word by word. Text can be inserted where it stands.</summary>
public class BaseParser
{
    static readonly char[] g_whitespaces = [' ', '\r', '\t', '\n'];

    // What has been read is not needed any more: an insertion overwrites it, so that many small ones stay cheap.
    char[] s = [];
    protected int pos;
    protected int lineIndex = 1;
    protected int level;
    protected readonly StringBuilder buffer = new();
    protected bool bInsideQuote;
    bool bWasPreviousTokenInQuote;
    string lastFloatParseWord = "";

    /// <summary>Characters still to be read.</summary>
    protected int left => s.Length - pos;
    protected char current => s[pos];

    public void beginParse(string text)
    {
        s = text.ToCharArray();
        pos = 0;
        lineIndex = 1;
    }

    public int getLineNumber() => lineIndex;
    public bool wasPreviousTokenInQuote() => bWasPreviousTokenInQuote;
    public string getLastStoredWord() => buffer.ToString();
    public string getLastFloatParseWord() => lastFloatParseWord;

    public static bool isNotOnlySpaces(string t) => t.AsSpan().ContainsAnyExcept(' ');
    public static bool isCharInStr(char c, string t) => t.Contains(c);

    /// <summary>The text up to the end of the line, trimmed, without quotes around it.</summary>
    public string getRestOfLine()
    {
        int length = s.AsSpan(pos).IndexOf('\n');
        bool lastLine = length < 0;
        if (lastLine) length = left;
        string line = new string(s, pos, length).Trim(g_whitespaces);
        pos += length;
        if (!lastLine) endLine();
        return line.Length > 1 && line[0] == '"' && line[^1] == '"' ? line[1..^1] : line;
    }

    public void skipRestOfLine()
    {
        int length = s.AsSpan(pos).IndexOf('\n');
        if (length < 0) pos = s.Length;
        else
        {
            pos += length;
            endLine();
        }
    }

    /// <summary>From the "/*" to behind the next "*/". The star of the beginning counts, so "/*/" is a whole comment.</summary>
    public void skipMultiLineComment()
    {
        for (pos++; left > 0; pos++)
        {
            if (current == '\n') lineIndex++;
            if (current != '*' || left < 2 || s[pos + 1] != '/') continue;
            pos += 2;
            return;
        }
    }

    public bool parseComment()
    {
        if (left < 2 || current != '/') return false;
        if (s[pos + 1] == '*') skipMultiLineComment();
        else if (s[pos + 1] == '/') skipRestOfLine();
        else return false;
        return true;
    }

    /// <summary>True when it stopped at the end of a line that it may not pass.</summary>
    public bool skipWhiteSpaces(bool bAllowLineBreak)
    {
        while (left > 0)
        {
            if (current == '\n')
            {
                if (!bAllowLineBreak) return true;
                endLine();
            }
            else if (current is ' ' or '\t' or '\r') pos++;
            else if (!parseComment()) return false;
        }
        return false;
    }

    public bool isAtEOF()
    {
        skipWhiteSpaces(true);
        return left <= 1;
    }

    public bool isAtEOL() => skipWhiteSpaces(false);

    public bool isNextWordStartingWithDigit() => isDigitAfterSpaces(true);
    public bool isNextWordInTheSameLineStartingWithDigit() => isDigitAfterSpaces(false);

    public bool isAtWord(string v, bool bDoSkip = false, bool bMustHaveWhiteSpaceAtEnd = false) =>
        isAtWordExt(v, true, bDoSkip, bMustHaveWhiteSpaceAtEnd);

    public bool isAtWordNoLineBreak(string v, bool bDoSkip = false, bool bMustHaveWhiteSpaceAtEnd = false) =>
        isAtWordExt(v, false, bDoSkip, bMustHaveWhiteSpaceAtEnd);

    public bool isAtWordExt(string v, bool bAllowLineBreak, bool bDoSkip, bool bMustHaveWhiteSpaceAtEnd)
    {
        skipWhiteSpaces(bAllowLineBreak);
        if (!startsWith(v)) return false;
        if (bMustHaveWhiteSpaceAtEnd && left > v.Length && !g_whitespaces.Contains(s[pos + v.Length])) return false;
        if (bDoSkip) pos += v.Length;
        return true;
    }

    /// <summary>The next word, which ends at white space or at one of the given characters, or the next quoted text.</summary>
    public string parseWord(string stopSet = "")
    {
        skipWhiteSpaces(true);
        buffer.Clear();
        bWasPreviousTokenInQuote = left > 0 && current == '"';
        if (bWasPreviousTokenInQuote)
        {
            for (pos++; left > 0 && current != '"'; pos++)
            {
                if (current == '\n') lineIndex++;
                buffer.Append(current);
            }
            if (left > 0) pos++;
        }
        else
            for (; left > 0 && !g_whitespaces.Contains(current) && !isCharInStr(current, stopSet); pos++) buffer.Append(current);
        return buffer.ToString();
    }

    /// <summary>True when the next word is no number.</summary>
    public bool parseFloat(out float value)
    {
        lastFloatParseWord = parseWord();
        return !float.TryParse(lastFloatParseWord, NumberStyles.Any, CultureInfo.InvariantCulture, out value);
    }

    /// <summary>The text up to the brace that closes the one already open.</summary>
    public string getEverythingUntilClosingCurlyBrace()
    {
        int start = pos;
        for (int open = 1; left > 0; pos++)
        {
            if (current == '\n') lineIndex++;
            else if (current == '{') open++;
            else if (current == '}' && --open == 0) break;
        }
        return new string(s, start, pos - start);
    }

    public void insertAtCurrentPos(string t)
    {
        if (t.Length > pos)
        {
            var longer = new char[s.Length * 2 + t.Length];
            int moved = longer.Length - left;
            s.AsSpan(pos).CopyTo(longer.AsSpan(moved));
            (s, pos) = (longer, moved);
        }
        pos -= t.Length;
        t.CopyTo(s.AsSpan(pos));
    }

    protected bool startsWith(string v) => s.AsSpan(pos).StartsWith(v);

    bool isDigitAfterSpaces(bool bAllowLineBreak)
    {
        skipWhiteSpaces(bAllowLineBreak);
        return left > 0 && char.IsAsciiDigit(current);
    }

    void endLine()
    {
        pos++;
        lineIndex++;
    }
}
