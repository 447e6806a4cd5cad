namespace Pellan.Engine;

/// <summary>The 32 layers of scene objects: their names, and which of them touch. Both stand in content/layers.yaml.</summary>
public static class Layers
{
    /// <summary>The mask of all layers.</summary>
    public const int All = ~0;
    /// <summary>The mask of the layer Default alone: ground, walls and props.</summary>
    public const int Default = 1;

    static readonly string[] names = new string[32];
    static readonly int[] touching = new int[32];

    static Layers()
    {
        names[0] = "Default";
        touching[0] = Default;
        if (DataNode.Load(Content.Find("", "layers")) is { } file) Read(file);
    }

    /// <summary>-1 for an unknown name.</summary>
    public static int Number(string name) => name == null ? -1 : Array.IndexOf(names, name);

    /// <summary>Null for a layer without a name.</summary>
    public static string Name(int number) => number is >= 0 and < 32 ? names[number] : null;

    /// <summary>The set of these layers, as queries take it. Unknown names add nothing.</summary>
    public static int Mask(params ReadOnlySpan<string> names)
    {
        int mask = 0;
        foreach (string name in names)
            if (Number(name) is >= 0 and int number) mask |= 1 << number;
        return mask;
    }

    /// <summary>The set of layers that touch this one.</summary>
    public static int Touching(int layer) => touching[layer];

    internal static bool Touch(int a, int b) => (touching[a] >> b & 1) != 0;

    static void Read(DataNode file)
    {
        if (file == null || file.Items == null) return;
        foreach (var layer in file.Items)
        {
            int number = ValueReader.Read(layer["layer"], -1);
            if (number is < 0 or > 31) { layer.Report("a layer needs a number from 0 to 31"); continue; }
            names[number] = ValueReader.Read<string>(layer["name"], null);
            foreach (int other in ValueReader.Read<int[]>(layer["touches"], []))
            {
                if (other is < 0 or > 31) { layer.Report($"there is no layer {other}"); continue; }
                touching[number] |= 1 << other;
                touching[other] |= 1 << number;
            }
        }
    }
}
