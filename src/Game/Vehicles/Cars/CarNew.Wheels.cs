using System.Numerics;

namespace Pellan.Game;

// The four wheels. They are made once; other wheels from the garage change only what is seen.
public partial class CarNew
{
    [NotStored] public CarWheel pfb_wheel;
    [NotStored] public int current_wheels = -1;

    public void setupRandomWheels() => setupWheels(Rng.Range(0, WheelsManager.getWheelTypesCountSafe()));

    public void setupWheels(int idx)
    {
        pfb_wheel = WheelsManager.getWheelsByIndexSafe(idx);
        current_wheels = idx;
        addWheelRight(setupWheel("wheel_front_r", true));
        addWheelRight(setupWheel("wheel_back_r", true));
        addWheelLeft(setupWheel("wheel_front_l", false));
        addWheelLeft(setupWheel("wheel_back_l", false));
    }

    /// <summary>Null for a wheel that has flown off, or that the template lacks.</summary>
    public SceneObject setupWheel(string name, bool bRight)
    {
        var wheel = Object.FindDeepChild(name);
        if (!wheel)
        {
            bool flownOff = (bRight ? physRightWheels : physLeftWheels).Exists(x => !x || x.Name == name);
            if (!flownOff) Log.Error($"[{Object.Name}] has no wheel \"{name}\"");
            return null;
        }
        var info = wheel.Get<WheelInfo>();
        if (!info) info = makeWheel(wheel, bRight);
        whls.AddUnique(info);
        var standIn = wheel.Get<MeshRenderer>();
        if (standIn) standIn.Enabled = false;
        replaceVisual(info);
        return wheel;
    }

    public void addWheelLeft(SceneObject wheel) => addWheel(wheel, physLeftWheels, physLeftWheelsInfos);
    public void addWheelRight(SceneObject wheel) => addWheel(wheel, physRightWheels, physRightWheelsInfos);

    /// <summary>Without its wheels the car rests on a box, which costs nothing.</summary>
    public void setWheelsState(bool b)
    {
        setWheelsState(physRightWheelsInfos, b);
        setWheelsState(physLeftWheelsInfos, b);
    }

    public void setWheelsState(List<WheelInfo> wheels, bool b)
    {
        if (boxColliderToUseInsteadOfWheels) boxColliderToUseInsteadOfWheels.Enabled = !b;
        foreach (var wheel in wheels)
            if (!wheel.bDetached) wheel.wc.Enabled = b;
    }

    public void deleteWheels(List<SceneObject> wheels)
    {
        foreach (var wheel in wheels)
        {
            var info = wheel.Get<WheelInfo>();
            allParts.Remove(wheel.GetBelow<CarWheel>(inactive: true));
            whls.Remove(info);
            info.bDetached = true;
            wheel.SetActive(false);
            Destroy(wheel);
        }
    }

    static void addWheel(SceneObject wheel, List<SceneObject> side, List<WheelInfo> infos)
    {
        if (!wheel) return;
        side.AddUnique(wheel);
        infos.AddUnique(wheel.Get<WheelInfo>());
    }

    WheelInfo makeWheel(SceneObject wheel, bool bRight)
    {
        var info = wheel.Add<WheelInfo>();
        var wc = info.wc = addWheelCollider(wheel);
        (wc.Mass, wc.Center, wc.Substeps) = (100, new Vector3(0, 0.5f, 0), (5, 12, 15));
        info.defaultSuspensionDistance = wc.SuspensionDistance = 1;
        (info.bCanTurn, info.bInverseRotationDirection) = (wheel.Name.Contains("front"), !bRight);
        return info;
    }

    void replaceVisual(WheelInfo info)
    {
        if (info.visual)
        {
            allParts.Remove(info.visual.Get<CarWheel>());
            DestroyNow(info.visual);
        }
        if (!pfb_wheel) return;
        var part = pfb_wheel.Object.Clone(info.Object.Position, info.Object.Rotation, info.Object).Get<CarWheel>();
        (part.ownerVehicle, part.wi, info.visual) = (this, info, part.Object);
        (part.Object.LocalRotation, part.Object.LocalScale) = (Maths.Euler(info.rot, info.sa, 0), Vector3.One);
        part.Object.SetActive(true);
        if (info.tireDestroyed) part.setFlat(true);
        allParts.Add(part);
    }
}
