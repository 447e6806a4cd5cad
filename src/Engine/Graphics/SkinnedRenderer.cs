namespace Pellan.Engine;

/// <summary>Draws a mesh that bones move.</summary>
public sealed class SkinnedRenderer : Renderer
{
    [Stored] public Mesh Mesh { get; set; }
    /// <summary>In the order of the mesh's bind poses.</summary>
    [Stored] public SceneObject[] Bones { get; set; } = [];
    [Stored] public SceneObject RootBone { get; set; }

    public override Bounds Bounds => Mesh ? Mesh.Bounds.Transformed((RootBone ? RootBone : Object).LocalToWorld) : new(Object.Position, Object.Position);
}
