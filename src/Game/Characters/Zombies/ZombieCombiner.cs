namespace Pellan.Game;

/// <summary>Draws the parts that a zombie still has as one mesh for each level of detail.</summary>
public class ZombieCombiner : Component
{
    /// <summary>A level: the renderers of all parts, and the object that draws them merged.</summary>
    public record ZCLod(Renderer[] renderers)
    {
        public SceneObject combined;
    }

    [NotStored] public VxThirdPersonAI myZ;
    [NotStored] public readonly List<ZCLod> zLods = [];
    [NotStored] public LevelOfDetail lg;

    DetailLevel[] lods = [];

    public override void OnCreate()
    {
        if (myZ) return;
        (myZ, lg) = (Get<VxThirdPersonAI>(), Get<LevelOfDetail>());
        if (!myZ) return;
        myZ.bs ??= new BodyState();
        if (lg) lods = lg.Levels;
        foreach (var level in lods) zLods.Add(new(level.Renderers));
    }

    [EditorAction] public void fbuildCombinedInstance() => buildCombinedInstance();

    public void buildCombinedInstance()
    {
        OnCreate();             // the zombie may ask before this component's turn
        if (lods.Length == 0) return;
        for (int i = 0; i < lods.Length; i++)
            lods[i] = new() { Height = lods[i].Height, FadeWidth = lods[i].FadeWidth, Renderers = [build(i)] };
        lg.Levels = lods;
    }

    public static List<string> getBoneNames(SkinnedRenderer renderer) => [.. renderer.Bones.Select(static x => x ? x.Name : "")];

    SkinnedRenderer build(int lod)
    {
        var level = zLods[lod];
        if (!level.combined) level.combined = new SceneObject($"LOD{lod}_combined", Object) { LocalEulerAngles = new(-90, 0, 0) };
        var parts = level.renderers.OfType<SkinnedRenderer>().Where(static x => x && x.Mesh).ToArray();
        var combiner = level.combined.GetOrAdd<SkinnedMeshCombiner>();
        combiner.smRenderers = Array.FindAll(parts, static x => !ZombieBodyPartMesh.isRemoved(x.Object));
        foreach (var part in level.renderers)
            if (part) part.Object.SetActive(false);

        var (cache, model) = (ZombieCombinerCache.getSingleton(), parts.Length > 0 ? parts[0].Mesh : null);
        if (cache.findCached(model, lod, myZ.bs) is { } known) return wear(known, level.combined.GetOrAdd<SkinnedRenderer>());
        var merged = combiner.doMerge(false, true);
        cache.addCached(model, lod, myZ.bs, merged.Mesh, getBoneNames(merged), merged.SharedMaterial);
        return merged;
    }

    SkinnedRenderer wear(ZombieCombinerCache.ZCCached known, SkinnedRenderer renderer)
    {
        renderer.Bones = [.. known.bones.Select(name => Object.FindDeepChild(name))];
        (renderer.RootBone, renderer.Mesh, renderer.SharedMaterial) = (Object.FindDeepChild("Bip01"), known.m, known.mat);
        return renderer;
    }
}
