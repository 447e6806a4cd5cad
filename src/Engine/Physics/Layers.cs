namespace Pellan.Engine;

/// <summary>The 32 layers of scene objects: their names, and which of them touch.</summary>
public static class Layers
{
    /// <summary>The mask of all layers.</summary>
    public const int All = ~0;

    /// <summary>-1 for an unknown name.</summary>
    public static int Number(string name) => name == "Default" ? 0 : -1;

    /// <summary>The set of these layers, as queries take it. Unknown names add nothing.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names)
            if (Number(name) is >= 0 and int number) mask |= 1 << number;
        return mask;
    }
}
