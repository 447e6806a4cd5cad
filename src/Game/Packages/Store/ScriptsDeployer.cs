namespace Pellan.Game;

/// <summary>The authors' side of script archives, which are packed by hand: see docs/packages.md.</summary>
public static class ScriptsDeployer
{
    public static string workingDirectory = "Assets/ExternalScripts/";

    /// <summary>Forgets what each folder of scripts looked like when it was last packed.</summary>
    public static void ResetScriptBundlesMD5s()
    {
        try
        {
            foreach (string path in Directory.GetDirectories(workingDirectory).Select(x => Path.Combine(x, "checksum.md5")))
            {
                Log.Info($"Removing {path}");
                File.Delete(path);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"ResetScriptBundlesMD5s: cannot list dirs into {workingDirectory}!");
        }
    }
}
