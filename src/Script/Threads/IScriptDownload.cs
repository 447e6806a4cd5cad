namespace Pellan.Script;

/// <summary>Something that is being fetched for a thread.</summary>
public interface IScriptDownload
{
    bool isPending { get; }
}
