using System.Numerics;

namespace Pellan.Game;

/// <summary>Puts a random one of several weapons on whatever is below it, once the game is ready.</summary>
public class SpawnWeaponOnGround : Component
{
    const float LooksEvery = 0.1f, FloorBelow = 15;

    /// <summary>On an inactive object, or its definitions would count for the whole map.</summary>
    public ItemDefSet defs;

    public override void OnFirstFrame() => After(LooksEvery, spawnWeaponOhGroundWhenLevelReady);

    void spawnWeaponOhGroundWhenLevelReady()
    {
        if (!MapDef.bGameReady) After(LooksEvery, spawnWeaponOhGroundWhenLevelReady);
        else if (defs) spawn(defs.getRandomDef());
    }

    void spawn(ItemDef def)
    {
        var weapon = ItemDef.instantiatePickupFor(def);
        if (!weapon) return;
        ItemDef.setPickupExtraAmmo(weapon, def.extraStartAmmoCount);
        weapon.SetPose(Object.Position, Maths.Euler(0, Object.EulerAngles.Y, 90));          // on its side
        float below = weapon.Position.Y - BoundsHelper.GetBounds(weapon).Min.Y;
        if (!Physics.Ray(weapon.Position, -Vector3.UnitY, out var floor, FloorBelow, Layers.Default)) return;
        weapon.Position = floor.Point + new Vector3(0, below, 0);
        foreach (var part in weapon.GetAllBelow<LevelOfDetail>(inactive: true)) LodScalingTool.makeBetterLodScales(part.Object);
    }
}
