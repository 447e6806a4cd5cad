namespace Pellan.Game;

/// <summary>Turns a summer map into a winter one: snow on ground, roofs and trees, and no grass. See the template Winter.</summary>
public class ReskinTexture : Component
{
    const string FirstLayer = "_Splat0", Snow = "_Snow", Noise = "_Noise";
    const float SnowAmount = 0.2f;

    /// <summary>A terrain's first layer, and what takes its place.</summary>
    public Texture from;
    public Texture to;
    /// <summary>The snow that snowBlend lays on.</summary>
    public Texture snowBlendTexture;
    /// <summary>For materials with one of texturesToAddSnowBlend.</summary>
    public Shader snowBlend;
    /// <summary>For materials with one of texturesToAddSnowEffect.</summary>
    public Shader snowShader;
    public Shader origTerrainSplat;
    public Shader snowTerrainSplat;
    public Shader origTransparentLeaves;
    public Shader snowTransparentLeaves;
    public List<Texture> texturesToAddSnowEffect = [];
    /// <summary>Of these, heaps of earth and trodden stones: the snow on them has no edge.</summary>
    public List<Texture> texturesWithPatches = [];
    public Shader snowPatches;
    /// <summary>Where the patches lie.</summary>
    public Texture noise;
    /// <summary>0: as on bare ground, for a land of mud. 1: as white as a field.</summary>
    public float snowOnHeaps;
    public List<Texture> texturesToAddSnowBlend = [];
    /// <summary>In another season it removes its object. NotSet: always.</summary>
    public MissionSeason reqSeason;

    /// <summary>What each material that was met turns into. A winter material stays what it is.</summary>
    readonly Dictionary<Material, Material> remaps = [];

    public override void OnCreate()
    {
        if (reqSeason != MissionSeason.NotSet && reqSeason != MapDef.curSeason)
        {
            if (Get<SetWeatherAfterDelay>()) Object.SetActive(false);
            Destroy(Object);
            return;
        }
        After(0.1f, disableGrassGen);
        After(0.5f, disableGrassGen);
        After(1.5f, disableGrassGen);
        reskinAll();
        Run(reskinLatecomers());
    }

    public void disableGrassGen()
    {
        if (GrassGeneratorForMeshWorld.Singleton) Destroy(GrassGeneratorForMeshWorld.Singleton.Object);
    }

    /// <summary>
    /// Terrain, walls and woods come about later in the scene's file, houses in their first frame, and props with the spawn step.
    /// </summary>
    IEnumerator<Wait> reskinLatecomers()
    {
        yield return Wait.NextFrame;
        reskinAll();
        yield return Wait.NextFrame;
        yield return Wait.Until(() => !MapDef.Singleton || !MapDef.Singleton.bWantToCallSpawnEnemies);
        reskinAll();
    }

    /// <summary>Also what is switched off just now, such as the storeys of a far house; but no templates, which outlive the map.</summary>
    void reskinAll()
    {
        foreach (var renderer in World.AllLoaded<Renderer>())
        {
            if (renderer.Object.Scene == null) continue;
            Material[] before = renderer.Materials, after = Array.ConvertAll(before, remap);
            if (!after.SequenceEqual(before)) renderer.Materials = after;
        }
    }

    Material remap(Material material)
    {
        if (!material) return material;
        if (remaps.TryGetValue(material, out var known)) return known;
        var made = winterOf(material);
        return remaps[material] = remaps[made] = made;
    }

    Material winterOf(Material summer)
    {
        if (summer.Texture && texturesToAddSnowBlend.Contains(summer.Texture))
        {
            var blended = copyOf(summer, snowBlend);
            if (blended.Has(Snow)) blended.Set(Snow, snowBlendTexture);
            return blended;
        }
        if (summer.Texture && texturesToAddSnowEffect.Contains(summer.Texture))
        {
            bool inPatches = texturesWithPatches.Contains(summer.Texture);
            var dusted = copyOf(summer, inPatches ? snowPatches : snowShader);
            dusted.Set(Snow, inPatches ? snowOnHeaps : SnowAmount);
            if (inPatches) dusted.Set(Noise, noise);
            return dusted;
        }
        bool hasLayer = from && summer.Get<Texture>(FirstLayer) == from;
        bool isTerrain = summer.Shader == origTerrainSplat, isLeaves = summer.Shader == origTransparentLeaves;
        if (!hasLayer && !isTerrain && !isLeaves) return summer;
        var ground = copyOf(summer, isTerrain ? snowTerrainSplat : isLeaves ? snowTransparentLeaves : null);
        if (hasLayer) ground.Set(FirstLayer, to);
        return ground;
    }

    static Material copyOf(Material material, Shader shader)
    {
        var copy = material.Copy();
        if (shader) copy.Shader = shader;
        return copy;
    }
}
