namespace Pellan.Engine;

/// <summary>Rolling land, the same for the same seed.</summary>
public sealed class Hills
{
    /// <summary>Metres from the lowest dale, at 0, to the highest top.</summary>
    public float Height;
    /// <summary>Metres from a dale to the next top, roughly.</summary>
    public float Width = 90;
    public int Seed;
    /// <summary>0: round hills. 1: sharp crests, as dunes and mountains have.</summary>
    public float Crests;

    public float At(float x, float z)
    {
        if (Height == 0) return 0;
        (x, z) = (x / Width, z / Width);
        float large = Noise.At(x, z, Seed), small = Noise.Layered(x * 2.3f, z * 2.3f, Seed + 1, 3);
        float crest = 1 - 2.6f * MathF.Sqrt(large * large + 0.0004f);
        return Height * (0.5f + 0.45f * float.Lerp(large, crest, Crests) + 0.16f * small);
    }
}
