using System.Numerics;

namespace Pellan.Engine;

/// <summary>Draws a mesh that bones move.</summary>
public sealed class SkinnedRenderer : Renderer
{
    internal int BonesOfFrame, FirstBone;      // where its bones lie in this frame's table

    [Stored] public Mesh Mesh { get; set; }
    /// <summary>In the order of the mesh's bind poses.</summary>
    [Stored] public SceneObject[] Bones { get; set; } = [];
    [Stored] public SceneObject RootBone { get; set; }

    /// <summary>Around the bones, as far as each one's points reach.</summary>
    public override Bounds Bounds
    {
        get
        {
            if (!Mesh) return new(Object.Position, Object.Position);
            var reach = Mesh.BoneReach;
            var around = Bounds.Empty;
            for (int i = 0; i < reach.Length && i < Bones.Length; i++)
            {
                if (reach[i] == 0 || !Bones[i]) continue;
                var at = Bones[i].LocalToWorld;
                var far = new Vector3(reach[i] * new Vector3(at.M11, at.M12, at.M13).Length());
                around = around.With(new Bounds(at.Translation - far, at.Translation + far));
            }
            return around.IsEmpty ? Mesh.Bounds.Transformed(Object.LocalToWorld) : around;
        }
    }

    internal override void Draw(DrawList list)
    {
        if (Mesh && Bones.Length > 0) list.AddSkinned(this, Mesh, Bones);
    }
}
