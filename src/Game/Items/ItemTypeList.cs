/*
 * Draws a random kind and has ItemDef make its pickup, posed on request; getRandomType is virtual,
 * so an override changes what both spawn methods make.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>What a broken prop may leave behind.</summary>
public class ItemTypeList : Component
{
    public List<ItemType> types = [];

    public virtual ItemType getRandomType() => Rng.Pick(types);
    public SceneObject spawnRandomInstance() => ItemDef.instantiatePickupFor(getRandomType());

    public SceneObject spawnRandomInstanceAt(Vector3 position, Quaternion rotation)
    {
        var made = spawnRandomInstance();
        if (made) made.SetPose(position, rotation);
        return made;
    }
}
