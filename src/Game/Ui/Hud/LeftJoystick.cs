/*
 * Keeps a pad that follows the thumb within the left half.
 */
namespace Pellan.Game;

/// <summary>Moves the player.</summary>
public class LeftJoystick : OnScreenJoystick
{
    protected override (float from, float to) Range => (0, Screen.Width / 2);
}
