/*
 * Collects time, allocation and combatants' positions frame by frame and sums them up at the end.
 * BeginFrame and EndFrame must enclose each frame in that order, on the same thread, because
 * allocation is counted per thread. Times and bytes are kept only after the scene is ready, while
 * frames, pauses, deaths and positions count from the start. ToJson is meant for the end of the
 * run.
 */
using System.Diagnostics;
using System.Text.Json;

namespace Pellan.Game;

/// <summary>Measures a run and tells about it in one line of JSON.</summary>
public sealed class RunReport
{
    /// <summary>
    /// Room for 65536 frames, about 18 minutes at 60 a second. Until then the list need not grow,
    /// which would count among the bytes of the frame that EndFrame is measuring.
    /// </summary>
    readonly List<double> milliseconds = new(1 << 16);
    readonly List<long> bytes = new(1 << 16);
    readonly Dictionary<int, int> deathsOf = [];            // by combatant: his deaths outlast him
    MapDef map;
    long frameStart, bytesStart;
    int frames, pausedFrames;
    uint steps = 2166136261;                                // mixed from where everybody stood in each frame
    double? ready, readyMs;

    public void BeginFrame()
    {
        bytesStart = GC.GetAllocatedBytesForCurrentThread();
        // Read last here and first in EndFrame, so that the report's own bookkeeping stays out of
        // the frame time.
        frameStart = Stopwatch.GetTimestamp();
    }

    public void EndFrame(double seconds)
    {
        double ms = Stopwatch.GetElapsedTime(frameStart).TotalMilliseconds;
        frames++;
        if (PauseState.bPaused) pausedFrames++;
        // The frame that turns ready is itself left out of the samples, since it may still hold
        // loading work.
        if (ready == null && IsReady())
        {
            ready = seconds;
            // Real time since the process started, so it includes the runtime's own start, whereas
            // ready is in the caller's seconds.
            readyMs = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds;
        }
        else if (ready != null)
        {
            milliseconds.Add(ms);
            bytes.Add(GC.GetAllocatedBytesForCurrentThread() - bytesStart);
        }
        FollowCombatants();
    }

    void FollowCombatants()
    {
        if (!ReferenceEquals(map, MapDef.Singleton)) deathsOf.Clear();
        map = MapDef.Singleton;
        foreach (var x in AITargetBase.ai_targets)
        {
            // The count is a running total, so it replaces the earlier one instead of being added
            // to it.
            if (x.deaths > 0) deathsOf[x.Object.Id] = x.deaths;
            var at = x.Object.Position;
            // Xor, then multiply, in the manner of FNV-1a but with a whole float at a time. The
            // result depends on the order of ai_targets and on the last bit of each position;
            // height is left out.
            steps = (steps ^ BitConverter.SingleToUInt32Bits(at.X)) * 16777619;
            steps = (steps ^ BitConverter.SingleToUInt32Bits(at.Z)) * 16777619;
        }
    }

    /// <summary>A map is ready when its controller says so, the menu and a developer's scene with their first frame.</summary>
    static bool IsReady() =>
        MapDef.Singleton ? MapDef.Singleton.isUnderWay()
        : UIMainMenu.Singleton ? UIMainMenu.bWasEverMainMenuLoaded
        : !MainMenuLoader.Singleton;

    /// <summary>
    /// Without any frame the paused share is 0/1, as 0/0 would give NaN, which the serializer
    /// refuses.
    /// </summary>
    public string ToJson(double seconds)
    {
        var player = MovementControllerTarnwick.Singleton;
        return JsonSerializer.Serialize(new
        {
            scene = Scenes.Active.Name,
            mode = MapDef.Singleton ? MapDef.curMode.ToString() : null,
            ready = Round(ready),
            readyMs = Round(readyMs),
            seconds = Round(seconds),
            frames,
            paused = Round((double)pausedFrames / Math.Max(1, frames)),
            errors = Log.Errors,
            exceptions = Log.Exceptions,
            msMedian = Round(Share(milliseconds, 0.5)),
            msP99 = Round(Share(milliseconds, 0.99)),
            msMax = Round(Share(milliseconds, 1)),
            bytesPerFrame = Share(bytes, 0.5),
            triangles = Window.IsOpen ? Graphics.Triangles : (int?)null,
            objects = World.ObjectCount,
            bodies = World.All<Body>().Count,
            alive = AITargetBase.countAlive(),
            deaths = deathsOf.Values.Sum(),
            steps = $"{steps:x8}",
            vehicles = World.All<BaseVehicle>().Count,
            player = player ? new { position = Rounded(player.Object.Position), health = player.curHealth } : null,
        });
    }

    /// <summary>
    /// Sorts the caller's list in place, so the order of the frames is lost. Of 4 values, a share
    /// of 0.5 takes index 2, the upper of the middle two; a share of 1 gives 4 and is held to index
    /// 3.
    /// </summary>
    static T Share<T>(List<T> values, double share)
    {
        if (values.Count == 0) return default;
        values.Sort();
        return values[(int)Math.Min(values.Count - 1, values.Count * share)];
    }

    static double? Round(double? x) => x is { } known ? Math.Round(known, 3) : null;
    static double[] Rounded(System.Numerics.Vector3 v) => [Math.Round(v.X, 3), Math.Round(v.Y, 3), Math.Round(v.Z, 3)];
}
