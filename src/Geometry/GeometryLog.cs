namespace Pellan.Geometry;

/// <summary>Where the kernel reports to. The game sets <see cref="Write"/>; until then nothing is written.</summary>
public static class GeometryLog
{
    public enum LogLevel { Information, Warning, Error }

    public static Action<LogLevel, string>? Write;

    internal static void Info(string text) => Write?.Invoke(LogLevel.Information, text);

    internal static void Warning(string text) => Write?.Invoke(LogLevel.Warning, text);

    internal static void Error(string text) => Write?.Invoke(LogLevel.Error, text);
}
