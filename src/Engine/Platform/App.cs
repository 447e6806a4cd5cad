using System.Diagnostics;
using System.Globalization;

namespace Pellan.Engine;

/// <summary>Facts about the program and the machine it runs on.</summary>
public static class App
{
    public const string Name = "Pellan", PackageId = "pellan";

    public static string Version { get; } = typeof(App).Assembly.GetName().Version.ToString(3);

    /// <summary>The player's own way to write dates and numbers. Everything else in the game uses the invariant one.</summary>
    public static CultureInfo UserCulture { get; private set; } = CultureInfo.CurrentCulture;

    /// <summary>In English: "German".</summary>
    public static string Language => UserCulture.Equals(CultureInfo.InvariantCulture) ? "English" : UserCulture.EnglishName.Split(" (")[0];

    /// <summary>
    /// Nobody sits in front of it: time is counted in frames, so each waits for what still loads in the background.
    /// Nothing is kept for the next run, and no browser opens.
    /// </summary>
    public static bool Simulated { get; set; }

    /// <summary>The system is short of memory.</summary>
    public static event Action LowMemory;
    public static void TellLowMemory() => LowMemory?.Invoke();

    /// <summary>Called first in the program.</summary>
    public static void UseInvariantCulture()
    {
        UserCulture = CultureInfo.CurrentCulture;
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        CultureInfo.CurrentUICulture = CultureInfo.DefaultThreadCurrentUICulture = CultureInfo.InvariantCulture;
    }

    /// <summary>Shows a page in the player's browser. Only http and https; no shell sees the address.</summary>
    public static bool OpenAddress(string address)
    {
        if (!Http.IsAddress(address, out var uri)) { Log.Error($"\"{address}\" is no address of a page"); return false; }
        Log.Info($"Opens {uri}");
        if (Simulated) return true;
        try
        {
            var opener = OperatingSystem.IsWindows()
                ? new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open") { ArgumentList = { uri.AbsoluteUri } };
            Process.Start(opener);
            return true;
        }
        catch (Exception e) { Log.Error($"No browser opens {uri}: {e.Message}"); }
        return false;
    }
}
