namespace Pellan.Engine;

/// <summary>A way to draw, by name.</summary>
public sealed class Shader : EngineObject
{
    Shader(string name) => Name = name;

    static readonly Shader[] all = [new("Standard"), new("Glass"), new("Decal"), new("Particle"), new("Sky"), new("Text"), new("Canvas")];

    public static Shader Standard => all[0];

    /// <summary>"Standard", with a warning, when there is none of that name.</summary>
    public static Shader Find(string name)
    {
        foreach (var shader in all)
            if (shader.Name == name) return shader;
        Log.Warning($"There is no shader \"{name}\"");
        return Standard;
    }
}
