namespace Pellan.Game;

/// <summary>Draws the parts that a zombie still has as one mesh for each level of detail.</summary>
public class ZombieCombiner : Component
{
    /// <summary>A level: the renderers of all parts, and the object that draws them merged.</summary>
    public record ZCLod(Renderer[] renderers)
    {
        public SceneObject combined;
        /// <summary>Those of the renderers that are merged, in the order of the merged mesh.</summary>
        public SkinnedRenderer[] parts;
        /// <summary>With all his limbs.</summary>
        public ZombieCombinerCache.ZCCached whole;
    }

    [NotStored] public VxThirdPersonAI myZ;
    [NotStored] public readonly List<ZCLod> zLods = [];
    [NotStored] public LevelOfDetail lg;

    /// <summary>With all parts, as they were before any were merged. A copy merges its own.</summary>
    public DetailLevel[] lods = [];

    public override void OnCreate()
    {
        if (myZ) return;
        (myZ, lg) = (Get<VxThirdPersonAI>(), Get<LevelOfDetail>());
        if (!myZ) return;
        myZ.bs ??= new BodyState();
        if (lg && lods.Length == 0) lods = lg.Levels;
        foreach (var level in lods) zLods.Add(new(level.Renderers));
    }

    [EditorAction] public void fbuildCombinedInstance() => buildCombinedInstance();

    public void buildCombinedInstance()
    {
        OnCreate();             // the zombie may ask before this component's turn
        if (lods.Length == 0) return;
        lg.Levels = [.. lods.Select((x, i) => new DetailLevel { Height = x.Height, FadeWidth = x.FadeWidth, Renderers = [build(i)] })];
    }

    public static List<string> getBoneNames(SkinnedRenderer renderer) => [.. renderer.Bones.Select(static x => x ? x.Name : "")];

    SkinnedRenderer build(int lod)
    {
        var level = zLods[lod];
        if (!level.combined) mergeWhole(level, lod);
        var cache = ZombieCombinerCache.getSingleton();
        var (whole, removed) = (level.whole, Array.ConvertAll(level.parts, static x => ZombieBodyPartMesh.isRemoved(x.Object)));
        var look = !removed.Contains(true) ? whole : cache.findCached(whole.model, lod, myZ.bs)
            ?? cache.addCached(whole.model, lod, myZ.bs, MeshMerger.Without(whole.m, meshesOf(level), removed), whole.bones, whole.mat);
        var renderer = level.combined.Get<SkinnedRenderer>();
        renderer.Mesh = look.m;
        return renderer;
    }

    /// <summary>Once for each level. What he loses later only takes triangles away, and his bones stay as they are.</summary>
    void mergeWhole(ZCLod level, int lod)
    {
        level.combined = new SceneObject($"LOD{lod}_combined", Object) { LocalEulerAngles = new(-90, 0, 0), Maker = this };
        var combiner = level.combined.Add<SkinnedMeshCombiner>();
        level.parts = combiner.smRenderers = [.. level.renderers.OfType<SkinnedRenderer>().Where(static x => x && x.Mesh)];
        combiner.sortByRootBones();
        foreach (var part in level.renderers)
            if (part) part.Object.SetActive(false);

        var (cache, model, unharmed) = (ZombieCombinerCache.getSingleton(), meshesOf(level).FirstOrDefault(), new BodyState());
        level.whole = cache.findCached(model, lod, unharmed);
        if (level.whole != null) wear(level.whole, level.combined.Add<SkinnedRenderer>());
        else
        {
            var merged = combiner.doMerge(false, true);
            level.whole = cache.addCached(model, lod, unharmed, merged.Mesh, getBoneNames(merged), merged.SharedMaterial);
        }
    }

    static Mesh[] meshesOf(ZCLod level) => Array.ConvertAll(level.parts, static x => x.Mesh);

    void wear(ZombieCombinerCache.ZCCached known, SkinnedRenderer renderer)
    {
        renderer.Bones = [.. known.bones.Select(name => Object.FindDeepChild(name))];
        (renderer.RootBone, renderer.SharedMaterial) = (Object.FindDeepChild("Bip01"), known.mat);
    }
}
