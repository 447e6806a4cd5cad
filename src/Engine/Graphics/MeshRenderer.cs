namespace Pellan.Engine;

/// <summary>Draws a mesh where its object stands.</summary>
public sealed class MeshRenderer : Renderer
{
    /// <summary>Shared with others: never change it in place.</summary>
    [Stored] public Mesh Mesh { get; set; }

    public override Bounds Bounds => Mesh ? Mesh.Bounds.Transformed(Object.LocalToWorld) : new(Object.Position, Object.Position);
}
