namespace Pellan.Game;

public enum RunScriptMode { OnAwake, OnStart }

/// <summary>Starts a level's script when its object comes into being, or on its first frame.</summary>
public sealed class RunScriptOnAwake : Component
{
    /// <summary>OnStart waits for the first frame, when all objects of the scene are there.</summary>
    public RunScriptMode mode;
    /// <summary>Only for the editor: the object removes itself and nothing runs.</summary>
    public bool bRemoveOutsideEditor;
    /// <summary>Name of the script, when there is no text of the build.</summary>
    public string fileName = "";
    /// <summary>A text of content/scripts. It holds over the name.</summary>
    public TextAsset fileAsset;
    /// <summary>Empty means the first function.</summary>
    public string fileFunction = "";
    /// <summary>Seconds until the start.</summary>
    public float extraDelay;

    public override void OnCreate() { if (mode == RunScriptMode.OnAwake) doRun(); }
    public override void OnFirstFrame() { if (mode == RunScriptMode.OnStart) doRun(); }

    public string getMySceneName() => Object.Scene?.Name;

    public void doRun()
    {
        if (bRemoveOutsideEditor)
        {
            Log.Info($"RunScriptOnAwake: Ignoring editor script {fileName} from {fileFunction}");
            Destroy(Object);
        }
        else if (extraDelay > 0) After(extraDelay, doRunNowInternal);
        else doRunNowInternal();
    }

    [EditorAction] public void fTestRunNow() => doRunNowInternal();

    void doRunNowInternal()
    {
        string script = fileAsset ? fileAsset.Name : fileName;
        Log.Info($"RunScriptOnAwake [scene {getMySceneName()}]: Loading script {script} with function name {fileFunction}");
        if (fileAsset) ScriptManager.Singleton.runScriptFileOn(Object, fileAsset, fileFunction);
        else ScriptManager.Singleton.runScriptFileOn(Object, fileName, fileFunction, null, false);
    }
}
