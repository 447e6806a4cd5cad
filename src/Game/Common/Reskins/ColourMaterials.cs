using System.Numerics;

namespace Pellan.Game;

/// <summary>One plain material for each color that anybody has asked for. Never change what it hands out.</summary>
public static class ColourMaterials
{
    public static readonly List<Material> pureColorsMaterials = [];

    public static Material registerMaterial(Color colour)
    {
        foreach (var known in pureColorsMaterials)
            if (areEqual(known.Color, colour)) return known;
        var made = new Material(Shader.Standard) { Color = colour };
        pureColorsMaterials.Add(made);
        return made;
    }

    public static bool areEqual(Color a, Color b) => Vector4.DistanceSquared(a.ToVector(), b.ToVector()) < 1e-10f;
}
