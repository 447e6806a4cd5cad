namespace Pellan.Engine;

/// <summary>Console is for lines that somebody asked to see: no messages of the game.</summary>
public enum LogLevel { Information, Warning, Error, Console }

/// <summary>What the game has to say about itself. Tests read it: many of its texts are promises.</summary>
public static class Log
{
    [ThreadStatic] static List<(LogLevel, string)> keptBack;

    /// <summary>Errors and exceptions since the start.</summary>
    public static int Errors { get; private set; }
    public static int Exceptions { get; private set; }

    /// <summary>Hears every message.</summary>
    public static event Action<LogLevel, string> Written;

    /// <summary>Is asked before each message: gives what shall be written, or null for nothing.</summary>
    public static Func<string, string> Filter { get; set; }

    public static void Info(string text) => Write(LogLevel.Information, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);

    /// <summary>An exception that ended a callback of a component.</summary>
    public static void Exception(Exception e, Component source)
    {
        Exceptions++;
        Error($"{(ReferenceEquals(source, null) ? "Engine" : Describe(source))}: {e}");
    }

    static string Describe(Component c) => $"{(c.source == null ? "" : c.source.Place + ": ")}{c.Name}, {c.GetType().Name}";

    /// <summary>For work on other threads: what this thread says goes into the list, until it is called with null.</summary>
    public static void KeepBack(List<(LogLevel, string)> lines) => keptBack = lines;

    public static void Write(LogLevel level, string text)
    {
        if (keptBack != null) { keptBack.Add((level, text)); return; }
        if (level == LogLevel.Error) Errors++;
        if (Filter != null && (text = Filter(text)) == null) return;
        Written?.Invoke(level, text);
    }
}
