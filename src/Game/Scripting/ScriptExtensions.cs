namespace Pellan.Game;

/// <summary>What scripts and their threads do with the things of the game.</summary>
public static class ScriptExtensions
{
    const float FirstStep = 0.0001f;

    extension(ScriptFile file)
    {
        /// <summary>Starts the first function with the arguments from an offset on, and steps it at once when asked to.</summary>
        public ScriptThread startFirstFunctionOn(SceneObject self, bool bImmediateRunOnce, ScriptValue[] args, int argsOfs)
        {
            if (file.funcs.Count == 0)
            {
                Log.Warning($"Given file {file.fileName} has no functions!");
                return null;
            }
            var thread = ScriptManager.Singleton.runScriptFileOn(self, file, "");
            thread?.setArguments(args, argsOfs);
            if (bImmediateRunOnce) thread?.stepAtOnce();
            return thread;
        }
    }

    extension(ScriptThread thread)
    {
        /// <summary>Runs a new thread up to its first wait, before the host would.</summary>
        public void stepAtOnce() => thread.updateThread(FirstStep);

        public void setupDownloadSprite(string url) => thread.setupDownload(url, ScriptDownloadType.Sprite);
        public void setupDownloadTexture(string url) => thread.setupDownload(url, ScriptDownloadType.Texture);
        public void setupDownloadString(string url) => thread.setupDownload(url, ScriptDownloadType.String);

        void setupDownload(string url, ScriptDownloadType type) =>
            thread.currentDownload = ScriptManager.Singleton.setupDownload(url, type);
    }
}
