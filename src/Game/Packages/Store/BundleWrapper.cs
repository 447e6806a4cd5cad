namespace Pellan.Game;

/// <summary>An open bundle: assets, or script texts.</summary>
public sealed class BundleWrapper(string path)
{
    /// <summary>Its sanitised name.</summary>
    public readonly string path = path;
    public AssetArchive bundle;
    public ScriptArchive zf;

    public void close()
    {
        bundle?.Close();
        zf = null;
    }
}
