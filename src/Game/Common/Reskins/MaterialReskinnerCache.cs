namespace Pellan.Game;

/// <summary>
/// Materials in another color or with another texture: one copy for each pair and for the whole run, shared by all who ask.
/// Never change what it hands out.
/// </summary>
public static class MaterialReskinnerCache
{
    public record MatCloneCache(Material original, Color c, Material inst);
    public record MatTexCache(Material original, Texture c, Material inst);

    public static readonly List<MatCloneCache> cache = [];
    public static readonly List<MatTexCache> cacheTex = [];

    /// <summary>A copy that comes back counts as the material that it was made from.</summary>
    public static Material getColoured(Material mat, Color colour)
    {
        if (!mat) return null;
        foreach (var entry in cache)
            if (entry.inst == mat) mat = entry.original;
        foreach (var entry in cache)
            if (entry.original == mat && ColourMaterials.areEqual(entry.c, colour)) return entry.inst;
        var copy = mat.Copy();
        copy.Color = colour;
        cache.Add(new(mat, colour, copy));
        return copy;
    }

    public static Material getTexed(Material mat, Texture texture)
    {
        if (!mat) return null;
        foreach (var entry in cacheTex)
            if (entry.inst == mat) mat = entry.original;
        foreach (var entry in cacheTex)
            if (entry.original == mat && entry.c == texture) return entry.inst;
        var copy = mat.Copy();
        copy.Texture = texture;
        cacheTex.Add(new(mat, texture, copy));
        return copy;
    }

    public static void setObjectColor(SceneObject obj, Color colour)
    {
        var renderer = obj.Get<MeshRenderer>();
        if (renderer) renderer.Materials = Array.ConvertAll(renderer.Materials, x => getColoured(x, colour));
    }
}
