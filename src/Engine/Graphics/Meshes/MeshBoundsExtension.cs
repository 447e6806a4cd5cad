namespace Pellan.Engine;

public static class MeshBoundsExtension
{
    /// <summary>Around the meshes on an object and below it, in its own space, also of templates. Empty when there are none.</summary>
    public static Bounds MeshBounds(this SceneObject o)
    {
        var (around, toObject) = (Bounds.Empty, o.WorldToLocal);
        foreach (var renderer in o.GetAllBelow<MeshRenderer>(inactive: true))
            if (renderer.Mesh && IsShownWith(renderer.Object, o))
                around = around.With(renderer.Mesh.Bounds.Transformed(renderer.Object.LocalToWorld * toObject));
        return around;
    }

    static bool IsShownWith(SceneObject part, SceneObject whole) => part == whole || part.ActiveSelf && IsShownWith(part.Parent, whole);
}
