/*
 * Writes the weapon's name and ammunition to two texts, through static calls that do nothing while
 * there is no Singleton. The last three numbers are kept, so the text is rebuilt only when one of
 * them changes.
 */
namespace Pellan.Game;

/// <summary>Name and ammunition of the weapon in the player's hands.</summary>
public class UIWeaponState : Published<UIWeaponState>
{
    const int Unknown = -1;

    public Text txtWeaponState;
    public Text txtWeaponName;

    [NotStored] public int curAmmo, curClip, curTotal;

    public static void setWeaponNameSafe(string text)
    {
        if (Singleton && Singleton.txtWeaponName) Singleton.txtWeaponName.Value = text;
    }

    public static void setWeaponStateSafe(int ammo, int clip, int total)
    {
        if (Singleton) Singleton.setWeaponState(ammo, clip, total);
    }

    public static void setWeaponStateTextCustomSafe(string text)
    {
        if (!Singleton) return;
        Singleton.txtWeaponState.Value = text;
        // Without this, equal numbers sent after the custom text would count as already shown, and
        // the custom text would stay.
        Singleton.curAmmo = Singleton.curClip = Singleton.curTotal = Unknown;
    }

    void setWeaponState(int ammo, int clip, int total)
    {
        if (ammo == curAmmo && clip == curClip && total == curTotal) return;
        (curAmmo, curClip, curTotal) = (ammo, clip, total);
        txtWeaponState.Value = $"{ammo}/{clip}   {total}";
    }
}
