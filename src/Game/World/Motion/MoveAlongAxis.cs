using System.Numerics;

namespace Pellan.Game;

/// <summary>Swings to and fro about the place where it was put.</summary>
public class MoveAlongAxis : Component
{
    public Vector3 worldDir;
    /// <summary>From end to end, in lengths of worldDir.</summary>
    public float amplitude = 2;
    /// <summary>Radians a second.</summary>
    public float speed = 1;

    [NotStored] public Vector3 basePos;

    public override void OnFirstFrame() => basePos = Object.Position;
    public override void OnFrame() => Object.Position = basePos + worldDir * (MathF.Sin(Time.Now * speed) * amplitude / 2);
}
