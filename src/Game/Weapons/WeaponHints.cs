/*
 * Shows three lines of green advice when a medkit or a WP_M1_Sniper is raised, and stops once that
 * kind has been raised three times. The counts are static, so they belong to no single weapon, and
 * each kind uses up only its own.
 */
namespace Pellan.Game;

/// <summary>Tells the first few times what unusual weapons are for.</summary>
public static class WeaponHints
{
    const int Times = 3;

    public static int timesSniperRaised, timesMedkitRaised;

    public static void onWeaponRaised(Weapon weapon)
    {
        if (!weapon) return;
        // The count passes at 0, 1 and 2, so the fourth raise shows nothing.
        if (weapon.itemType == ItemType.WP_MedKit && timesMedkitRaised < Times)
        {
            timesMedkitRaised++;
            tell(
                "You have equipped medkit.",
                "Medkit lets you to revive friendly soldiers.",
                "Go to friendly soldier lying on ground and heal him.");
        }
        else if (weapon.itemType == ItemType.WP_M1_Sniper && timesSniperRaised < Times)
        {
            timesSniperRaised++;
            tell(
                "You have equipped sniper rifle.",
                "Use zoom button to look trough scope.",
                "Use plus and minus buttons to zoom in and out.");
        }
    }

    static void tell(params ReadOnlySpan<string> lines)
    {
        foreach (string line in lines) AddNotification(line, Color.Green, FontStyle.Italic);
    }
}
