/*
 * Builds reduced copies of the renderers in tgs and gathers them by level into one LevelOfDetail
 * group on this object. fGenLODs starts with fClearLODs, cuts the levels of a target from one
 * AnimatedLODGenForSingle, has loose pieces removed and hands what is left to AddLevel. The copies
 * are recorded in generated, which clearing and both statistics actions rely on. The lists of
 * settings for the levels are read by the same index.
 */
namespace Pellan.Game;

/// <summary>Levels of detail for figures: a copy of each target for each level, without the crumbs that reducing leaves.</summary>
public class AnimatedLODGen : Component
{
    const float HeightOfFullLevel = 0.75f, Tiny = 0.000001f;
    const string CopySuffix = "(Clone)";

    /// <summary>They are switched off while their levels exist.</summary>
    public List<Renderer> tgs = [];
    public List<SceneObject> generated = [];
    /// <summary>For each level its share of the vertices. None: four usual ones.</summary>
    public List<float> levels = [];
    /// <summary>For each level: loose pieces of so few vertices are dropped.</summary>
    public List<int> maxIslandVerts = [];
    /// <summary>For each level, in metres.</summary>
    public List<float> minEdgeLens = [];
    /// <summary>For each level, in square metres.</summary>
    public List<float> minTriangleAreas = [];

    [EditorAction]
    public void fGenLODs()
    {
        fClearLODs();
        // With no levels given, all four lists get values for four levels; otherwise the other
        // three need at least as many entries as levels, since they are indexed alike below.
        if (levels is not { Count: > 0 })
        {
            (levels, maxIslandVerts) = ([1, 0.5f, 0.25f, 0.1f], [0, 10, 20, 30]);
            minEdgeLens.AddRange([Tiny, Tiny, Tiny, Tiny]);
            minTriangleAreas.AddRange([Tiny, Tiny, Tiny, Tiny]);
        }
        // A share of 1 gives height 0.75, 0.5 gives 0.375 and 0.1 gives 0.075; all targets add
        // their renderers to these same entries.
        var made = levels.ConvertAll(frac => new DetailLevel { Height = frac * HeightOfFullLevel });
        foreach (var target in tgs)
        {
            var source = target.Get<Renderer>() is SkinnedRenderer skinned ? skinned.Mesh : target.Get<MeshRenderer>().Mesh;
            var reduction = new AnimatedLODGenForSingle(source);
            target.Object.SetActive(false);
            for (int i = 0; i < levels.Count; i++)
            {
                var mesh = reduction.MakeLevel($"{removeCloneString(source.Name)}_LOD{i}", levels[i]);
                for (int pass = 0; pass < 2 && mesh.Triangles.Length > 0; pass++)
                    RemoveSkinnedMeshIslands.removeSkinnedMeshIslands(mesh, maxIslandVerts[i], minTriangleAreas[i], minEdgeLens[i]);
                // A target reduced to nothing adds no renderer here, but the level itself stays,
                // so the indices still match.
                if (mesh.Triangles.Length > 0) made[i].Renderers = [.. made[i].Renderers, AddLevel(target.Object, i, mesh)];
                else Log.Info($"Skipping mesh {mesh.Name} because it has 0 tris (was stripped down to 0 by LOD)");
            }
        }
        Object.GetOrAdd<LevelOfDetail>().Levels = [.. made];
    }

    [EditorAction]
    public void fClearLODs()
    {
        foreach (var level in generated) DestroyNow(level);
        generated.Clear();
        foreach (var target in tgs)
        {
            target.Enabled = true;
            target.Object.SetActive(true);
        }
    }

    [EditorAction]
    public void fPrintLODstats()
    {
        foreach (var target in tgs.OfType<SkinnedRenderer>())
        {
            int full = target.Mesh.Triangles.Length;
            Log.Info($"Base has {full / 3} tris ");
            foreach (var (j, mesh) in SkinnedLevels()) Log.Info($"LOD {j} has {Share(mesh.Triangles.Length, full)}");
        }
    }

    [EditorAction]
    public void fPrintLODstats_Submeshes()
    {
        foreach (var target in tgs.OfType<SkinnedRenderer>())
        {
            var full = target.Mesh;
            for (int i = 0; i < full.SubmeshCount; i++)
                Log.Info($"Base[{i}] with {target.Materials[i].Name} has {full.GetTriangles(i).Length / 3} tris ");
            // Stops at the smaller submesh count, so that both GetTriangles calls stay in range.
            foreach (var (j, mesh) in SkinnedLevels())
                for (int s = 0; s < Math.Min(mesh.SubmeshCount, full.SubmeshCount); s++)
                    Log.Info($"LOD {j} SM {s} has {Share(mesh.GetTriangles(s).Length, full.GetTriangles(s).Length)}");
        }
    }

    /// <summary>
    /// Strips one suffix per call until none is left at the end: "Rat(Clone)(Clone)" becomes "Rat".
    /// </summary>
    public static string removeCloneString(string copy_name) =>
        copy_name.EndsWith(CopySuffix, StringComparison.Ordinal) ? removeCloneString(copy_name[..^CopySuffix.Length]) : copy_name;

    /// <summary>
    /// Both arguments count triangle corners: 300 of 1200 gives 100 tris and 25.00%. Multiplying by
    /// 100f first keeps the division in floating point, so a total of zero throws nothing.
    /// </summary>
    static string Share(int corners, int of) => $"{corners / 3} tris - {100f * corners / of:F2}%";

    /// <summary>
    /// Numbered before filtering, so a number is the place in generated even where copies without a
    /// skinned renderer lie between.
    /// </summary>
    IEnumerable<(int, Mesh)> SkinnedLevels() =>
        generated.Select(level => level.Get<SkinnedRenderer>()).Index().Where(x => x.Item).Select(x => (x.Index, x.Item.Mesh));

    Renderer AddLevel(SceneObject target, int index, Mesh mesh)
    {
        var copy = target.Clone(target.Parent);
        copy.Name = $"{removeCloneString(target.Name)}_LOD{index}";
        (copy.LocalPosition, copy.LocalRotation, copy.LocalScale) = (target.LocalPosition, target.LocalRotation, target.LocalScale);
        generated.Add(copy);
        // Level 0 keeps its children, so a group copied along with the target, and the coarser
        // models below it, must go here.
        LODToolBase.RemoveLevels(copy);
        if (index > 0) copy.DestroyChildrenNow();           // they belong to no level, and one set of them is enough
        var skinned = copy.Get<SkinnedRenderer>();
        if (skinned)
        {
            skinned.Mesh = mesh;
            RemoveEmptySubmeshes.removeEmptySubmeshes(skinned);
        }
        else
        {
            copy.Get<MeshRenderer>().Mesh = mesh;
            RemoveEmptySubmeshes.removeEmptySubmeshes(copy.Get<MeshRenderer>());
        }
        // The target was already switched off when it was copied.
        copy.SetActive(true);
        return copy.Get<Renderer>();
    }
}
