namespace Pellan.Game;

/// <summary>Gives this object's mesh levels of detail. Each submesh is reduced by itself, so materials keep their outlines.</summary>
[Needs<MeshRenderer>]
public class NewLODTool : LODToolBase
{
    const float StraightEnough = 0.6f;
    const int CollapserPasses = 3;

    /// <summary>The full mesh is shown by a child "LOD0", and the object's own renderer goes off.</summary>
    public bool moveOriginalMeshFirstLodToSeparateSceneObject = true;
    /// <summary>Also thins out the lines along which materials meet.</summary>
    public bool bUseExtraCollapser;
    /// <summary>Below 1 the finer levels are kept for longer.</summary>
    public float screenRelativeTransitionHeightMult = 1;

    public readonly List<LODSubmesh> submeshes = [];

    [EditorAction]
    public override void buildLODs()
    {
        clearLODs();
        var own = Get<MeshRenderer>();
        submeshes.Clear();
        for (int s = 0; s < own.Mesh.SubmeshCount; s++) submeshes.Add(new(own.Mesh, s));
        List<List<Renderer>> levels = useOriginalMeshAsFirstLOD ? [[FullLevel(own)]] : [];
        foreach (var lod in lods)
        {
            var level = AddLevelBelow(own, levels.Count, Reduced(own.Mesh, levels.Count, lod.percentage / 100f));
            level.CastsShadow = level.ReceivesShadow = false;
            levels.Add([level]);
        }
        Object.GetOrAdd<LevelOfDetail>().Levels = LevelsOf(levels, screenRelativeTransitionHeightMult);
    }

    [EditorAction]
    public override void clearLODs()
    {
        base.clearLODs();
        Get<MeshRenderer>().Enabled = true;
    }

    MeshRenderer FullLevel(MeshRenderer own)
    {
        var level = moveOriginalMeshFirstLodToSeparateSceneObject ? AddLevelBelow(own, 0, own.Mesh) : own;
        own.Enabled = level == own;
        UncombinedMeshRef.automaticallyAddFor(level);
        return level;
    }

    Mesh Reduced(Mesh source, int index, float frac)
    {
        var mesh = source.Copy();
        mesh.Name = $"{source.Name}_LOD{index}";
        for (int s = 0; s < submeshes.Count; s++) mesh.SetTriangles(s, submeshes[s].buildIndices(frac));
        var collapser = new ExtraCollaper { meshToUse = mesh, minDot = StraightEnough };
        for (int pass = 0; bUseExtraCollapser && pass < CollapserPasses; pass++)
        {
            collapser.BuildBaseData();
            while (collapser.collapseSingle()) { }
        }
        mesh.SmoothNormals(normalsSmoothingAngle);
        return mesh;
    }
}
