/*
 * Browsing in the base class changes curDisplay and calls respawnWeapon, which replaces the model.
 * The methods that tell the numbers ask ItemDef about curDisplay, not about the model, so they
 * also answer when none could be made.
 */
namespace Pellan.Game;

/// <summary>Shows a weapon that turns in the air, and tells its numbers.</summary>
public class PlayerWeaponSelect : ShowcaseStand<ItemType>
{
    /// <summary>
    /// PlayerModelSelect reads this preference as an ItemType number to arm its character.
    /// </summary>
    public const string StoredAs = "SelectedWeapon";

    const float DegreesASecond = 90;

    [NotStored] public SceneObject cur;

    public string getStringName() => ItemDef.getNameSafe(curDisplay);
    public int getClipSize() => ItemDef.getWeaponClipSize(curDisplay);
    public float getShotDelay() => ItemDef.getWeaponShotDelay(curDisplay);
    public int getDamage() => ItemDef.getWeaponDamage(curDisplay);
    public bool isSemiAuto() => ItemDef.getWeaponSemiAuto(curDisplay);

    public void respawnWeapon()
    {
        // With an empty list FirstOrDefault gives None again.
        if (curDisplay == ItemType.None)
            curDisplay = CurrentProjectName.isSwordEdition() ? ItemType.WP_BocoSword : types.FirstOrDefault();
        // Emptied first: if the new weapon fails, the old one does not stay under the wrong name.
        clearWeapon();
        var weapon = ItemDef.instantiateWeaponFor(curDisplay);
        if (!weapon)
        {
            Log.Info($"Failed to spawn {curDisplay.NameOf()}");
            return;
        }
        cur = weapon.Object;
        (cur.Position, cur.Rotation, cur.LocalScale) = (Object.Position, Object.Rotation, Object.LocalScale);
        cur.SetActive(true);
        cur.Add<RotateAroundY>().speed = DegreesASecond;
        cur.Add<SetLODGroupsForBestQualityOnStart>();
    }

    public void clearWeapon()
    {
        if (cur) remove(cur);
        cur = null;
    }

    protected override void respawn() => respawnWeapon();
}
