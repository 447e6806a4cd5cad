namespace Pellan.Engine;

/// <summary>A tree of named parts with meshes, bones and mounts, read from a file of content/models.</summary>
public sealed class Model : EngineObject
{
    /// <summary>Null, with one error in the log, when there is none of that name.</summary>
    public static Model Get(string name) => Resources.Get<Model>(name);

    /// <summary>Makes the model's parts as objects below the parent: renderers, bones and mounts.</summary>
    public void AddTo(SceneObject parent) { }
}
