/*
 * OnCreate takes the stored choice into curDisplay, and respawnCharacter runs half a second after
 * the first frame to build the figure. Browsing in the base class comes back through respawn to
 * the same method. The weapon is read from the preferences at each respawn, so a new choice shows
 * only then.
 */
namespace Pellan.Game;

/// <summary>Shows a character on guard, with the weapon that the player has chosen.</summary>
public class PlayerModelSelect : ShowcaseStand<CharType>
{
    public const string StoredAs = "SelectedCharacter";

    [NotStored] public VxThirdPersonAI cur;

    public override void OnCreate() => restoreSelectedCharModel();

    // By then the scenes that bring the characters have come.
    public override void OnFirstFrame() => After(0.5f, respawnCharacter);

    public string getStringName() => CharTypeStrings.getNameSafe(curDisplay);

    public override void setCurrentFromEnum(CharType type)
    {
        Log.Info($"Setting display to {type}");
        curDisplay = type;
    }

    public void restoreSelectedCharModel()
    {
        // A negative number leaves curDisplay as it was.
        if (Preferences.Get(StoredAs, 0) is >= 0 and var stored) setCurrentFromEnumInt(stored);
    }

    public void respawnCharacter()
    {
        if (curDisplay == CharType.NotSet) curDisplay = CharType.PeasantMudeater;
        // Cleared before the attempt, so after a failed one the stand is empty and cur is null.
        clearCharacter();
        cur = AssetRefVxAI.instantiateByType(curDisplay);
        if (!cur)
        {
            Log.Info($"Failed to spawn {curDisplay}");
            return;
        }
        (cur.Object.Position, cur.Object.Rotation) = (Object.Position, Object.Rotation);
        cur.Object.SetActive(true);
        cur.forceSetState("FullSwordIdle");
        int weapon = Preferences.Get(PlayerWeaponSelect.StoredAs, 0);
        // Negative keeps the weapon the character came with; with nothing stored the number is 0,
        // and None is set.
        if (weapon < 0) return;
        cur.removeComponentSetWeapon();
        cur.setWeapon((ItemType)weapon);
    }

    public void clearCharacter()
    {
        if (cur) remove(cur.Object);
        cur = null;
    }

    protected override void respawn() => respawnCharacter();
}
