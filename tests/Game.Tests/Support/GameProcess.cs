using System.Diagnostics;

namespace Pellan.Game.Tests;

/// <summary>The program itself, started anew: with fresh statics and settings.</summary>
public static class GameProcess
{
    static int folders;

    /// <summary>For its data. It goes with the process of the tests.</summary>
    public static string NewFolder() => Directory.CreateDirectory(Path.Combine(Storage.Folder, $"run{++folders}")).FullName;

    public static (int code, string output, string errors) Run(params string[] arguments)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(Session).Assembly.Location, .. arguments])
            { RedirectStandardOutput = true, RedirectStandardError = true });
        var errors = game.StandardError.ReadToEndAsync();
        string output = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return (game.ExitCode, output, errors.Result);
    }
}
