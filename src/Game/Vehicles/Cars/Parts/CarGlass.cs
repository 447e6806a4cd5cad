namespace Pellan.Game;

/// <summary>A car's window: it cracks after one to three hits, and shatters with the fourth after that.</summary>
public class CarGlass : Component, CarBulletTarget, PlayerMeleeTarget
{
    const int HitsWhileCracked = 3;

    [NotStored] public Material damagedMat;
    /// <summary>The cracks, laid over the pane.</summary>
    [NotStored] public SceneObject destroyedVersion;
    [NotStored] public bool bGlassCracked;
    [NotStored] public int hits;

    public void onBulletHit(BulletScript bullet, AITargetBase attacker)
    {
        hits++;
        if (bGlassCracked)
        {
            if (hits > HitsWhileCracked) destroyWithEffect();
        }
        else if (Rng.Range(0, 3) < hits)
        {
            (bGlassCracked, hits) = (true, 0);
            showDestroyedGlass();
        }
    }

    public bool isGlass() => true;
    public void onPlayerMeleeHit(MovementControllerTarnwick player, Weapon weapon, in Hit hit) => onBulletHit(null, player);
    public MatterType getMeleeMatter(ItemType tool) => MatterType.Glass;

    public void makeCracks(Mesh mesh)
    {
        damagedMat = AssetRef_GlassMatDam.getGlassMatSafe();
        destroyedVersion = Object.Child(Object.Name);       // a copied car has them
        if (!damagedMat || destroyedVersion) return;
        destroyedVersion = new SceneObject(Object.Name, Object) { Layer = Object.Layer };
        destroyedVersion.SetActive(false);
        destroyedVersion.Attach(new MeshRenderer { Mesh = mesh, SharedMaterial = damagedMat, CastsShadow = false });
    }

    public void showDestroyedGlass() => destroyedVersion.setVisibleSafe(true);

    /// <summary>A window that is gone already throws no more shards.</summary>
    public void destroyWithEffect()
    {
        if (Object.ActiveSelf) GlassEffectManager.doGlassMeshEffect_safe(Object);
        Object.SetActive(false);
        destroyedVersion.setVisibleSafe(false);
    }

    public void restoreOnCar()
    {
        (hits, bGlassCracked) = (0, false);
        destroyedVersion.setVisibleSafe(false);
        Object.SetActive(true);
    }
}
