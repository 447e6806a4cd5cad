using System.Globalization;

namespace Pellan.Script;

/// <summary>Numbers as scripts print them: at most 7 digits, an exponent beyond that, always with a decimal point.</summary>
static class NumberText
{
    public const int Longest = 16;

    public static string of(float number)
    {
        Span<char> buffer = stackalloc char[Longest];
        return write(number, buffer).ToString();
    }

    public static ReadOnlySpan<char> write(float number, Span<char> buffer)
    {
        // Nearly all numbers of scripts are whole, and those print much faster. This also makes negative zero a plain 0.
        int whole = (int)number;
        int length;
        if (whole == number && Math.Abs(number) < 10_000_000) whole.TryFormat(buffer, out length, default, CultureInfo.InvariantCulture);
        else number.TryFormat(buffer, out length, "G7", CultureInfo.InvariantCulture);
        return buffer[..length];
    }
}
