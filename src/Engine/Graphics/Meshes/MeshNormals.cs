using System.Numerics;

namespace Pellan.Engine;

/// <summary>Normals for meshes that are made by code.</summary>
public static class MeshNormals
{
    /// <summary>
    /// Rounds off edges up to an angle, also between triangles that share no points but meet at one place. Sharper edges stay
    /// hard where the triangles have points of their own.
    /// </summary>
    public static void SmoothNormals(this Mesh mesh, float angle = 60)
    {
        var positions = mesh.Positions;
        var corners = mesh.Triangles;
        float smooth = MathF.Cos(angle * Maths.Radians);
        var faces = new Vector3[corners.Length / 3];
        var next = new int[corners.Length];             // the next corner at the same place, or -1
        var first = new Dictionary<(long, long, long), int>(positions.Length);
        for (int i = 0; i < corners.Length; i++)
        {
            if (i % 3 == 0) faces[i / 3] = Face(positions[corners[i]], positions[corners[i + 1]], positions[corners[i + 2]]);
            var place = Place(positions[corners[i]]);
            next[i] = first.TryGetValue(place, out int other) ? other : -1;
            first[place] = i;
        }

        var normals = new Vector3[positions.Length];
        for (int i = 0; i < corners.Length; i++)
            for (int other = first[Place(positions[corners[i]])]; other >= 0; other = next[other])
                if (corners[other] == corners[i] || Vector3.Dot(faces[i / 3], faces[other / 3]) >= smooth)
                    normals[corners[i]] += faces[other / 3];
        for (int i = 0; i < normals.Length; i++) normals[i] = normals[i].Normalized();
        mesh.Normals = normals;
    }

    static Vector3 Face(Vector3 a, Vector3 b, Vector3 c) => Vector3.Cross(b - a, c - a).Normalized();

    /// <summary>Points within a tenth of a millimetre count as one.</summary>
    static (long, long, long) Place(Vector3 p)
    {
        p *= 10_000;
        return ((long)MathF.Round(p.X), (long)MathF.Round(p.Y), (long)MathF.Round(p.Z));
    }
}
