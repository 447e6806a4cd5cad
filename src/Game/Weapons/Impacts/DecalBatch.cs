using System.Numerics;

namespace Pellan.Game;

/// <summary>Everything that a decal cuts from one object, or from all that stand still, in the decal's space.</summary>
sealed class DecalBatch
{
    static readonly Stack<DecalBatch> spare = [];

    public readonly List<Vector3> Places = [], Normals = [];
    readonly List<int> corners = [];

    public SceneObject baseTransform { get; private set; }
    public bool IsStatic => baseTransform.IsStatic;

    /// <summary>An empty batch. Released ones serve again, as their lists have grown to size already.</summary>
    public static DecalBatch For(SceneObject baseTransform)
    {
        var batch = spare.Count > 0 ? spare.Pop() : new();
        batch.baseTransform = baseTransform;
        return batch;
    }

    public void Release()
    {
        baseTransform = null;
        Places.Clear();
        Normals.Clear();
        corners.Clear();
        spare.Push(this);
    }

    public void Add(in DecalPolygon polygon)
    {
        int first = Places.Count;
        for (int i = 0; i < polygon.Count; i++)
        {
            Places.Add(polygon[i].Place);
            Normals.Add(polygon[i].Normal);
        }
        for (int i = 2; i < polygon.Count; i++) corners.AddRange((ReadOnlySpan<int>)[first, first + i - 1, first + i]);
    }

    /// <summary>Forgets what was added since there were so many places.</summary>
    public void CutBack(int places)
    {
        Places.RemoveRange(places, Places.Count - places);
        Normals.RemoveRange(places, Normals.Count - places);
        corners.RemoveAll(x => x >= places);
    }

    /// <summary>Lifts the picture off the surface. Points at the same place move together, or edges would gape.</summary>
    public void Raise(float distance, float samePlace)
    {
        Span<bool> done = stackalloc bool[Places.Count];
        for (int i = 0; i < Places.Count; i++)
        {
            if (done[i]) continue;
            var (place, sum) = (Places[i], Vector3.Zero);
            for (int j = i; j < Places.Count; j++)
                if (!done[j] && Near(Places[j], place, samePlace)) sum += Normals[j];
            var lift = sum.Normalized() * distance;
            for (int j = i; j < Places.Count; j++)
            {
                if (done[j] || !Near(Places[j], place, samePlace)) continue;
                Places[j] += lift;
                done[j] = true;
            }
        }
    }

    public Mesh MakeMesh(Matrix3x2 toPicture, Matrix4x4 toMesh)
    {
        Matrix4x4.Invert(toMesh, out var back);
        var forNormals = Matrix4x4.Transpose(back);
        var (positions, normals, uv) = (new Vector3[Places.Count], new Vector3[Places.Count], new Vector2[Places.Count]);
        for (int i = 0; i < Places.Count; i++)
        {
            positions[i] = Vector3.Transform(Places[i], toMesh);
            normals[i] = Vector3.TransformNormal(Normals[i], forNormals).Normalized();
            uv[i] = Vector2.Transform(new(Places[i].X, Places[i].Y), toPicture);
        }
        return new Mesh("DecalMesh") { Positions = positions, Normals = normals, UV = uv, Triangles = [.. corners] };
    }

    static bool Near(Vector3 a, Vector3 b, float distance) => Vector3.DistanceSquared(a, b) < distance * distance;
}
