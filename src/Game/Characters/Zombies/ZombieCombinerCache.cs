namespace Pellan.Game;

/// <summary>The merged meshes of zombies, shared by all who look alike and lack the same parts. It outlives the map.</summary>
public class ZombieCombinerCache : Component
{
    /// <summary>There are over a thousand ways to maim him: beyond so many meshes, the one that was unused longest goes.</summary>
    const int Most = 100;

    /// <param name="model">Any one mesh that tells the model from all others.</param>
    /// <param name="bones">Their names, in the mesh's order.</param>
    public record ZCCached(Mesh model, int lod, BodyState bs, Mesh m, List<string> bones, Material mat);

    public static ZombieCombinerCache Singleton;

    [NotStored] public readonly List<ZCCached> cached = [];

    public static ZombieCombinerCache getSingleton()
    {
        if (Singleton) return Singleton;
        var home = new SceneObject(nameof(ZombieCombinerCache));
        Scenes.Keep(home);
        return Singleton = home.Add<ZombieCombinerCache>();
    }

    public ZCCached findCached(Mesh model, int lod, BodyState bs)
    {
        int place = cached.FindIndex(x => x.model == model && x.lod == lod && x.bs.isTheSame(bs));
        if (place < 0) return null;
        cached.Add(cached[place]);
        cached.RemoveAt(place);
        return cached[^1];
    }

    public ZCCached addCached(Mesh model, int lod, BodyState bs, Mesh m, List<string> bones, Material mat)
    {
        if (cached.Count == Most) cached.RemoveAt(0);
        cached.Add(new(model, lod, new BodyState(bs), m, bones, mat));
        return cached[^1];
    }
}
