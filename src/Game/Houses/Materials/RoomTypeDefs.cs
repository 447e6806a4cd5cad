namespace Pellan.Game;

/// <summary>What the rooms of one type may look like. The seed, such as the number of a room, chooses.</summary>
public class RoomTypeDef
{
    public RoomType type;
    /// <summary>Further types that look the same.</summary>
    public List<RoomType> alternativeTypes = [];
    public Material[] wallMats;
    public Material[] floorMats;
    public Material[] ceilingMats;

    public Material getRandomWallMaterial(int seed) => pick(wallMats, seed);
    public Material getRandomFloorMaterial(int seed) => pick(floorMats, seed);
    public Material getRandomCeilingMaterial(int seed) => pick(ceilingMats, seed);

    /// <summary>A box that belongs to no room has the seed -1 and gets the first.</summary>
    static Material pick(Material[] list, int seed) => list is { Length: > 0 } ? list[Math.Max(seed, 0) % list.Length] : null;
}

/// <summary>The walls, floors and ceilings of a map's rooms, by their type.</summary>
public class RoomTypeDefs : Published<RoomTypeDefs>
{
    public RoomTypeDef[] typedefs = [];

    /// <summary>That of the map, also before it has published itself.</summary>
    public static RoomTypeDefs find()
    {
        if (Singleton) return Singleton;
        var named = World.Find(nameof(RoomTypeDefs));
        return named ? named.Get<RoomTypeDefs>() : null;
    }

    public RoomTypeDef findDefForType(RoomType t) => Array.Find(typedefs, def => def.type == t || def.alternativeTypes.Contains(t));
}
