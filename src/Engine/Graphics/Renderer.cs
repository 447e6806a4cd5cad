namespace Pellan.Engine;

/// <summary>Whatever draws an object.</summary>
public abstract class Renderer : Component
{
    Material[] materials = [];

    /// <summary>One shared material for each submesh; entries may be null. Read as a copy, written as a whole.</summary>
    [Stored] public Material[] Materials { get => [.. materials]; set => materials = [.. value]; }
    [Stored] public bool CastsShadow { get; set; } = true;
    [Stored] public bool ReceivesShadow { get; set; } = true;

    /// <summary>Around what is drawn, in the world.</summary>
    public abstract Bounds Bounds { get; }
}
