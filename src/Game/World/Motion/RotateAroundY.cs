using System.Numerics;

namespace Pellan.Game;

/// <summary>Spins about the world's upright axis, however it is tilted.</summary>
public class RotateAroundY : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = 180;

    public override void OnFrame() => Object.Turn(Vector3.UnitY, Time.Delta * speed);
}
