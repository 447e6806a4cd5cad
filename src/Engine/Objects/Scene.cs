namespace Pellan.Engine;

/// <summary>An open scene and the objects that stand in it.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> roots = [];

    public string Name { get; } = name;
    public bool Loaded { get; internal set; }
    /// <summary>Its objects are being removed. What their last calls make still comes here, but never to life.</summary>
    internal bool Closing { get; private set; }
    public IReadOnlyList<SceneObject> Roots => roots;

    internal void Add(SceneObject root) => roots.Add(root);

    internal void Close()
    {
        (Loaded, Closing) = (false, true);
        while (roots.Count > 0) DestroyNow(roots[^1]);
    }
}
