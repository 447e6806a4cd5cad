/*
 * Hides its prepared fragments on creation and shows them when the health inherited from the base
 * runs out. The first frame draws that health and turns the chosen debris type into a matter and
 * an emitter, which the base uses for sounds and particles. On death the fragments leave the prop,
 * the base plays its effects and hides the prop, and only then do the pieces appear.
 */
namespace Pellan.Game;

public enum MeshEmitterType { NotSet, RockDebris, WoodDebris, MetalDebris }

/// <summary>Falls into prepared pieces.</summary>
public class DestroyableWithDebris : DestroyableBase
{
    /// <summary>Hidden until it breaks.</summary>
    public List<SceneObject> fragments = [];
    /// <summary>How it looks while it is whole.</summary>
    public SceneObject baseRen;
    /// <summary>What it is made of and what flies about, in one choice.</summary>
    public MeshEmitterType meshTypeToSetAutomatically;
    public bool bDestroyThisOnDeath;

    public override void OnCreate()
    {
        base.OnCreate();
        show(fragments, false);
    }

    public override void OnFirstFrame()
    {
        base.OnFirstFrame();
        // NotSet keeps the hint given in the level and brings no emitter.
        var (matter, emitter) = meshTypeToSetAutomatically switch
        {
            MeshEmitterType.RockDebris => (MatterType.Stone, AssetRef_RockDebrisEmitter.getRefSafe()),
            MeshEmitterType.WoodDebris => (MatterType.Wood, AssetRef_WoodDebrisEmitter.getRefSafe()),
            MeshEmitterType.MetalDebris => (MatterType.Metal, AssetRef_MetalDebrisEmitter.getRefSafe()),
            _ => (matterTypeHint, null),
        };
        matterTypeHint = matter;
        // An emitter assigned by hand wins over the automatic one.
        if (!pfbDebrixMeshFx) pfbDebrixMeshFx = emitter;
    }

    public override void onDestroyableDeath()
    {
        foreach (var piece in fragments)
            if (piece && piece.IsBelow(Object)) piece.SetParent(Object.Parent);         // or it would vanish with the prop
        // Must come before the collider goes: the base reads the material, and the mesh if it has
        // one, from it.
        base.onDestroyableDeath();
        show(fragments, true);
        if (rb) Destroy(rb);
        var collider = Get<Collider>();
        if (collider) Destroy(collider);
        if (baseRen) baseRen.SetActive(false);
        if (bDestroyThisOnDeath) Destroy(Object);
    }

    static void show(List<SceneObject> pieces, bool on)
    {
        foreach (var piece in pieces)
            if (piece) piece.SetActive(on);
    }
}
