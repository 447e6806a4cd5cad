/*
 * Limits the pad to the right half of the screen and keeps in bNowPressed whether it is held.
 * Switching the pad off clears the flag too, since the base class then calls OnPointerUp.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Turns the view.</summary>
public class RightJoystick : OnScreenJoystick
{
    [NotStored] public bool bNowPressed;

    protected override (float from, float to) Range => (Screen.Width / 2, Screen.Width);
    protected override Vector2 ScreenCorner => Vector2.UnitX;

    public override void OnPointerDown(PointerEvent e)
    {
        bNowPressed = true;
        base.OnPointerDown(e);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        bNowPressed = false;
        base.OnPointerUp(e);
    }
}
