using System.Numerics;

namespace Pellan.Game;

// For a decal that an author has placed: cutting it anew.
public partial class Decal
{
    /// <summary>It always counts as changed.</summary>
    public bool updateDecal;

    (Vector3, Quaternion, Vector3, Material, Vector2, Vector2, float, float, float) previous;

    /// <summary>Whether anything that shapes it is otherwise than when this was last asked.</summary>
    public bool HasChanged()
    {
        (maxAngle, uvAngle) = (Math.Clamp(maxAngle, 0, 180), Math.Clamp(uvAngle, 0, 360));
        var before = previous;
        previous = (Object.Position, Object.Rotation, Object.WorldScale, decalMaterial, tiling, offset, uvAngle, maxAngle, pushDistance);
        return updateDecal || previous != before;
    }

    public void FullDecalUpdate()
    {
        RecalcInteractions(null);
        CalculateDecal();
    }

    [EditorAction] public void fForceDecalUpdate() => FullDecalUpdate();
    [EditorAction] public void fCorrectNormalAndDecalUpdate() => FullDecalUpdate();

    [EditorAction]
    public void fUpdateALLDecals()
    {
        var all = World.All<Decal>().ToList();
        Log.Info($"Updating {all.Count} decals.");
        foreach (var decal in all) decal.fForceDecalUpdate();
    }
}
