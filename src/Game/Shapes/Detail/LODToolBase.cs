namespace Pellan.Game;

/// <summary>One reduced level.</summary>
public class LODDef
{
    /// <summary>Of the vertices.</summary>
    public int percentage;
    /// <summary>A note of the author's; no tool reads it.</summary>
    public int trianglesCount;
}

/// <summary>What the tools share that give an object levels of detail.</summary>
public abstract class LODToolBase : Component
{
    protected const float ScaleInLightmap = 0.1f;

    /// <summary>The finest first.</summary>
    public List<LODDef> lods = [];
    public bool useOriginalMeshAsFirstLOD = true;
    /// <summary>Degrees up to which the edges of the levels are rounded off.</summary>
    public float normalsSmoothingAngle = 60;

    [EditorAction]
    public void addLOD() =>
        lods.Add(new() { percentage = lods.Count switch { 0 => 66, 1 => 33, _ => lods[^1].percentage < 5 ? 1 : lods[^1].percentage - 5 } });

    [EditorAction]
    public void removeLOD(int i)
    {
        if (i >= lods.Count) return;
        lods.RemoveAt(i);
        buildLODs();
    }

    /// <summary>One level, as coarse as the borders allow.</summary>
    [EditorAction]
    public void buildSingleLowestLOD()
    {
        clearConfiguration();
        lods.Add(new() { percentage = 0 });
        buildLODs();
    }

    [EditorAction]
    public void clearConfiguration()
    {
        lods.Clear();
        clearLODs();
    }

    [EditorAction] public abstract void buildLODs();

    [EditorAction]
    public virtual void clearLODs()
    {
        for (int i = Object.Children.Count - 1; i >= 0; i--)
            if (Object.Children[i].Name.StartsWith("LOD", StringComparison.Ordinal)) DestroyNow(Object.Children[i]);
        RemoveLevels(Object);
    }

    /// <summary>With the group go a model's own coarser copies, PART_LOD1 and so on: without it all would be drawn at once.</summary>
    internal static void RemoveLevels(SceneObject o)
    {
        var group = o.Get<LevelOfDetail>();
        if (!group) return;
        DestroyNow(group);
        foreach (var level in o.Children.Where(x => x.Name.Split("_LOD") is [_, var number] && int.TryParse(number, out _)).ToList())
            DestroyNow(level);
    }

    /// <summary>In even steps; the last level never drops out.</summary>
    protected static DetailLevel[] LevelsOf(IReadOnlyList<List<Renderer>> renderers, float factor) =>
        [.. renderers.Select((level, i) => new DetailLevel { Height = factor * (1 - (i + 1f) / renderers.Count), Renderers = [.. level] })];

    /// <summary>A static object below the source that shows another mesh in its materials.</summary>
    protected static MeshRenderer AddLevelBelow(MeshRenderer source, int index, Mesh mesh)
    {
        var made = new SceneObject($"LOD{index}", source.Object) { IsStatic = true }.Add<MeshRenderer>();
        (made.Mesh, made.Materials) = (mesh, source.Materials);
        SubmeshedMeshDivider.setSceneObjectScaleInLightmap(made.Object, ScaleInLightmap);
        return made;
    }
}
