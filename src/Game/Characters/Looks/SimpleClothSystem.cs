using System.Runtime.CompilerServices;

namespace Pellan.Game;

/// <summary>A piece of clothing: skinned renderers for three levels of detail. Those without bones move with the body's.</summary>
public class ClothDef
{
    public SceneObject lod0, lod1, lod2;
    /// <summary>For each point of the body at that level, whether the cloth covers it. None: found out when it is first worn.</summary>
    public bool[] lod0BodyIsInside, lod1BodyIsInside, lod2BodyIsInside;

    public SceneObject[] levels => [lod0, lod1, lod2];

    public bool[] getIsVertInside(int bodyLodIndex) =>
        bodyLodIndex switch { 0 => lod0BodyIsInside, 1 => lod1BodyIsInside, _ => lod2BodyIsInside };

    public void setIsVertInside(int bodyLodIndex, bool[] flags)
    {
        if (bodyLodIndex == 0) lod0BodyIsInside = flags;
        else if (bodyLodIndex == 1) lod1BodyIsInside = flags;
        else if (bodyLodIndex == 2) lod2BodyIsInside = flags;
    }
}

/// <summary>Dresses a character by chance, and takes from his body what the clothes cover, so that no skin pokes through.</summary>
public class SimpleClothSystem : Component
{
    const int Levels = 3;

    /// <summary>By cloth, then by body: a whole town shares a few dozen answers.</summary>
    static readonly ConditionalWeakTable<Mesh, Dictionary<Mesh, bool[]>> found = [];

    static bool[] covered = [];

    /// <summary>At least one of each.</summary>
    public List<ClothDef> shoes = [], shirts = [], legs = [];
    public SceneObject mainBodyLOD0, mainBodyLOD1, mainBodyLOD2;
    /// <summary>The whole bodies. None: those that the renderers have at first.</summary>
    public Mesh mainBodyOriginalMeshLOD0, mainBodyOriginalMeshLOD1, mainBodyOriginalMeshLOD2;

    [NotStored] public int selectedShoes, selectedShirt, selectedLegs;

    IEnumerable<ClothDef> wardrobe => shoes.Concat(shirts).Concat(legs);

    public override void OnCreate()
    {
        mainBodyOriginalMeshLOD0 = ownMeshOf(mainBodyLOD0, mainBodyOriginalMeshLOD0);
        mainBodyOriginalMeshLOD1 = ownMeshOf(mainBodyLOD1, mainBodyOriginalMeshLOD1);
        mainBodyOriginalMeshLOD2 = ownMeshOf(mainBodyLOD2, mainBodyOriginalMeshLOD2);
        if (wardrobe.Any(cloth => !cloth.lod1)) fFillLods();
        var body = mainBodyLOD0.Get<SkinnedRenderer>();
        foreach (var skin in Object.GetAllBelow<SkinnedRenderer>(inactive: true))
            if (skin.Bones.Length == 0) (skin.Bones, skin.RootBone) = (body.Bones, body.RootBone);
    }

    public override void OnFirstFrame()
    {
        if (!MapDef.bGameReady) measureWardrobe();
        setRandomClothing();
    }

    public SceneObject getMainBodyLOD(int i) => i switch { 0 => mainBodyLOD0, 1 => mainBodyLOD1, _ => mainBodyLOD2 };
    public Mesh getOriginalMesh(int i) =>
        i switch { 0 => mainBodyOriginalMeshLOD0, 1 => mainBodyOriginalMeshLOD1, _ => mainBodyOriginalMeshLOD2 };

    public void setRandomClothing()
    {
        (selectedShoes, selectedShirt, selectedLegs) = (setRandomClothing(shoes), setRandomClothing(shirts), setRandomClothing(legs));
        refreshTrianglesCulling();
    }

    public static void setClothing(List<ClothDef> list, int i)
    {
        foreach (var cloth in list)
            foreach (var level in cloth.levels) level.SetActive(cloth == list[i]);
    }

    public void refreshTrianglesCulling()
    {
        for (int level = 0; level < Levels; level++)
        {
            var whole = getOriginalMesh(level);
            if (covered.Length < whole.Positions.Length) covered = new bool[whole.Positions.Length];
            Array.Clear(covered);
            foreach (var cloth in (ReadOnlySpan<ClothDef>)[shirts[selectedShirt], legs[selectedLegs], shoes[selectedShoes]])
            {
                bool[] flags = coveredBy(cloth, level);
                for (int i = 0; i < Math.Min(flags.Length, covered.Length); i++) covered[i] |= flags[i];
            }
            SkinnedMeshHelper.keepUncovered(whole, covered, getMainBodyLOD(level).Get<SkinnedRenderer>().Mesh);
        }
    }

    /// <summary>Gives the renderer a mesh with triangles of its own, and answers the one that it had.</summary>
    public static Mesh duplicateMesh(SceneObject go)
    {
        var skin = go.Get<SkinnedRenderer>();
        var shared = skin.Mesh;
        skin.Mesh = shared.CopyForTriangles();
        return shared;
    }

    [EditorAction] public void fSetRandomCloths() => setRandomClothing();

    /// <summary>The coarser levels are called like the finest, with 1 and 2 at the end.</summary>
    [EditorAction]
    public void fFillLods()
    {
        foreach (var cloth in wardrobe)
            (cloth.lod1, cloth.lod2) = (Object.Child(cloth.lod0.Name[..^1] + 1), Object.Child(cloth.lod0.Name[..^1] + 2));
    }

    [EditorAction]
    public void fCacheVerticesCulling()
    {
        for (int level = 0; level < Levels; level++)
        {
            var body = SkinnedMeshHelper.GetPosedMesh(getMainBodyLOD(level).Get<SkinnedRenderer>());
            foreach (var cloth in wardrobe)
            {
                var skin = cloth.lod0.Get<SkinnedRenderer>();
                bool[] flags = SkinnedMeshHelper.findPointsWithin(skin, SkinnedMeshHelper.GetPosedMesh(skin), body);
                cloth.setIsVertInside(level, flags);
                Log.Info($"LOD {level}, mesh {skin.Name}, inside {flags.Count(x => x)}");
            }
        }
    }

    [EditorAction]
    public void fPrintVertInsideMemory()
    {
        int total = 0;
        foreach (var (name, list) in new[] { ("shoes", shoes), ("shirts", shirts), ("legs", legs) })
        {
            int bytes = 4 * list.Sum(cloth => Enumerable.Range(0, Levels).Sum(level => cloth.getIsVertInside(level)?.Length ?? 0));
            Log.Info($"[MemoryUsage] of {name} is {bytes} bytes");
            total += bytes;
        }
        Log.Info($"[MemoryUsage] Total usage is {total} bytes");
    }

    static Mesh ownMeshOf(SceneObject body, Mesh original)
    {
        var before = duplicateMesh(body);
        body.SetActive(true);
        return original ? original : before;
    }

    static int setRandomClothing(List<ClothDef> list)
    {
        int drawn = Rng.Range(0, list.Count);
        setClothing(list, drawn);
        return drawn;
    }

    /// <summary>While the map loads: in play, the first to wear a garment would cost a long frame.</summary>
    void measureWardrobe()
    {
        foreach (var cloth in wardrobe)
            for (int level = 0; level < Levels; level++) coveredBy(cloth, level);
    }

    bool[] coveredBy(ClothDef cloth, int level) => cloth.getIsVertInside(level) ?? coveredAtRest(cloth, getOriginalMesh(level));

    static bool[] coveredAtRest(ClothDef cloth, Mesh body)
    {
        var skin = cloth.lod0.Get<SkinnedRenderer>();
        var known = found.GetOrCreateValue(skin.Mesh);
        return known.TryGetValue(body, out bool[] flags) ? flags : known[body] = SkinnedMeshHelper.findPointsWithin(skin, skin.Mesh, body);
    }
}
