namespace Pellan.Game;

/// <summary>The authors' side of script archives. They are packed by hand (docs/packages.md), so there is never one to build.</summary>
public static class ScriptsDeployer
{
    public static string workingDirectory = "Assets/ExternalScripts/";

    public static string targetDirectory => BundlesConfig.tgPath;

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

    public static int BuildScriptBundles_Scripts(out int total, bool bForceRefresh) => total = 0;
}
