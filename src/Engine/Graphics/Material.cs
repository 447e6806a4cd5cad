using System.Numerics;

namespace Pellan.Engine;

/// <summary>How a surface looks: a shader and its values. Its name also tells what hits on it look and sound like.</summary>
public sealed class Material : EngineObject
{
    readonly Dictionary<string, object> values = [];

    public Material(Shader shader, string name = "") => (Shader, Name) = (shader, name);

    public Shader Shader { get; set; }
    public Color Color { get; set; } = Color.White;
    public Texture Texture { get; set; }
    /// <summary>How often the main texture repeats, and where it starts.</summary>
    public Vector2 Tiling { get; set; } = Vector2.One;
    public Vector2 Offset { get; set; }
    /// <summary>Lower numbers are drawn first.</summary>
    public int RenderQueue { get; set; } = 2000;

    /// <summary>Further values by name. One name may be a texture in one material and a number in another.</summary>
    public bool Has(string name) => values.ContainsKey(name);
    public T Get<T>(string name) => values.TryGetValue(name, out var value) && value is T known ? known : default;
    public void Set<T>(string name, T value) => values[name] = value;

    public Material Copy()
    {
        var copy = new Material(Shader, Name) { Color = Color, Texture = Texture, Tiling = Tiling, Offset = Offset, RenderQueue = RenderQueue };
        foreach (var (name, value) in values) copy.values[name] = value;
        return copy;
    }
}
