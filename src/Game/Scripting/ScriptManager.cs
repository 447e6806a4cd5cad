namespace Pellan.Game;

/// <summary>
/// The host of a scene's scripts: parsed files, running threads, script objects. It comes into being when something first
/// needs it and goes with its scene, and all threads and static variables with it.
/// </summary>
public sealed partial class ScriptManager : Component
{
    const int MostFilesAtOnce = 8, WorkOfAStart = 25;

    static ScriptManager prvSng;

    readonly List<ScriptFile> cachedFiles = [];
    readonly HashSet<string> filesBeingParsed = [];
    readonly ScriptScheduler scheduler = new();
    readonly List<SVMObject> objectsWithIntervals = [];
    readonly ScriptBodies bodies = new();
    int registrations;
    float delay_every_second, delay_every_ten_second;

    public static ScriptManager Singleton
    {
        get
        {
            if (!prvSng) prvSng = new SceneObject("ScriptManager").Add<ScriptManager>();
            return prvSng;
        }
    }

    /// <summary>
    /// Scripts and the map's script variables live as long as the scene that was active when they were first used. That must be the map,
    /// not a house that the player leaves again.
    /// </summary>
    public static void makeForMap()
    {
        _ = Singleton;
        _ = MapGlobalVariables.Singleton;
    }

    /// <summary>The thread that is being stepped, if one is.</summary>
    public static ScriptThread currentThread => ScriptThread.currentThread;
    public IReadOnlyList<ScriptThread> threads => scheduler.threads;
    /// <summary>No further thread can be started.</summary>
    public bool isFull => scheduler.isFull;

    public override void OnFrame()
    {
        scheduler.update(Time.Delta);
        objectsWithIntervals.RemoveAll(static x => !x);
        for (int i = 0; i < objectsWithIntervals.Count; i++) objectsWithIntervals[i].runIntervals(Time.Delta);
        postEvery(1, ref delay_every_second, "onEverySecond");
        postEvery(10, ref delay_every_ten_second, "onEveryTenSeconds");
    }

    public override void OnPhysicsStep()
    {
        bodies.thinHeaps();
        bodies.stopCrowds();
    }

    /// <summary>A script has made it, or given it a body.</summary>
    internal static void noteBodies(SceneObject made) => Singleton.bodies.add(made);

    /// <summary>The arguments of the clock's events. Threads take copies.</summary>
    static readonly ScriptValue[] onlyZero = [new(0f)];

    static void postEvery(float seconds, ref float waited, string eventName)
    {
        waited += Time.Delta;
        if (waited <= seconds) return;
        waited = 0;
        GenericEvents.postGenericEventSafe(eventName, null, onlyZero, 0, false);
    }

    // Files.

    /// <summary>The parsed script of this name. One that cannot be parsed is tried again the next time.</summary>
    public ScriptFile registerFile(string fileName)
    {
        fileName = fileName.Replace("$XMLNAME$", ScriptWorld.current.contentListName);
        return cachedFiles.Find(x => x.fileName == fileName) ?? parse(fileName, parser => parser.parseFile(fileName));
    }

    public ScriptFile registerFile(TextAsset textAsset)
    {
        if (cachedFiles.Find(x => ReferenceEquals(x.textAsset, textAsset)) is { } known) return known;
        var file = createFile(textAsset.Text, textAsset.Name);
        if (file != null) file.textAsset = textAsset;
        return file;
    }

    /// <summary>Parses a text under a name, whether or not there is a file of that name already.</summary>
    public ScriptFile createFile(string text, string fakeFileName) => parse(fakeFileName, parser => parser.parseText(text, fakeFileName));

    /// <summary>
    /// A static variable can set off an event that a function of another file answers, which is then parsed first. The same file
    /// cannot be asked for: it is not there yet.
    /// </summary>
    ScriptFile parse(string fileName, Func<ScriptParser, ScriptFile> read)
    {
        if (filesBeingParsed.Count == MostFilesAtOnce || !filesBeingParsed.Add(fileName))
        {
            Log.Error($"ScriptManager: {fileName} is asked for while it, or too many others, are still being parsed");
            return null;
        }
        try
        {
            var file = read(new ScriptParser());
            if (file != null) cachedFiles.Add(file);
            return file;
        }
        finally
        {
            filesBeingParsed.Remove(fileName);
        }
    }

    // Threads. Each operation gives the new thread, or null when there is none.

    /// <summary>Starts a function by the name FILE::FUNCTION, or the first function of a file.</summary>
    public ScriptThread runScriptFileOn(SceneObject self, string fullFunctionPath, string[] arguments, bool bSilentError)
    {
        if (string.IsNullOrEmpty(fullFunctionPath)) return null;
        int end = fullFunctionPath.IndexOf("::", StringComparison.Ordinal);
        return end < 0
            ? runScriptFileOn(self, fullFunctionPath, "", arguments, bSilentError)
            : runScriptFileOn(self, fullFunctionPath[..end], fullFunctionPath[(end + 2)..], arguments, bSilentError);
    }

    public ScriptThread runScriptFileOn(SceneObject self, string fileName, string fileFunction, string[] arguments, bool bSilentError)
    {
        ScriptThread.charge(WorkOfAStart);
        var file = registerFile(fileName);
        if (file == null) Log.Warning($"Failed to parse file {fileName}");
        else if (file.funcs.Count == 0) Log.Warning($"No functions at all in file {fileName}");
        else if (findFunction(file, fileFunction, bSilentError) is { } function) return createThread(self, function, arguments);
        return null;
    }

    public ScriptThread runScriptFileOn(SceneObject self, string fullFunctionPath, ScriptValue[] args, int argsOffset)
    {
        var thread = run(self, fullFunctionPath);
        thread?.setArguments(args, argsOffset);
        return thread;
    }

    public ScriptThread runScriptFileOn(SceneObject self, string fullFunctionPath, ScriptValue arg, ScriptValue arg2)
    {
        var thread = run(self, fullFunctionPath);
        int declared = thread?.getTopCall().function.args?.Count ?? 0;
        if (declared > 0) thread.setArgument(0, arg);
        if (declared > 1) thread.setArgument(1, arg2);
        return thread;
    }

    public ScriptThread runScriptFileOn(SceneObject self, ScriptFile sf, ScriptFunction f, string[] arguments)
    {
        if (sf == null) Log.Warning("You've given null file ");
        else if (f == null) Log.Warning("You've given null ScriptFunction ");
        else return createThread(self, f, arguments);
        return null;
    }

    public ScriptThread runScriptFileOn(SceneObject self, ScriptFile sf, string fileFunction)
    {
        if (sf == null) Log.Warning("You've given null file ");
        else if (sf.funcs.Count == 0) Log.Warning($"Script file has no functions, check {sf.fileName}");
        else if (findFunction(sf, fileFunction, false) is { } function) return createThread(self, function, null);
        return null;
    }

    public ScriptThread runScriptFileOn(SceneObject self, TextAsset ta, string fileFunction)
    {
        if (registerFile(ta) is { } file) return runScriptFileOn(self, file, fileFunction);
        Log.Warning($"Failed to parse text asset {ta.Name}");
        return null;
    }

    public ScriptThread createThread(SceneObject self, ScriptFunction func, string[] arguments)
    {
        var thread = createThread(ScriptValue.from(getSVMObject(self)), func);
        for (int i = 0; thread != null && i < arguments?.Length; i++) thread.setArgument(i, arguments[i]);
        return thread;
    }

    /// <summary>Starts a function with any value as its self.</summary>
    public ScriptThread createThread(ScriptValue self, ScriptFunction func)
    {
        ScriptThread.charge(WorkOfAStart);
        var thread = new ScriptThread();
        thread.addFunctionCall(func, null);
        thread.setSelf(self);
        return scheduler.add(thread) ? thread : null;
    }

    public void callFunctionOnAllCachedFiles(string name)
    {
        for (int i = 0; i < cachedFiles.Count; i++)
            if (cachedFiles[i].findFunction(name) is { } function) createThread((SceneObject)null, function, null);
    }

    public static void callFunctionOnAllCachedFiles_Safe(string name) => Singleton.callFunctionOnAllCachedFiles(name);

    ScriptThread run(SceneObject self, string fullFunctionPath)
    {
        if (string.IsNullOrEmpty(fullFunctionPath)) return null;
        var thread = runScriptFileOn(self, fullFunctionPath, null, false);
        if (thread == null) Log.Warning($"runScriptFileOn: failed to run {fullFunctionPath}");
        return thread;
    }

    static ScriptFunction findFunction(ScriptFile file, string name, bool bSilentError)
    {
        if (string.IsNullOrEmpty(name)) return file.funcs[0];
        var function = file.findFunction(name);
        if (function == null && !bSilentError) Log.Warning($"No function '{name}' in file {file.fileName}");
        return function;
    }

    // Script objects.

    /// <summary>The object's script component, added when it has none.</summary>
    public static SVMObject getSVMObject(SceneObject self) => self ? self.GetOrAdd<SVMObject>() : null;

    public static SVMObject getSVMObject(Component part) => part ? getSVMObject(part.Object) : null;

    /// <summary>The first registered script object whose scene object has this name.</summary>
    public SVMObject findFirstObject(string name)
    {
        SVMObject first = null;
        var named = World.Named(name);
        for (int i = 0; i < named.Count; i++)
        {
            var found = named[i].Get<SVMObject>();
            if (found && found.registration > 0 && (!first || found.registration < first.registration)) first = found;
        }
        return first;
    }

    internal void register(SVMObject o) => o.registration = ++registrations;
    internal void withIntervals(SVMObject o) { if (!objectsWithIntervals.Contains(o)) objectsWithIntervals.Add(o); }

    // Events that threads wait for.

    public void broadcastScriptEvent(EventForThreadToWait kind, SVMObject source) =>
        scheduler.broadcastScriptEvent(kind, source ? source.handle : null);

    /// <summary>Something has happened to an object. Nobody can wait for one that has no script component.</summary>
    public static void broadcastScriptEvent_ifThisSceneObjectIsScriptObject(EventForThreadToWait eve, SceneObject someSceneObject)
    {
        var source = someSceneObject ? someSceneObject.Get<SVMObject>() : null;
        if (source) Singleton.broadcastScriptEvent(eve, source);
    }

    // Names and lists.

    public static string getFileName(string path) => path?.Split(':')[0];
    public static string getFileFunction(string path) => path?[(path.LastIndexOf(':') + 1)..];
    public static string getCurrentThreadInfoIfPossible() => ScriptThread.getCurrentThreadInfoIfPossible();

    [EditorAction] public void fPrintFiles()
    {
        for (int i = 0; i < cachedFiles.Count; i++) Log.Info($"File {i} is {cachedFiles[i].fileName}");
    }

    [EditorAction] public void fPrintStatics() => cachedFiles.ForEach(x => x.printStaticVariablesList());

    [EditorAction] public void fPrintThreads()
    {
        for (int i = 0; i < threads.Count; i++)
        {
            Log.Info($"Thread {i} is {threads[i].getFullThreadDesc()}");
            Log.Info(threads[i].getStaticVarsString());
        }
    }

    public static void printLoadedScriptFilesSafe()
    {
        var files = Singleton.cachedFiles;
        Log.Info($"There are{files.Count} script files.");
        for (int i = 0; i < files.Count; i++) Log.Info($"Script file {i}/{files.Count} is {files[i].fileName}");
    }
}
