namespace Pellan.Engine;

/// <summary>Draws a mesh where its object stands.</summary>
public sealed class MeshRenderer : Renderer
{
    Mesh mesh;
    bool meshIsOwn;
    Bounds bounds;
    int boundsOf = -1;              // version of the mesh that they were worked out for

    /// <summary>Shared with others: never change it in place.</summary>
    [Stored]
    public Mesh Mesh
    {
        get => mesh;
        set => (mesh, meshIsOwn, boundsOf) = (value, false, -1);
    }

    /// <summary>A copy of the mesh that belongs to this renderer alone and may be changed. Made when first asked for.</summary>
    public Mesh OwnMesh
    {
        get
        {
            if (meshIsOwn || !mesh) return mesh;
            (mesh, meshIsOwn, boundsOf) = (mesh.Copy(), true, -1);
            return mesh;
        }
    }

    public override Bounds Bounds
    {
        get
        {
            if (!mesh) return new(Object.Position, Object.Position);
            if (boundsOf == mesh.Version) return bounds;
            boundsOf = mesh.Version;
            return bounds = mesh.Bounds.Transformed(Object.LocalToWorld);
        }
    }

    internal override bool WatchesPose => true;
    internal override void PoseChanged() => boundsOf = -1;

    internal override void Unload()
    {
        base.Unload();
        mesh = null;
    }

    internal override void Draw(DrawList list)
    {
        if (mesh) list.Add(this, mesh, Object.LocalToWorld);
    }
}
