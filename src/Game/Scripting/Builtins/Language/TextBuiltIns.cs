/*
 * Offers scripts logging, text comparison, changes of case, conversion to numbers and clock
 * formatting. Comparisons and case changes follow invariant or ordinal rules, so the language of
 * the machine does not alter their results. Print and Clock build the rows that differ only in a
 * prefix or a formatter. The formatters are plain functions of whole seconds, and TimerBuiltIns
 * uses the one with hours for its stopwatches.
 */
using System.Globalization;
using static Pellan.Game.BuiltIn;
using static Pellan.Game.Fault;

namespace Pellan.Game;

/// <summary>Lines for the log; texts compared, changed, and turned into numbers and back.</summary>
static class TextBuiltIns
{
    /// <summary>
    /// Orders as a dictionary does, not by character code: "a" comes before "B", though its code,
    /// 97, is higher than 66.
    /// </summary>
    const StringComparison ByCulture = StringComparison.InvariantCulture;

    /// <summary>
    /// isStringInteger accepts a leading sign and white space around the number, so " -12 " passes,
    /// while "1.5", "1,000" and numbers beyond the range of int do not. In capitalizeFirstLetter
    /// the list pattern fails on an empty text, which then gives "" instead of an index error.
    /// </summary>
    public static BuiltIn[] rows =>
    [
        Print("printf", LogLevel.Information, "[SVM]: "),
        Print("printf2", LogLevel.Information, "[SVM2]: "),
        Print("printf3", LogLevel.Information, "[SVM3]: "),
        Print("warning", LogLevel.Warning, "[SVM]: "),
        Print("error", LogLevel.Error, "[SVM]: "),
        Print("fatalError", LogLevel.Error, "[SVM ERROR] : "),

        Gives("strlen(text)", a => a.text(0).Length).Skips(Absent(0)),
        Gives("strcmp(text, other)", a => compare(a.text(0), a.text(1))).Skips(AnyAbsent(2)),
        Gives("stricmp(text, other)", a => compare(a.text(0).ToLowerInvariant(), a.text(1).ToLowerInvariant())).Skips(AnyAbsent(2)),
        Tells("contains(text, part)", a => a.text(0).Contains(a.text(1))).Also("strContains").Skips(AnyAbsent(2)),
        Tells("strContainsIgnoreCase(text, part)", a => a.text(0).Contains(a.text(1), StringComparison.InvariantCultureIgnoreCase))
            .Also("containsIgnoreCase").Skips(AnyAbsent(2)),
        Tells("startsWith(text, start)", a => a.text(0).StartsWith(a.text(1), ByCulture)).Also("startWith").Skips(AnyAbsent(2)),
        Gives("toUpper(text)", a => a.text(0).ToUpperInvariant()).Errs(Absent(0), "requires one argument"),
        Gives("toLower(text)", a => a.text(0).ToLowerInvariant()).Errs(Absent(0), "requires one argument"),
        Gives("capitalizeFirstLetter(text)", a => a.text(0) is [var first, .. var rest] ? char.ToUpperInvariant(first) + rest : "")
            .WantsList().Warns(EmptyList, "ust have at least 1 args").Warns(Absent(0), "NULL arrg given"),
        Clock("formatMinutesAndSecondsInteger(seconds)", formatMinutesAndSecondsInteger),
        Clock("formatHoursMinutesAndSecondsInteger(seconds)", formatHoursMinutesAndSecondsInteger),
        Tells("isStringInteger(value?)", a => int.TryParse(a.text(0), NumberStyles.Integer, CultureInfo.InvariantCulture, out _)),
        Gives("toInteger(value?)", a => a.whole(0)),
        Gives("toNumber(value?)", a => a.number(0)).Also("toFloat"),
        Gives("getEnvironmentNewLine()", _ => Environment.NewLine),

        Inert("consolePrintf"),
        Inert("getFieldText").WantsObject(),
        Inert("setFieldText").Warns(AnyAbsent(2), "requires two arguments, an object and a text"),
    ];

    /// <summary>
    /// Minutes have two digits only below one minute, and there is no hour part: 59 gives 00:59, 65
    /// gives 1:05 and 3725 gives 62:05. Negative seconds take the first branch and give 00:00.
    /// </summary>
    public static string formatMinutesAndSecondsInteger(int seconds) =>
        seconds < 60 ? $"00:{Math.Max(0, seconds):00}" : $"{seconds / 60}:{seconds % 60:00}";

    /// <summary>
    /// Hours appear only from 3600 on: 125 gives 02:05, and 3725 gives 1:02:05.
    /// </summary>
    public static string formatHoursMinutesAndSecondsInteger(int seconds)
    {
        // Must come first, because % keeps the sign and a negative time would put minus signs into
        // the parts.
        seconds = Math.Max(0, seconds);
        // For 3725, the remainder after hours is 125, which makes 2 minutes, and 3725 % 60 leaves
        // 5 seconds.
        string rest = $"{seconds % 3600 / 60:00}:{seconds % 60:00}";
        return seconds < 3600 ? rest : $"{seconds / 3600}:{rest}";
    }

    /// <summary>
    /// Writes one log entry for each argument, so a call without arguments logs nothing.
    /// </summary>
    static BuiltIn Print(string name, LogLevel level, string prefix) => Does($"{name}(values...)", a =>
    {
        for (int i = 0; i < a.count; i++) Log.Write(level, prefix + a.text(i, "NULL"));
    });

    static BuiltIn Clock(string signature, Func<int, string> format) =>
        Gives(signature, a => format(a.whole(0))).WantsList().Warns(EmptyList, "req 1 arg").Warns(Absent(0), "NULL str given");

    /// <summary>
    /// string.Compare promises only the sign of its result; Math.Sign makes that exactly -1, 0 or 1
    /// for scripts.
    /// </summary>
    static int compare(string text, string other) => Math.Sign(string.Compare(text, other, ByCulture));
}
