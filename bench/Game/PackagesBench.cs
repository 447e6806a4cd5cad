using System.Diagnostics;
using Pellan.Engine;
using Pellan.Game;
using Pellan.Game.Tests;

/// <summary>A map of 50 MB from a server on this machine, while frames go on by the real clock.</summary>
static class PackagesBench
{
    const string Bundle = "pellanOrvo_2022/andr_large.zip";

    public static void Run()
    {
        using var server = new LocalServer();
        var ballast = new byte[50 << 20];
        new Random(1).NextBytes(ballast);
        server.Files[Bundle] = Bundles.Assets("large", ("scenes/Map_Large.yaml", Bundles.Bytes("objects: []")), ("ballast", ballast));
        Loop.Start("Module_Download_Pellan");
        BundlesManager.Singleton.parseMapSettingsInternal($"""
            <map><sceneName>Large</sceneName><package_map>{server.Address}{Bundle}</package_map>
            <package_map_checksum_android>{Bundles.Md5(server.Files[Bundle])}</package_map_checksum_android></map>
            """);

        Download();                     // the first one compiles the code and draws the letters
        App.Simulated = false;          // from now on no frame waits for what still loads
        Console.WriteLine($"longest frame while 50 MB are fetched, checked and stored {Download(),8:0.0} ms   (under 50)");
        var clock = Stopwatch.StartNew();
        string scene = BundlesManager.Singleton.precacheMap("Large").realSceneNameForVexa;
        Console.WriteLine($"opening {scene,-49} {clock.Elapsed.TotalMilliseconds,8:0.0} ms   (under 1000)");
    }

    static double Download()
    {
        UICanvasAssetDownload.beginDownloadMap("Large", null);
        double longest = 0;
        for (int framesAfter = 0; framesAfter < 15; framesAfter += UICanvasAssetDownload.Singleton.close.Active ? 1 : 0)
        {
            long start = Stopwatch.GetTimestamp();
            Loop.Frame(1 / 60.0);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            Thread.Sleep(2);
        }
        return longest;
    }
}
