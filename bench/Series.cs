using System.Collections.Concurrent;
using System.Diagnostics;
using Pellan.Engine;
using Pellan.Game;

/// <summary>Many benches with one command. Each has a process of its own: what one leaves behind would slow the next.</summary>
static class Series
{
    /// <summary>The maps that hold all four battles.</summary>
    public static readonly string[] Battles = ["Map_MilitaryBase", "Map_Village", "Map_DesertTown"];

    /// <summary>The scenes that can be started. The others come with them.</summary>
    public static IEnumerable<string> Scenes =>
        SceneFiles.Names.Where(x => !((string[])["Module_", "Additive_", "BaseGame", "MainMenu"]).Any(x.StartsWith)).Order();

    static IEnumerable<int> Levels => Enumerable.Range(1, UICampagain.storyLevels.Length);

    /// <summary>All that is timed, one after the other. It wants the machine for itself.</summary>
    public static void Tables(IEnumerable<string> plain)
    {
        string[] commands =
        [
            .. plain, .. Battles.Select(x => $"battles {x} load frames memory"), "armies Map_Aim_Egypt_1 speed", "town load frames",
            .. Levels.Select(x => $"story {x} seeds=1"),
        ];
        foreach (string command in commands) Console.WriteLine($"=== {command}\n{Run(command)}");
    }

    /// <summary>All that is counted over many seeds or long games, side by side. The times that it prints mean little.</summary>
    public static void Long()
    {
        SniperLevels.ensureHasLevels();
        string[] commands =
        [
            "town life", .. Scenes.Select(x => $"tour {x} minutes={(x.StartsWith("Map_") ? 10 : 1)}"), .. Levels.Select(x => $"story {x}"),
            .. Battles.Select(x => $"battles {x} wins soak mode=1"), .. UICustomGame.aimMaps.Select(x => $"armies {x} rounds"),
            .. SniperLevels.levels.Select(x => $"armies {x.sceneName} sniper wins").Distinct(), .. FairBench.Commands,
        ];
        SideBySide(commands, Console.Write);
    }

    /// <param name="tell">Gets all that one has printed, when it has ended.</param>
    public static void SideBySide(IEnumerable<string> commands, Action<string> tell)
    {
        var mostCores = new ParallelOptions { MaxDegreeOfParallelism = Math.Max(1, Environment.ProcessorCount * 3 / 4) };
        Parallel.ForEach(Partitioner.Create(commands, EnumerablePartitionerOptions.NoBuffering), mostCores, x => tell(Run(x)));
    }

    static string Run(string command)
    {
        using var bench = Process.Start(
            new ProcessStartInfo("dotnet", $"\"{typeof(Series).Assembly.Location}\" {command}") { RedirectStandardOutput = true });
        string told = bench.StandardOutput.ReadToEnd();
        bench.WaitForExit();
        return bench.ExitCode == 0 ? told : $"{told}FAILED {command} ended with code {bench.ExitCode}\n";
    }
}
