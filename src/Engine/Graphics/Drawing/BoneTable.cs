using System.Numerics;

namespace Pellan.Engine;

/// <summary>The bones of all figures that this frame shows, for the vertex shader.</summary>
sealed class BoneTable
{
    readonly GpuTable table = new();
    Vector4[] rows = new Vector4[3 * 64];
    int count, uploaded, firstRow;

    /// <summary>Counts the frames that were drawn.</summary>
    public int Frame { get; private set; }

    public void Clear()
    {
        count = uploaded = 0;
        Frame++;
    }

    /// <summary>Adds a figure and answers the number of its first bone.</summary>
    public int Add(Mesh mesh, SceneObject[] bones)
    {
        int first = count / 3, needed = count + mesh.BindPoses.Length * 3;
        if (needed > rows.Length) Array.Resize(ref rows, Math.Max(needed, rows.Length * 2));
        for (int i = 0; i < mesh.BindPoses.Length; i++)
        {
            var m = i < bones.Length && bones[i] ? mesh.BindPoses[i] * bones[i].LocalToWorld : Matrix4x4.Identity;
            rows[count++] = new(m.M11, m.M21, m.M31, m.M41);
            rows[count++] = new(m.M12, m.M22, m.M32, m.M42);
            rows[count++] = new(m.M13, m.M23, m.M33, m.M43);
        }
        return first;
    }

    /// <summary>Answers where the table begins.</summary>
    public int Bind(int unit)
    {
        if (uploaded != count) firstRow = table.Add(rows.AsSpan(0, uploaded = count));
        table.Bind(unit);
        return firstRow;
    }
}
