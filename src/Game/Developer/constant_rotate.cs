using System.Numerics;

namespace Pellan.Game;

/// <summary>Spins about its own axes.</summary>
public class constant_rotate : Component
{
    public float rotate_x;                      // degrees a second
    public float rotate_y;
    public float rotate_z;

    public override void OnFrame() => Object.LocalRotation *= Maths.Euler(new Vector3(rotate_x, rotate_y, rotate_z) * Time.Delta);
}
