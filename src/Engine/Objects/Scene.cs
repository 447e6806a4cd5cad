namespace Pellan.Engine;

/// <summary>An open scene and the objects that stand in it.</summary>
public sealed class Scene(string name)
{
    internal readonly List<SceneObject> roots = [];

    public string Name { get; } = name;
    public bool Loaded { get; internal set; }
    public IReadOnlyList<SceneObject> Roots => roots;

    internal void Add(SceneObject root) => roots.Add(root);
}
