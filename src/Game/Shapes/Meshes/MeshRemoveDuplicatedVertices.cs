using System.Numerics;

namespace Pellan.Game;

/// <summary>Makes one of points of one place and color, whatever their textures, and drops triangles that collapse.</summary>
public static class MeshRemoveDuplicatedVertices
{
    const float KeysEachMetre = 100_000;

    /// <summary>Changes the mesh in place and leaves one submesh.</summary>
    public static void removeAllDuplicatedVertices(Mesh m)
    {
        var positions = m.Positions;
        var numbers = new Dictionary<(Vector3 place, Vector3 paint), int>();
        var kept = new List<int>();
        int[] corners = [.. m.Triangles.Select(numberOf)];
        Log.Info($"MakeVerticesUnique: reduced {positions.Length} to {kept.Count}!");

        m.Triangles = [.. corners.Chunk(3).Where(t => t[0] != t[1] && t[1] != t[2] && t[2] != t[0]).SelectMany(t => t)];
        m.PickPoints(kept);

        int numberOf(int corner)
        {
            var p = positions[corner] * KeysEachMetre;
            var key = (Vector3.Round(p), m.PaintOf(corner));
            if (numbers.TryGetValue(key, out int number)) return number;
            kept.Add(corner);
            return numbers[key] = kept.Count - 1;
        }
    }
}
