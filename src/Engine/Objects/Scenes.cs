namespace Pellan.Engine;

/// <summary>
/// The open scenes. They change only between two frames: requests are queued and worked off in order,
/// and every requested scene is complete and created before the next frame begins.
/// </summary>
public static class Scenes
{
    const long LargeMap = 150_000_000;      // bytes
    const int MostOpen = 50;                // scenes may add each other without end; a map has some twenty
    const int MostObjects = 200_000;        // the town has 45,000

    static readonly List<Scene> open = [];
    static readonly Queue<(string name, bool alone)> requests = new();
    static Scene active = new("");
    static (string name, bool alone) last;
    static long bytesKept;
    static bool hasToldOfLimit;

    /// <summary>Objects that outlive single loads.</summary>
    public static Scene Persistent { get; } = new("Persistent") { Loaded = true };

    public static IReadOnlyList<Scene> Open => open;

    /// <summary>
    /// A scene stands complete, and none of its objects has been created yet: the last chance to change what was authored.
    /// </summary>
    public static event Action<Scene> Opening;

    /// <summary>Where new objects go. Only a single load and this setter change it; it must be open.</summary>
    public static Scene Active
    {
        get => active;
        set
        {
            if (!open.Contains(value)) { Log.Error("Only an open scene can be the active one"); return; }
            active = value;
            SceneFiles.ApplyHead(value);
        }
    }

    static Scenes() => Reset();

    /// <summary>Opens a scene in place of all others, between this frame and the next. False when there is none that can be read.</summary>
    public static bool Load(string name) => Request(name, true);

    /// <summary>Opens one more scene. It does not become active by itself.</summary>
    public static bool Add(string name) => Request(name, false);

    /// <summary>Moves a root object out of its scene, so that single loads leave it alone.</summary>
    public static void Keep(SceneObject o)
    {
        if (o.Parent) o.SetParent(null);
        o.PlaceIn(Persistent);
    }

    public static Scene Find(string name) => open.Find(x => x.Name == name);

    internal static int OrderOf(Scene scene) => scene == null ? int.MaxValue : open.IndexOf(scene);

    static bool Request(string name, bool alone)
    {
        if (!SceneFiles.Exists(name))
        {
            Log.Error($"There is no scene \"{name}\"");
            return false;
        }
        if (!SceneFiles.CanBeRead(name)) return false;
        if (alone && requests.Count > 0 && last == (name, true)) return true;      // a round restart asks in every frame
        if (!alone && WhyFull() is { } why)
        {
            if (!hasToldOfLimit) Log.Error($"The scene \"{name}\" is not added: {why} already");
            hasToldOfLimit = true;
            return false;
        }
        requests.Enqueue(last = (name, alone));
        return true;
    }

    /// <summary>Null while there is room for one more scene.</summary>
    static string WhyFull() =>
        requests.Aggregate(open.Count, static (count, x) => x.alone ? 2 : count + 1) >= MostOpen ? $"{MostOpen} are open"
        : World.ObjectCount > MostObjects ? $"there are more than {MostObjects} objects"
        : null;

    internal static bool AreRequested => requests.Count > 0;

    /// <summary>Works off all requests, those of the creation calls included.</summary>
    internal static void WorkOff()
    {
        while (requests.TryDequeue(out var request))
        {
            if (request.alone) CloseAll();
            var scene = new Scene(request.name);
            open.Add(scene);
            if (request.alone)
            {
                Time.SceneLoaded();
                active = scene;
            }
            var roots = SceneFiles.Build(request.name);
            if (request.alone) SceneFiles.ApplyHead(scene);
            foreach (var root in roots) root.PlaceIn(scene);
            scene.Loaded = true;
            Navigation.SceneOpened();
            Opening?.Invoke(scene);
            SceneObject.Wake(roots);
        }
    }

    static void CloseAll()
    {
        foreach (var scene in open)
            if (scene != Persistent) scene.Close();
        open.RemoveAll(static x => x != Persistent);
        hasToldOfLimit = false;
        ObjectLimits.BeginMap();
        MakeRoom();
    }

    /// <summary>Left to itself the collector would clear a large map away only when the next one stands beside it.</summary>
    static void MakeRoom()
    {
        if (GC.GetTotalMemory(false) - bytesKept < LargeMap) return;
        GC.Collect();
        bytesKept = GC.GetTotalMemory(false);
    }

    static void Reset()
    {
        open.Clear();
        open.Add(Persistent);
        active = new Scene("") { Loaded = true };
        open.Add(active);
    }
}
