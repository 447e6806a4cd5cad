/*
 * Logs one line per detail level of the group beside it, run by hand from the editor, summing the
 * triangles of that level's mesh renderers.
 */
namespace Pellan.Game;

/// <summary>Counts the triangles of each level of detail.</summary>
public class InspectorPrintLodInfo : Component
{
    [EditorAction]
    public void PrintLODInfo()
    {
        var group = Get<LevelOfDetail>();
        if (!group)
        {
            Log.Info($"{Object.Name} has no level-of-detail group");
            return;
        }
        var levels = group.Levels;
        for (int i = 0; i < levels.Length; i++)
        {
            // Three indices make a triangle, so 36 corners print as 12. Missing renderers, other
            // kinds and renderers without a mesh add nothing.
            int corners = 0;
            foreach (var renderer in levels[i].Renderers)
                if (renderer && renderer is MeshRenderer { Mesh: var mesh } && mesh) corners += mesh.Triangles.Length;
            Log.Info($"LOD {i}/{levels.Length} - {corners / 3} triangles.");
        }
    }
}
