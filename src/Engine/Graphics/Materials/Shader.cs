namespace Pellan.Engine;

/// <summary>A way to draw, by name.</summary>
public sealed class Shader : EngineObject
{
    /// <summary>Opaque things are drawn first, then the sky, then what lets something shine through, from far to near.</summary>
    internal const int Opaque = 2000, Decals = 2600, Transparent = 3000;

    Shader(string name, int queue) => (Name, Queue) = (name, queue);

    internal int Queue { get; }

    public static readonly Shader
        Standard = new("Standard", Opaque), Glass = new("Glass", Transparent), Decal = new("Decal", Decals),
        Particle = new("Particle", Transparent), Sky = new("Sky", Opaque), Text = new("Text", Transparent),
        Canvas = new("Canvas", Transparent);

    static readonly Shader[] all = [Standard, Glass, Decal, Particle, Sky, Text, Canvas];

    /// <summary>"Standard", with a warning, when there is none of that name.</summary>
    public static Shader Find(string name)
    {
        foreach (var shader in all)
            if (shader.Name == name) return shader;
        Log.Warning($"There is no shader \"{name}\"");
        return Standard;
    }
}
