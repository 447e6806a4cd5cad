namespace Pellan.Game;

/// <summary>Closes the fine cracks in all meshes below this object, once, in its first frame.</summary>
public class FixMyTJunctionsOnStart : Component
{
    /// <summary>Triangles split in the last run.</summary>
    [NotStored] public int totalTJunctionsFixed;

    public override void OnFirstFrame() => doTheTJunctionsRemoval(-1);

    [EditorAction] public void RemoveTJunctionsNow() => doTheTJunctionsRemoval(-1);
    [EditorAction] public void RemoveTJunctionsNowSingle() => doTheTJunctionsRemoval(1);
    [EditorAction] public void RemoveTJunctionsNowX5() => doTheTJunctionsRemoval(5);

    /// <summary>The limit holds for each mesh; see <see cref="MeshTJunctionFixer.fixTJunctions"/>.</summary>
    public void doTheTJunctionsRemoval(int maxToRemove)
    {
        totalTJunctionsFixed = 0;
        foreach (var renderer in Object.GetAllBelow<MeshRenderer>(inactive: false))
        {
            if (!renderer.Mesh) continue;
            var collider = renderer.Get<MeshCollider>();
            bool shared = collider && collider.Mesh == renderer.Mesh;
            renderer.Mesh = MeshTJunctionFixer.fixTJunctions(renderer.Mesh, maxToRemove, out int totalFixed);
            // Whoever hits a triangle of the collider looks up its material in the mesh that is drawn.
            if (shared) collider.Mesh = renderer.Mesh;
            totalTJunctionsFixed += totalFixed;
        }
    }
}
