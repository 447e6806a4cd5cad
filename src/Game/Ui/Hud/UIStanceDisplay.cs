/*
 * Switches between two images, the standing one while the player crouches and the crouching one
 * while he stands. OnCreate starts with a standing player, and without a Singleton a change is
 * ignored.
 */
namespace Pellan.Game;

/// <summary>Shows the stance that the crouch button leads to.</summary>
public class UIStanceDisplay : Published<UIStanceDisplay>
{
    public Image imgStand;
    public Image imgCrouch;

    public override void OnCreate()
    {
        base.OnCreate();
        onPlayerStanceChangeSafe(false);
    }

    public static void onPlayerStanceChangeSafe(bool crouched)
    {
        if (!Singleton) return;
        Singleton.imgStand.Object.SetActive(crouched);
        Singleton.imgCrouch.Object.SetActive(!crouched);
    }
}
