/*
 * Starts the game as a process of its own on a temporary folder, once with settings that break off
 * in mid-text and once with whole ones.
 */
using System.Diagnostics;

namespace Pellan.Game.Tests;

public class SettingsTests
{
    [Fact]
    public void A_damaged_settings_file_is_kept_beside_the_new_one()
    {
        string folder = Directory.CreateTempSubdirectory("settings").FullName, file = Path.Combine(folder, "settings.json");
        File.WriteAllText(file, "{\"Sens\": 2.5, \"Qual");
        Assert.Equal(0, Run(folder));
        Assert.StartsWith("{\"Sens\": 2.5", File.ReadAllText(Path.Combine(folder, "damaged-settings.json")));
        File.WriteAllText(file, "{\"Sens\": 2.5}");
        // Removed first, so that a copy found later could only come from the second run.
        File.Delete(Path.Combine(folder, "damaged-settings.json"));
        Assert.Equal(0, Run(folder));
        Assert.False(File.Exists(Path.Combine(folder, "damaged-settings.json")));
        Directory.Delete(folder, true);
    }

    static int Run(string folder)
    {
        using var game = Process.Start(new ProcessStartInfo("dotnet", [typeof(Session).Assembly.Location, "--headless", "--seconds", "0.1", "--data", folder])
            { RedirectStandardOutput = true, RedirectStandardError = true });
        // Both outputs must be drained, or a full pipe would block the game and WaitForExit with
        // it.
        game.BeginErrorReadLine();
        game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return game.ExitCode;
    }
}
