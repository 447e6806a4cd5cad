namespace Pellan.Game;

/// <summary>Closes the fine cracks in all meshes below this object, once, in its first frame.</summary>
public class FixMyTJunctionsOnStart : Component
{
    /// <summary>Triangles split in the last run.</summary>
    [NotStored] public int totalTJunctionsFixed;

    public override void OnFirstFrame() => doTheTJunctionsRemoval(-1);

    [Operation] public void RemoveTJunctionsNow() => doTheTJunctionsRemoval(-1);
    [Operation] public void RemoveTJunctionsNowSingle() => doTheTJunctionsRemoval(1);
    [Operation] public void RemoveTJunctionsNowX5() => doTheTJunctionsRemoval(5);

    /// <summary>The limit holds for each mesh; see <see cref="MeshTJunctionFixer.fixTJunctions"/>.</summary>
    public void doTheTJunctionsRemoval(int maxToRemove)
    {
        totalTJunctionsFixed = 0;
        foreach (var renderer in Object.GetAllBelow<MeshRenderer>(inactive: false))
        {
            if (!renderer.Mesh) continue;
            renderer.Mesh = MeshTJunctionFixer.fixTJunctions(renderer.Mesh, maxToRemove, out int totalFixed);
            totalTJunctionsFixed += totalFixed;
        }
    }
}
