using System.Numerics;

namespace Pellan.Game;

/// <summary>What a broken prop may leave behind.</summary>
public class ItemTypeList : Component
{
    public List<ItemType> types = [];

    public virtual ItemType getRandomType() => types.Count > 0 ? types[Rng.Range(0, types.Count)] : ItemType.None;
    public SceneObject spawnRandomInstance() => ItemDef.instantiatePickupFor(getRandomType());

    public SceneObject spawnRandomInstanceAt(Vector3 position, Quaternion rotation)
    {
        var made = spawnRandomInstance();
        if (made) made.SetPose(position, rotation);
        return made;
    }
}
