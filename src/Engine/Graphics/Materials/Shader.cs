namespace Pellan.Engine;

/// <summary>A way to draw, by name.</summary>
public sealed class Shader : EngineObject
{
    /// <summary>Opaque things are drawn first, then the sky, then what lets something shine through, from far to near.</summary>
    internal const int Opaque = 2000, CutOut = 2450, Decals = 2600, Transparent = 3000;

    static readonly List<Shader> all = [];

    public static readonly Shader Standard = new("Standard", Opaque);
    public static readonly Shader Glass = new("Glass", Transparent);
    public static readonly Shader Decal = new("Decal", Decals);
    public static readonly Shader Particle = new("Particle", Transparent);
    public static readonly Shader Sky = new("Sky", Opaque);
    public static readonly Shader Text = new("Text", Transparent);
    public static readonly Shader Canvas = new("Canvas", Transparent);
    /// <summary>It comes last, so that what hides it is there already.</summary>
    public static readonly Shader TerrainSplat = new("TerrainSplat", Opaque + 100, "terrain.frag")
    {
        Textures = ["_Splat0", "_Splat1", "_Splat2", "_Splat3", "_Splat4", "_Splat5", "_Steep", "_Control0", "_Control1", "_Noise"],
        Layers = ["_Splat0", "_Splat1", "_Splat2", "_Splat3", "_Splat4", "_Splat5", "_Steep"],
        Numbers = ["_Splat0Size", "_Splat1Size", "_Splat2Size", "_Splat3Size", "_Splat4Size", "_Splat5Size", "_SteepSize"],
    };
    public static readonly Shader TerrainSplatSnow = new("TerrainSplatSnow", TerrainSplat.Queue, "terrain.frag")
    {
        Switch = "SNOW", Textures = TerrainSplat.Textures, Layers = TerrainSplat.Layers, Numbers = TerrainSplat.Numbers,
    };
    /// <summary>Cut out of its texture. Towards _Reach metres from the eye it sinks into the ground.</summary>
    public static readonly Shader Grass = new("Grass", CutOut, "grass.frag")
    {
        Switch = "GRASS", Textures = ["_Noise"], Numbers = ["_Reach"],
    };
    /// <summary>Like Standard, for what stands in the open and has no texture: winter knows it by this shader.</summary>
    public static readonly Shader Leaves = new("Leaves", Opaque) { Switch = "LEAVES" };
    /// <summary>For heaps of earth: their texture and its patches go on from the ground beside them.</summary>
    public static readonly Shader Earth = new("Earth", Opaque) { Switch = "EARTH", Textures = ["_Noise"] };
    public static readonly Shader LeavesSnow = new("LeavesSnow", Opaque) { Switch = "SNOW_ON_LEAVES" };
    /// <summary>The texture _Snow covers all but steep faces.</summary>
    public static readonly Shader SnowBlend = new("SnowBlend", Opaque) { Switch = "SNOW_BLEND", Textures = ["_Snow"] };
    /// <summary>Snow on what faces upwards: the greater the number _Snow, up to 1, the steeper that may be.</summary>
    public static readonly Shader SnowEffect = new("SnowEffect", Opaque) { Switch = "SNOW_EFFECT", Numbers = ["_Snow"] };
    /// <summary>Earth in winter. With a _Snow of 0 it lies in the same soft patches as on bare ground, with 1 they are white.</summary>
    public static readonly Shader SnowPatches = new("SnowPatches", Opaque)
    {
        Switch = "SNOW_IN_PATCHES", Textures = ["_Noise"], Numbers = ["_Snow"],
    };
    /// <summary>Lacquer that mirrors _Cube, tinted by _ReflectColor. Its six faces lie in a row: +x, -x, +y, -y, +z, -z.</summary>
    public static readonly Shader CarPaint = new("CarPaint", Opaque)
    {
        Switch = "CAR_PAINT", Textures = ["_Cube"], Colors = ["_ReflectColor"],
    };

    Shader(string name, int queue, string file = "surface.frag")
    {
        (Name, Queue, File, Number) = (name, queue, file, all.Count);
        all.Add(this);
    }

    internal int Queue { get; }
    /// <summary>Below 32, to sort by.</summary>
    internal int Number { get; }
    /// <summary>Its fragment shader, and a word that is defined for it there.</summary>
    internal string File { get; }
    internal string Switch { get; private init; }
    /// <summary>The named values of a material that it draws with: each goes to the uniform of its name.</summary>
    internal string[] Textures { get; private init; } = [];
    /// <summary>Those of its textures that go out together, as the uniform `layers`, by their numbers in this list.</summary>
    internal string[] Layers { get; private init; } = [];
    internal string[] Numbers { get; private init; } = [];
    internal string[] Colors { get; private init; } = [];

    /// <summary>"Standard", with a warning, when there is none of that name.</summary>
    public static Shader Find(string name)
    {
        foreach (var shader in all)
            if (shader.Name == name) return shader;
        Log.Warning($"There is no shader \"{name}\"");
        return Standard;
    }
}
