using System.Numerics;

namespace Pellan.Engine;

public enum TextureMode
{
    /// <summary>By the mesh's texture coordinates.</summary>
    Coordinates,
    /// <summary>Upright in the plane of each face, TileSize metres a picture, counted from the origin of the object.</summary>
    World,
    /// <summary>As seen from above; it drifts, and mirrors the sky in its ripples.</summary>
    Water,
}

/// <summary>How a surface looks: a shader and its values. Its name also tells what hits on it look and sound like.</summary>
public sealed class Material : EngineObject
{
    readonly Dictionary<string, object> values = [];
    Shader shader;
    Color color = Color.White;
    Texture texture;
    TextureMode textureMode;
    Vector2 tiling = Vector2.One, offset;
    float tileSize = 2, gloss, glow;
    bool adds;
    int? renderQueue;
    int look;

    public Material(Shader shader, string name = "") => (this.shader, Name) = (shader, name);

    [Stored] public Shader Shader { get => shader; set => Set(ref shader, value); }
    /// <summary>Multiplies what is there. Below an opacity of 1 things behind shine through.</summary>
    [Stored]
    public Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            Set(ref color, value);
            Light = new(value.ToLight(), value.A);
        }
    }
    [Stored] public Texture Texture { get => texture; set => Set(ref texture, value); }
    [Stored] public TextureMode TextureMode { get => textureMode; set => Set(ref textureMode, value); }
    /// <summary>How often the main texture repeats, and where it starts.</summary>
    [Stored] public Vector2 Tiling { get => tiling; set => Set(ref tiling, value); }
    [Stored] public Vector2 Offset { get => offset; set => Set(ref offset, value); }
    /// <summary>Metres that a texture covers when it is laid on in the world.</summary>
    [Stored] public float TileSize { get => tileSize; set => Set(ref tileSize, value); }
    /// <summary>0 dull, 1 polished; meshes may have more of their own.</summary>
    [Stored] public float Gloss { get => gloss; set => Set(ref gloss, value); }
    [Stored] public float Glow { get => glow; set => Set(ref glow, value); }
    /// <summary>Particles and lines that are light, not matter: fire, flashes.</summary>
    [Stored] public bool Adds { get => adds; set => Set(ref adds, value); }
    /// <summary>Lower numbers are drawn first; from 2500 on after the sky and from far to near. Follows the shader unless set.</summary>
    [Stored]
    public int RenderQueue
    {
        get => renderQueue ?? (color.A < 1 ? Shader.Transparent : shader.Queue);
        set => Set(ref renderQueue, value);
    }

    /// <summary>Further values by name. One name may be a texture in one material and a number in another.</summary>
    public bool Has(string name) =>
        values.ContainsKey(name) || shader.Textures.Contains(name) || shader.Numbers.Contains(name) || shader.Colors.Contains(name);
    public T Get<T>(string name) => values.TryGetValue(name, out var value) && value is T known ? known : default;
    public void Set<T>(string name, T value) => (values[name], GpuLayers) = (value, null);

    public Material Copy()
    {
        var copy = new Material(shader, Name)
        {
            color = color, texture = texture, textureMode = textureMode, tiling = tiling, offset = offset, tileSize = tileSize,
            gloss = gloss, glow = glow, adds = adds, renderQueue = renderQueue, Light = Light,
        };
        foreach (var (name, value) in values) copy.values[name] = value;
        return copy;
    }

    /// <summary>1 for particles and lines in the daylight, 0 for those that shine.</summary>
    internal float Shading => adds || glow > 0 ? 0 : 1;

    internal GpuLayers GpuLayers;

    /// <summary>The color as linear light, with its opacity.</summary>
    internal Vector4 Light { get; private set; } = Vector4.One;

    /// <summary>Which program draws it: the shader's number, and in two bits how the texture is laid on; see surface.frag.</summary>
    internal int Way => shader.Number << 2 | (!texture ? 0 : textureMode switch { TextureMode.World => 1, TextureMode.Water => 3, _ => 2 });

    /// <summary>The same number for materials that differ in name and color only: things that wear them are drawn together.</summary>
    internal int Look
    {
        get
        {
            if (look != 0) return look;
            // Not HashCode: it differs from run to run, and with it the order of drawing and what wins where two things share a plane.
            ReadOnlySpan<float> all =
            [
                shader.Number, texture ? texture.Number : 0, (int)textureMode, tiling.X, tiling.Y, offset.X, offset.Y, tileSize,
                gloss, glow, adds ? 1 : 0, RenderQueue,
            ];
            uint hash = 0;
            foreach (float x in all) hash = (hash ^ BitConverter.SingleToUInt32Bits(x)) * 0x9E3779B1;
            return look = (int)BitOperations.RotateLeft(hash, 9) | 1;       // sorting takes the last bits; the first are mixed best
        }
    }

    internal bool LooksLike(Material other) => ReferenceEquals(this, other) || Look == other.Look
        && ReferenceEquals(shader, other.shader) && ReferenceEquals(texture, other.texture) && textureMode == other.textureMode
        && tiling == other.tiling && offset == other.offset && tileSize == other.tileSize
        && gloss == other.gloss && glow == other.glow && adds == other.adds && RenderQueue == other.RenderQueue
        && SameValues(other, shader.Textures) && SameValues(other, shader.Numbers) && SameValues(other, shader.Colors);

    bool SameValues(Material other, string[] names)
    {
        foreach (string name in names)
            if (!Equals(values.GetValueOrDefault(name), other.values.GetValueOrDefault(name))) return false;
        return true;
    }

    void Set<T>(ref T field, T value)
    {
        field = value;
        look = 0;
    }
}
