namespace Pellan.Game;

/// <summary>Circles the origin of its parent.</summary>
public class MoveAroundLocalPositionXZ : Component
{
    public float radius = 5;
    /// <summary>Radians a second.</summary>
    public float speed = 1;

    public override void OnFrame()
    {
        var (sin, cos) = MathF.SinCos(Time.Now * speed);
        Object.LocalPosition = new(sin * radius, 0, cos * radius);
    }
}
