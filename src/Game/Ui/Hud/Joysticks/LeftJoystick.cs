/*
 * Limits the pad to the left half: 0 to 640 on a screen 1280 wide.
 */
using System.Numerics;

namespace Pellan.Game;

/// <summary>Moves the player.</summary>
public class LeftJoystick : OnScreenJoystick
{
    protected override (float from, float to) Range => (0, Screen.Width / 2);
    protected override Vector2 ScreenCorner => Vector2.Zero;
}
