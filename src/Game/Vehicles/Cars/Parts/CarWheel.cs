using System.Numerics;

namespace Pellan.Game;

/// <summary>The visible wheel of a car. One bullet flattens its tyre.</summary>
public class CarWheel : CarPart
{
    const float FlatSuspension = 0.5f;          // metres

    /// <summary>The flat tyre, for each level of detail.</summary>
    public Mesh mesh_dam_lod0, mesh_dam_lod1, mesh_dam_lod2, mesh_dam_lod3;
    /// <summary>What bullets hit while the tyre is whole.</summary>
    public MeshCollider col;
    /// <summary>And when it is flat.</summary>
    public MeshCollider dam_col;

    [NotStored] public WheelInfo wi;
    /// <summary>The last explosion that reached it.</summary>
    [NotStored] public int explosionCounter;

    Mesh[] intactMeshes;
    AudioSource audioSource;

    DetailLevel[] levels => Object.GetBelow<LevelOfDetail>(inactive: true) is var lg && lg ? lg.Levels : [];
    bool isOnCar => wi && !wi.bDetached;

    public override void onBulletHit(BulletScript bullet, AITargetBase attacker)
    {
        if (wi && wi.bDetached) return;
        if (ownerVehicle) ownerVehicle.onCarCollisionEvent(CarCollisionEvent.CarHitWithBullet, VehiclePartType.Wheel, default, attacker);
        if (!isOnCar || wi.tireDestroyed) return;
        if (!audioSource) audioSource = Add<AudioSource>();
        audioSource.PlayOnce(AudioRef_TireExplode.getClipSafe());
        setFlat(true);
    }

    public override void restoreOnCar()
    {
        if (isOnCar && wi.tireDestroyed)
        {
            setFlat(false);
            wi.wc.Enabled = true;
        }
        Object.SetActive(true);
    }

    /// <summary>Also for a new rim on a wheel whose tyre was shot.</summary>
    public void setFlat(bool flat)
    {
        wi.tireDestroyed = flat;
        wi.wc.SuspensionDistance = flat ? FlatSuspension : wi.defaultSuspensionDistance;
        if (col) col.Enabled = !flat;
        if (dam_col) dam_col.Enabled = flat;
        var all = levels;
        intactMeshes ??= [safeGetLodMesh(all, 0), safeGetLodMesh(all, 1), safeGetLodMesh(all, 2), safeGetLodMesh(all, 3)];
        var meshes = flat ? [mesh_dam_lod0, mesh_dam_lod1, mesh_dam_lod2, mesh_dam_lod3] : intactMeshes;
        for (int i = 0; i < meshes.Length; i++) safeSetLodMesh(all, i, meshes[i]);
        if (flat) layOnRoad();
        else Object.LocalPosition = Vector3.Zero;
    }

    /// <summary>A flat tyre hangs lower than a whole one, until its corner of the car has come down on it.</summary>
    public void layOnRoad()
    {
        if (!mesh_dam_lod0) return;
        float hub = wi.wc.IsGrounded ? wi.heightAboveGround / wi.Object.WorldScale.Y : wi.wc.Radius;
        Object.LocalPosition = new(0, -mesh_dam_lod0.Bounds.Min.Y - hub, 0);
    }

    public static Mesh safeGetLodMesh(DetailLevel[] levels, int index) =>
        index < levels.Length && levels[index].Renderers is [MeshRenderer first, ..] ? first.Mesh : null;

    public static void safeSetLodMesh(DetailLevel[] levels, int index, Mesh mesh)
    {
        if (index >= levels.Length || !mesh) return;
        foreach (var renderer in levels[index].Renderers)
        {
            if (renderer is MeshRenderer plain) plain.Mesh = mesh;
            else if (renderer) Log.Error($"safeSetLodMesh: {renderer.Name} has no mesh filter");
        }
    }
}
