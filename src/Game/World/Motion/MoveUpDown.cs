using System.Numerics;

namespace Pellan.Game;

/// <summary>Bobs about the place where it was put.</summary>
public class MoveUpDown : Component
{
    /// <summary>Metres from the lowest point to the highest.</summary>
    public float amplitude = 2;
    /// <summary>Radians a second.</summary>
    public float speed = 1;

    [NotStored] public Vector3 basePos;

    public override void OnFirstFrame() => basePos = Object.Position;
    public override void OnFrame() => Object.Position = basePos + Vector3.UnitY * (MathF.Sin(Time.Now * speed) * amplitude / 2);
}
