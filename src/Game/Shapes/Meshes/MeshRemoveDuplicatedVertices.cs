using System.Numerics;

namespace Pellan.Game;

/// <summary>Makes one of points at one place, whatever their textures, and drops triangles that collapse.</summary>
public static class MeshRemoveDuplicatedVertices
{
    const float KeysEachMetre = 100_000;

    /// <summary>Changes the mesh in place and leaves one submesh.</summary>
    public static void removeAllDuplicatedVertices(Mesh m)
    {
        var (positions, uvs, normals) = (m.Positions, m.UV, m.Normals);
        var numbers = new Dictionary<Vector3, int>();
        var kept = new List<int>();
        int[] corners = [.. m.Triangles.Select(numberOf)];
        Log.Info($"MakeVerticesUnique: reduced {positions.Length} to {kept.Count}!");

        m.Triangles = [.. corners.Chunk(3).Where(t => t[0] != t[1] && t[1] != t[2] && t[2] != t[0]).SelectMany(t => t)];
        m.Positions = [.. kept.Select(i => positions[i])];
        if (uvs.Length > 0) m.UV = [.. kept.Select(i => uvs[i])];
        if (normals.Length > 0) m.Normals = [.. kept.Select(i => normals[i])];

        int numberOf(int corner)
        {
            var p = positions[corner] * KeysEachMetre;
            var key = new Vector3(MathF.Round(p.X), MathF.Round(p.Y), MathF.Round(p.Z));
            if (numbers.TryGetValue(key, out int number)) return number;
            kept.Add(corner);
            return numbers[key] = kept.Count - 1;
        }
    }
}
