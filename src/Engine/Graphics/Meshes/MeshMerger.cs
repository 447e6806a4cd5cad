using System.Numerics;

namespace Pellan.Engine;

/// <summary>Makes one mesh of several, to be drawn in one call.</summary>
public static class MeshMerger
{
    /// <summary>
    /// All points as they are, and all triangles as one submesh. The bind poses of each part follow those of the parts before it, and
    /// so must its bones. What only some parts have is filled in for the others. The parts are not changed.
    /// </summary>
    public static Mesh Merge(string name, params ReadOnlySpan<Mesh> parts)
    {
        var merged = new Mesh(name)
        {
            Positions = Join(parts, static x => x.Positions, default),
            Normals = Join(parts, static x => x.Normals, Vector3.UnitY),
            Tangents = Join(parts, static x => x.Tangents, Vector4.One),
            Colors = Join(parts, static x => x.Colors, Vector4.One),
            UV = Join(parts, static x => x.UV, default),
            UV2 = Join(parts, static x => x.UV2, default),
            Sway = Join(parts, static x => x.Sway, 0),
            Weights = Join(parts, static x => x.Weights, default),
        };
        int cornerCount = 0, boneCount = 0;
        foreach (var part in parts) (cornerCount, boneCount) = (cornerCount + part.Triangles.Length, boneCount + part.BindPoses.Length);
        (merged.Triangles, merged.BindPoses) = (new int[cornerCount], new Matrix4x4[boneCount]);
        Renumber(parts, merged);
        return merged;
    }

    /// <summary>
    /// A mesh that was merged of these parts, without the triangles of some. Far cheaper than merging the others: it shares points and
    /// bones with the whole, so neither may be changed any more.
    /// </summary>
    public static Mesh Without(Mesh whole, ReadOnlySpan<Mesh> parts, ReadOnlySpan<bool> leftOut)
    {
        int count = 0;
        for (int i = 0; i < parts.Length; i++) count += leftOut[i] ? 0 : parts[i].Triangles.Length;
        var corners = new int[count];
        for (int i = 0, from = 0, to = 0; i < parts.Length; from += parts[i++].Triangles.Length)
        {
            if (leftOut[i]) continue;
            Array.Copy(whole.Triangles, from, corners, to, parts[i].Triangles.Length);
            to += parts[i].Triangles.Length;
        }
        return whole.WithTriangles(corners);
    }

    static void Renumber(ReadOnlySpan<Mesh> parts, Mesh merged)
    {
        int point = 0, corner = 0, bone = 0;
        var corners = merged.Triangles;
        foreach (var part in parts)
        {
            foreach (int own in part.Triangles) corners[corner++] = own + point;
            part.BindPoses.CopyTo(merged.BindPoses, bone);
            if (part.Weights.Length > 0)
                foreach (ref var w in merged.Weights.AsSpan(point, part.Weights.Length))
                    w = w with { Bone0 = w.Bone0 + bone, Bone1 = w.Bone1 + bone, Bone2 = w.Bone2 + bone, Bone3 = w.Bone3 + bone };
            (point, bone) = (point + part.Positions.Length, bone + part.BindPoses.Length);
        }
    }

    /// <summary>Empty when no part has that channel.</summary>
    static T[] Join<T>(ReadOnlySpan<Mesh> parts, Func<Mesh, T[]> channel, T missing)
    {
        int points = 0, given = 0;
        foreach (var part in parts) (points, given) = (points + part.Positions.Length, given + channel(part).Length);
        var joined = GC.AllocateUninitializedArray<T>(given > 0 ? points : 0);
        for (int i = 0, at = 0; given > 0 && i < parts.Length; at += parts[i++].Positions.Length)
        {
            var into = joined.AsSpan(at, parts[i].Positions.Length);
            if (channel(parts[i]) is var own && own.Length == into.Length) own.CopyTo(into);
            else into.Fill(missing);
        }
        return joined;
    }
}
